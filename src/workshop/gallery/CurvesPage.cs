/*
 * Draws one plot for each EaseType in a grid of three columns. Build finds a plot's cell from the
 * number of the type, and Show fills it with a pale field, a trail of sampled dots, a ball and the
 * name. The ball is moved by a repeating tween through the same easing function as the dots, so it
 * stays on their line.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Every easing as a line from the lower left to the upper right, with a ball that runs on it.</summary>
internal static class CurvesPage
{
    private const int Columns = 3;
    private const int Points = 96;
    private const float Size = 1.3f;

    private static readonly Color[] Colors = [.. "#f03a3f #52c83b #219ff7 #ff8420 #7e37d4 #ff6ab0 #2fd8d0".Split(' ').Select(Color.Parse)];

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#36478f"));
        foreach (EaseType type in Enum.GetValues<EaseType>())
        {
            // Linear stands alone in the first row; then each family has its own.
            int place = type == EaseType.Linear ? 1 : (int)type + 2;
            var plot = new StageObject(type.ToString());
            // A plot's origin is its lower left corner, hence the shift by half of Size. Place 6
            // is column 0 of row 2: x = -3 - 0.65 and y = 7.6 - 4.6 = 3.
            plot.Transform.LocalPosition = new Vector3((place % Columns - 1) * 3 - Size / 2, 7.6f - place / Columns * 2.3f, 0);
            Show(type, plot.Transform);
        }
    }

    private static void Show(EaseType type, Transform plot)
    {
        Easer ease = Easers.GetEaser(type);
        // Three types in a row share a colour: numbers 1 to 3 all give 1, and 4 to 6 give 2.
        Color color = Colors[((int)type + 2) / 3 % Colors.Length];
        // Width 0 skips Dot's scaling, which is reckoned from the dot picture that is replaced
        // here.
        Dot("field", plot, new Vector2(Size / 2), 0, Color.White.WithAlpha(0.12f)).Sprite = Sprite.Whole(Texture.White, pixelsPerUnit: 1 / Size);
        for (int i = 0; i <= Points; i++)
        {
            float t = (float)i / Points;
            Dot("point", plot, new Vector2(t, ease(t)) * Size, 0.09f, color);
        }
        SpriteRenderer ball = Dot("ball", plot, Vector2.Zero, 0.32f, Color.Parse("#ffe25a"));
        // The tween runs linearly so that x advances evenly and only ease bends the height.
        Tween.Value(ball, 0, 1, 1.2f, t => ball.Transform.LocalPosition = new Vector3(t, ease(t), 0) * Size).Ease(EaseType.Linear).Repeat();
        var name = new StageObject("name", plot).Add<TextRenderer>();
        name.Text = type.ToString();
        name.Size = 24;
        name.Transform.LocalPosition = new Vector3(Size / 2, -0.4f, 0);
    }

    private static SpriteRenderer Dot(string name, Transform plot, Vector2 place, float width, Color color)
    {
        var dot = new StageObject(name, plot).Add<SpriteRenderer>();
        dot.Sprite = Stage.Pictures.Get("effects/dot");
        dot.Color = color;
        dot.Transform.LocalPosition = new Vector3(place, 0);
        if (width > 0)
            dot.Transform.LocalScale = new Vector3(width / dot.Sprite.Size.X, width / dot.Sprite.Size.X, 1);
        return dot;
    }
}
