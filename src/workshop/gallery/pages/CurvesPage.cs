/*
 * Plots each EaseType in a grid with its name, its curve and a ball that runs along it. Build
 * gives every easing a place, and Show draws it there in coordinates that start at the plot's
 * lower left corner. Line and ball both take their points from the same local function At, so they
 * cannot drift apart.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Every easing as a line from the lower left to the upper right, with a ball that runs on it.</summary>
internal static class CurvesPage
{
    private const int Columns = 3;
    private const int Steps = 160;
    private const float RowHeight = 2.34f;
    private const float LineWidth = 0.08f;
    private const float BallWidth = 0.3f;

    private static readonly Vector2 _size = new(2.3f, 1.2f);
    private static readonly Color[] _colors = [.. "#ff5b5b #6fdc4b #43b4ff #ff9838 #b07bff #ff7fc0 #3fe0d4".Split(' ').Select(Color.Parse)];

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#36478f"));
        foreach (EaseType type in Enum.GetValues<EaseType>())
        {
            // Linear stands alone in the first row; then each family has its own.
            int place = type == EaseType.Linear ? 1 : (int)type + 2;
            // The origin is moved left by half the width so that the plot is centred in its
            // column. An easing of value 4 has place 6: first column, third row, at x -4.55 and y
            // 3.22.
            var plot = new StageObject(type.ToString());
            plot.Transform.LocalPosition = new Vector3((place % Columns - 1) * 3.4f - _size.X / 2, 7.9f - place / Columns * RowHeight, 0);
            Show(type, plot.Transform);
        }
    }

    private static void Show(EaseType type, Transform plot)
    {
        Easer ease = Easers.GetEaser(type);
        // Stretches the unit curve to the plot's size. An easing that leaves the range 0 to 1 also
        // leaves the field.
        Vector2 At(float t) => new Vector2(t, ease(t)) * _size;

        var field = new StageObject("field", plot).Add<SpriteRenderer>();
        (field.Sprite, field.Color) = (Sprite.Whole(Texture.White, pixelsPerUnit: 1), Color.White.WithAlpha(0.1f));
        field.Transform.LocalPosition = new Vector3(_size / 2, 0);
        field.Transform.LocalScale = new Vector3(_size, 1);

        // The division follows the rows: values 4, 5 and 6 all give 2 and share the third colour.
        // After seven rows the colours repeat.
        Color color = _colors[((int)type + 2) / 3 % _colors.Length];
        var line = new StageObject("line", plot).Add<LineRenderer>();
        // The points from At are relative to the plot; as world positions they would pile all
        // curves up in one spot.
        line.InWorld = false;
        line.StartWidth = LineWidth;
        line.EndWidth = LineWidth;
        line.StartColor = color;
        line.EndColor = color;
        line.SortingOrder = 1;
        // 160 steps need 161 points, so that both t = 0 and t = 1 are on the line.
        line.SetPositions([.. Enumerable.Range(0, Steps + 1).Select(i => At((float)i / Steps))]);

        var ball = new StageObject("ball", plot).Add<SpriteRenderer>();
        (ball.Sprite, ball.Color, ball.SortingOrder) = (Stage.Pictures.Get("effects/dot"), Color.Parse("#ffe25a"), 2);
        // Dividing by the picture's own width makes the ball 0.3 wide whatever the picture's size.
        ball.Transform.LocalScale = new Vector3(BallWidth / ball.Sprite.Size.X, BallWidth / ball.Sprite.Size.X, 1);
        // The tween itself must stay linear, because At already eases t; another easing here would
        // be applied on top of it.
        Tween.Value(ball, 0, 1, 1.2f, t => ball.Transform.LocalPosition = new Vector3(At(t), 0)).Ease(EaseType.Linear).Repeat();

        var name = new StageObject("name", plot).Add<TextRenderer>();
        (name.Text, name.Size, name.SortingOrder) = (type.ToString(), 26, 3);
        name.Transform.LocalPosition = new Vector3(_size.X / 2, -0.44f, 0);
    }
}
