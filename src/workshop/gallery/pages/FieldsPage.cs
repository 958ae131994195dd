/*
 * Sets up three text fields that differ in length limit and accepted characters, and a label that
 * repeats what was submitted. Add builds each field from a frame, a clipping window and two
 * labels, then connects its events. The told label is shared, so the latest submission replaces
 * the one before.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Fields to write in: a short name, any text, and one that takes digits only.</summary>
internal static class FieldsPage
{
    public static void Build()
    {
        Transform canvas = Easel.Canvas("#4673f0");
        Label told = Easel.Text(canvas, "", 0, -300, 1000, 120);
        Add(canvas, 500, "Your name", 16, static _ => true, told);
        Add(canvas, 300, "As long as you like", 0, static _ => true, told).Text = "A text that is much longer than the field in which it stands";
        // IsAsciiDigit accepts 0 to 9 only, not the digits of other scripts.
        Add(canvas, 100, "Digits", 8, char.IsAsciiDigit, told);
    }

    private static TextField Add(Transform canvas, float y, string hint, int limit, Func<char, bool> accepts, Label told)
    {
        Image frame = Easel.Image(canvas, "ui/text-field", 0, y, 760, 120);
        var window = new StageObject("window", frame.Transform);
        // The insets leave 760 - 80 = 680 by 120 - 20 = 100, which is the size of both labels;
        // change these numbers together. Longer text is cut at the window and does not run over
        // the frame.
        window.Rect.Stretch(40, 10, 40, 10);
        window.Add<ClipRect>();
        Label label = Easel.Text(window.Transform, "", 0, 0, 680, 100, 52, "#2b3f9e");
        Label placeholder = Easel.Text(window.Transform, hint, 0, 0, 680, 100, 52, "#aab4cd");
        var field = frame.Object.Add<TextField>(field =>
        {
            (field.Label, field.Placeholder) = (label, placeholder);
            (field.Limit, field.Accepts) = (limit, accepts);
        });
        field.FocusChanged += focused => frame.Sprite = Stage.Pictures.Get(focused ? "ui/text-field-active" : "ui/text-field");
        field.Submitted += text => told.Text = $"You wrote: {text}";
        return field;
    }
}
