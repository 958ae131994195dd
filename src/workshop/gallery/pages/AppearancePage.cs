/*
 * Build shows each entry of _looks as a labelled image on one canvas and repeats its action for
 * good; AddPanel and AddText add two cases that need another kind of object, a world sprite and a
 * label. Most entries go through There, which plays one controller, rests, plays the opposite one
 * and rests again, so that a round ends in the look it began with.
 */
using Tesmer;
using Tesmer.Actions;
using Tint = Tesmer.Actions.Tint;

namespace TootleTown.Workshop.Pages;

/// <summary>Every action that changes how something looks, again and again.</summary>
internal static class AppearancePage
{
    private const int Columns = 2;

    /// <summary>Each action, the picture that it changes, and how it is made.</summary>
    private static readonly (string Name, string Picture, Func<Image, ActionX> Create)[] _looks =
    [
        ("fade", "meta/gift-box-red", image => There(LerpFloatController.Create(1, 0, 0.6f), LerpFloatController.Create(0, 1, 0.6f), way => Fade.Create(image, way))),
        ("fade by a factor, from 0.6 on", "effects/win-star", image =>
        {
            // Set before the adapter is made, since the fade works as a factor on this alpha: at
            // 0.2 the image would show 0.6 * 0.2 = 0.12. Both ways share the one adapter.
            image.Color = Color.White.WithAlpha(0.6f);
            ColorAdapter adapter = ColorAdapter.Create(image);
            return There(LerpFloatController.Create(1, 0.2f, 0.6f), LerpFloatController.Create(0.2f, 1, 0.6f), way => FadeFactor.Create(adapter, way));
        }),
        ("tint", "effects/leaf", image => Sequence.Create(
            Tint.Create(image, Color.Parse("#52c83b"), Color.Parse("#ff9f3a"), 0.8f, Easers.SineInOut),
            Tint.Create(image, Color.Parse("#ff9f3a"), Color.Parse("#52c83b"), 0.8f, Easers.SineInOut))),
        ("size on a canvas", "screen/button-green", image => There(
            LerpFloatController.Create(220, 400, 0.35f, Easers.BackOut), LerpFloatController.Create(400, 220, 0.3f, Easers.SineInOut),
            way => ChangeSizeDelta1D.CreateSizeDeltaX(image.Object, way))),
        ("switched by a curve", "board/ambulance-side", image => ChangeActive.Create(
            image.Object, DiagramFloatController.Create(new FloatDiagram(0, 1, 0.6f, 1, 0.61f, 0, 1.1f, 0, 1.11f, 1), -1))),
        ("hidden and shown", "map/cloud-1", image => Sequence.Create(
            Delay.Create(0.5f), ShowHide.Hide(image.Object), Delay.Create(0.5f), ShowHide.Show(image.Object))),
    ];

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#4673f0"));
        var canvas = new StageObject("canvas");
        canvas.Add<Canvas>();
        for (int i = 0; i < _looks.Length; i++)
        {
            (string name, string picture, Func<Image, ActionX> create) = _looks[i];
            // Two columns 500 apart, rows 400 apart: look 3 stands at (250, 300), with its name
            // 150 below.
            var place = new Vector2((i % Columns - 0.5f) * 500, 700 - i / Columns * 400);
            AddLabel(canvas.Transform, name, place - new Vector2(0, 150));
            var image = new StageObject(name, canvas.Transform).Add<Image>();
            image.Sprite = Stage.Pictures.Get(picture);
            image.SetNativeSize();
            // Brings the longer side to 200, up or down, and keeps the proportions: 100 by 50
            // becomes 200 by 100. It must follow SetNativeSize, which sets the size it starts
            // from.
            image.Rect.Size *= 200 / MathF.Max(image.Rect.Width, image.Rect.Height);
            image.Rect.AnchoredPosition = place;
            // Played on the canvas, because two of the looks switch their own image off and have
            // to be able to switch it on again.
            canvas.PlayAction(Repeat.Create(create(image)));
        }
        AddPanel();
        AddText(canvas.Transform);
    }

    /// <summary>There and back, each way by a controller of its own.</summary>
    private static ActionX There(BaseController<float> there, BaseController<float> back, Func<BaseController<float>, ActionX> create) =>
        Sequence.Create(create(there), Delay.Create(0.2f), create(back), Delay.Create(0.2f));

    /// <summary>
    /// Has no canvas above it, so places and sizes are in world units. The width goes from 1.1 to
    /// 5.5 and back in half a second each way; the height gets a controller too, but one that runs
    /// from 1.1 to 1.1 and so holds it still.
    /// </summary>
    private static void AddPanel()
    {
        var panel = new StageObject("panel").Add<SpriteRenderer>();
        panel.Sprite = Stage.Pictures.Get("effects/lane-border");
        panel.SortingOrder = 1;
        panel.Transform.Position = new Vector3(0, -4.6f, 0);
        panel.PlayAction(Repeat.Create(Sequence.Create(
            Resize.Create(panel, LerpFloatController.Create(1.1f, 5.5f, 0.5f, Easers.CubeInOut), LerpFloatController.Create(1.1f, 1.1f, 0.5f)),
            Resize.Create(panel, LerpFloatController.Create(5.5f, 1.1f, 0.5f, Easers.CubeInOut), LerpFloatController.Create(1.1f, 1.1f, 0.5f)))));
    }

    private static void AddText(Transform canvas)
    {
        // Begins empty, as the text is handed to PlayWriteText below. Size and box set by AddLabel
        // are then replaced with larger ones.
        Label label = AddLabel(canvas, "", new Vector2(0, -700));
        label.Rect.Size = new Vector2(900, 220);
        label.Size = 60;
        // The helper passes the typing action to the callback, and it is the callback that plays
        // it, here wrapped in a repeat with a rest of 0.8 seconds so that the full text can be
        // read.
        ActionHelper.PlayWriteText(
            label.Object, "Three cars of one colour in a line leave the board with a toot!", new SpeedData(40, 0.5f, 2),
            typing => label.PlayAction(Repeat.Create(Sequence.Create(typing, Delay.Create(0.8f)))));
    }

    /// <summary>
    /// A box of 480 fits the column step of 500, which leaves 20 between neighbouring names.
    /// </summary>
    private static Label AddLabel(Transform canvas, string text, Vector2 place)
    {
        var label = new StageObject("label", canvas).Add<Label>();
        (label.Text, label.Size) = (text, 34);
        label.Rect.Size = new Vector2(480, 60);
        label.Rect.AnchoredPosition = place;
        return label;
    }
}
