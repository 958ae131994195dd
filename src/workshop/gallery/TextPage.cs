/*
 * Build writes nine labels below one another on a UI canvas, alike in size and outline, so that
 * differences between the lines come from their scripts and tags.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Texts: scripts, looks, sizes, lines.</summary>
internal static class TextPage
{
    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#4673f0"));
        var canvas = new StageObject("canvas");
        canvas.Add<Canvas>(c => c.SortingLayer = SortingLayer.UI);
        string[] lines = ["Level 27", "Grüße aus Łódź, naïve façade", "Привет, водители!", "שלום 27 נהגים (Level 5)!", "こんにちは、運転手さん", "안녕하세요 운전자 여러분", "你好，第5关的司机", "$4.99 €3 £2 ¥120 ₩500 ₪9 ₽299 ₹80", "a <b>bold</b> <i>italic</i> <u>under</u> <color=red>red</color> <size=60>big</size>"];
        for (int i = 0; i < lines.Length; i++)
        {
            var label = new StageObject("level", canvas.Transform).Add<Label>();
            label.Text = lines[i];
            label.Size = 52;
            label.Outline = Color.Parse("#1B2F86");
            label.Rect.Size = new Vector2(1000, 120);
            // The step equals the label height of 120, so the boxes touch without overlapping; the
            // last line stands at y -260.
            label.Rect.AnchoredPosition = new Vector2(0, 700 - i * 120);
        }
    }
}
