/*
 * Shows nine tweened motions in a grid, each on a picture with its name beneath. Build takes the
 * entries of _motions in turn, sets up a label and an image, and calls the entry's Start last.
 * Until then the functions in _motions are only stored; each works on the image it is handed.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>What tweens can move, each on a toy of its own.</summary>
internal static class TweensPage
{
    private const int Columns = 3;

    /// <summary>Each motion, the picture that shows it, and how it is started.</summary>
    private static readonly (string Name, string Picture, Action<Image> Start)[] _motions =
    [
        ("scale, back out", "meta/gift-box-red", image => Tween.Scale(image.Transform, 0.55f, 0.5f).Ease(EaseType.BackOut).Repeat(0, yoyo: true)),
        ("punch scale", "effects/win-star", image => Tween.Sequence(image)
            .Append(Tween.PunchScale(image.Transform, new Vector3(0.25f, 0.25f, 0), 1, vibrato: 5))
            .AppendDelay(0.6f).Repeat()),
        ("two jumps", "board/car-yellow-side", image => Tween.Sequence(image)
            .Append(Tween.Jump(image.Transform, new Vector2(image.Transform.LocalPosition.X + 100, image.Transform.LocalPosition.Y), 70, 2, 0.8f))
            .AppendDelay(0.3f).Repeat(0, yoyo: true)),
        ("anchored x, bounce", "board/car-red-side", image => Tween.AnchoredX(image.Rect, image.Rect.AnchoredPosition.X + 110, 1).Ease(EaseType.BounceOut).Repeat(0, yoyo: true)),
        ("anchored y, sine", "map/cloud-1", image => Tween.AnchoredY(image.Rect, image.Rect.AnchoredPosition.Y + 60, 1).Ease(EaseType.SineInOut).Repeat(0, yoyo: true)),
        ("size", "screen/button-green", image => Tween.Size(image.Rect, image.Rect.Size + new Vector2(80, 40), 0.6f).Repeat(0, yoyo: true)),
        ("opacity", "effects/heart", image => Tween.Alpha(image, 0.1f, 0.7f).Ease(EaseType.SineInOut).Repeat(0, yoyo: true)),
        ("colour", "effects/leaf", image => Tween.Color(image, Color.Parse("#ff70b3"), 0.8f).Repeat(0, yoyo: true)),
        ("a sequence", "board/traffic-cone-1", image => Tween.Sequence(image)
            .Append(Tween.Scale(image.Transform, new Vector3(1.25f, 0.7f, 1), 0.12f))
            .Append(Tween.Scale(image.Transform, new Vector3(0.9f, 1.15f, 1), 0.14f))
            .Join(Tween.Jump(image.Transform, new Vector2(image.Transform.LocalPosition.X, image.Transform.LocalPosition.Y), 90, 1, 0.42f))
            .Append(Tween.Scale(image.Transform, Vector3.One, 0.3f).Ease(EaseType.ElasticOut))
            .AppendDelay(0.5f).Repeat()),
    ];

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#4673f0"));
        var canvas = new StageObject("canvas");
        canvas.Add<Canvas>();
        for (int i = 0; i < _motions.Length; i++)
        {
            (string name, string picture, Action<Image> start) = _motions[i];
            // Columns stand at -340, 0 and 340, and rows at 560, 20 and -520, since i / Columns is
            // a whole number: i = 5 gives 340, 20. A tenth motion would open a fourth row at
            // -1060.
            var place = new Vector2((i % Columns - 1) * 340, 560 - i / Columns * 540);
            var label = new StageObject("name", canvas.Transform).Add<Label>();
            (label.Text, label.Size) = (name, 34);
            label.Rect.Size = new Vector2(330, 60);
            label.Rect.AnchoredPosition = place - new Vector2(0, 190);
            var image = new StageObject(name, canvas.Transform).Add<Image>();
            image.Sprite = Stage.Pictures.Get(picture);
            image.SetNativeSize();
            // One factor for both sides makes the longer one 190 and keeps the shape: 380 by 190
            // turns into 190 by 95. SetNativeSize must come before, as the factor is taken from
            // the picture's own size.
            image.Rect.Size *= 190 / MathF.Max(image.Rect.Width, image.Rect.Height);
            image.Rect.AnchoredPosition = place;
            // Must come after the lines above: several motions read the image's position or size
            // as they start and aim from there, such as 110 further right or 80 wider.
            start(image);
        }
    }
}
