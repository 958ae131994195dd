namespace TootleTown.Workshop.Pages;

/// <summary>Puts pages of the gallery together in a few words. Places are canvas units from the middle of the parent.</summary>
internal static class Easel
{
    /// <summary>A camera and a canvas, ready to fill.</summary>
    public static Transform Canvas(string background = "#8f9cc0")
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse(background));
        return new StageObject("canvas").Add<Canvas>().Transform;
    }

    /// <summary>A picture, stretched as a sign when a size is given.</summary>
    public static Image Image(Transform parent, string picture, float x, float y, float width = 0, float height = 0)
    {
        var image = new StageObject(picture, parent).Add<Image>();
        image.Sprite = Stage.Pictures.Get(picture);
        image.Mode = SpriteMode.Sliced;
        image.SetNativeSize();
        if (width > 0)
            image.Rect.Size = new Vector2(width, height);
        image.Rect.AnchoredPosition = new Vector2(x, y);
        return image;
    }

    public static Label Text(Transform parent, string text, float x, float y, float width, float height, float size = 40, string color = "#ffffff", string? outline = null)
    {
        var label = new StageObject("text", parent).Add<Label>();
        (label.Text, label.Size, label.Color) = (text, size, Color.Parse(color));
        if (outline != null)
            (label.Outline, label.OutlineWidth) = (Color.Parse(outline), 0.15f);
        label.TakesPointer = false;
        label.Rect.Size = new Vector2(width, height);
        label.Rect.AnchoredPosition = new Vector2(x, y);
        return label;
    }

    /// <summary>A button of the game with a word on it.</summary>
    public static Button Button(Transform parent, string word, float x, float y, Action clicked, string color = "green", string line = "#12602f", float width = 300)
    {
        Image face = Image(parent, $"screen/button-{color}", x, y, width, 104);
        Text(face.Transform, word, 0, 4, width - 40, 90, 46, outline: line);
        var button = face.Object.Add<Button>();
        button.Clicked += clicked;
        return button;
    }
}
