namespace TootleTown.Workshop.Pages;

/// <summary>Shows things of the world in rows, each above its name. A few stand larger than many.</summary>
internal static class Exhibition
{
    private const int Few = 6;
    private const float Width = 3.4f;
    private const float Height = 4.3f;
    private const float Top = 4.6f;

    /// <param name="exhibits">Each name, and what builds the thing around the middle of its parent. It has three units of room.</param>
    public static void Open(string title, string background, (string Name, Action<Transform> Build)[] exhibits)
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse(background));
        Name(new StageObject("title").Transform, title, 8.2f, 110);
        (int columns, float scale) = exhibits.Length <= Few ? (2, 1.25f) : (3, 1);
        for (int i = 0; i < exhibits.Length; i++)
        {
            var stand = new StageObject(exhibits[i].Name);
            stand.Transform.LocalPosition = new Vector3((i % columns - (columns - 1) / 2f) * 3 * Width / columns, Top - i / columns * Height * scale, 0);
            stand.Transform.LocalScale = new Vector3(scale, scale, 1);
            exhibits[i].Build(stand.Transform);
            Name(stand.Transform, exhibits[i].Name, -1.95f, 34);
        }
    }

    /// <summary>A sprite at a place beside the middle of its parent.</summary>
    public static SpriteRenderer Show(Transform parent, string picture, float x = 0, float y = 0, int order = 0)
    {
        var renderer = new StageObject(picture, parent).Add<SpriteRenderer>();
        (renderer.Sprite, renderer.SortingOrder) = (Stage.Pictures.Get(picture), order);
        renderer.Transform.LocalPosition = new Vector3(x, y, 0);
        return renderer;
    }

    /// <summary>Lets a value run from 0 to 1 and back, for ever.</summary>
    public static void Swing(Component owner, Action<float> set, float seconds = 1.5f) =>
        Tween.Value(owner, 0, 1, seconds, set).Ease(EaseType.SineInOut).Repeat(0, yoyo: true);

    private static void Name(Transform parent, string text, float y, float size)
    {
        var name = new StageObject("name", parent).Add<TextRenderer>();
        name.Text = text;
        name.Size = size;
        name.Outline = Color.Parse("#22386b");
        name.SortingLayer = SortingLayer.UI;
        name.Transform.LocalPosition = new Vector3(0, y, 0);
    }
}
