namespace TootleTown.Workshop.Pages;

/// <summary>Texts: scripts, looks, sizes, lines.</summary>
internal static class TextPage
{
    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#4673f0"));
        var canvas = new StageObject("canvas");
        canvas.Add<Canvas>(c => c.SortingLayer = SortingLayer.UI);
        var label = new StageObject("level", canvas.Transform).Add<Label>();
        label.Text = "Level 27";
        label.Size = 82;
        label.Outline = Color.Parse("#1B2F86");
        label.Rect.Size = new Vector2(800, 120);
    }
}
