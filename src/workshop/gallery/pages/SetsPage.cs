/*
 * Plays the curve sets from the motion files side by side, each in an endless loop with its name
 * below. Build loads the sets and gives each a place in a grid; Show picks a picture by the
 * beginning of the set's name, builds a small tree of objects and starts a tween that writes the
 * set into one of them. The order of _pictures matters: "CarHint" and "CardIdle" must come before
 * "Car", which would match them too, and the empty beginning stays last to catch the rest.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Every curve set, played again and again on a picture of the thing that it is made for.</summary>
internal static class SetsPage
{
    private const int Columns = 5;
    /// <summary>
    /// Added to the length of a set, as a pause before it starts again.
    /// </summary>
    private const float Rest = 0.5f;

    /// <summary>The pictures of sets whose names begin so; the first match counts.</summary>
    private static readonly (string Beginning, string Picture, float Size)[] _pictures =
    [
        ("Rotation", "meta/lucky-card-front-blue", 1), ("SelectCard", "meta/lucky-card-front-gold", 1), ("ResetCard", "meta/lucky-card-back", 1),
        ("CardIdle", "meta/lucky-card-back", 1), ("CarHint", "board/car-blue-side", 1.4f), ("Car", "board/car-red-side", 1.4f), ("RootCar", "board/car-red-side", 1.4f),
        ("TrafficCone", "board/traffic-cone-3", 1.4f), ("Locker", "board/locker-3", 1.4f), ("Container", "board/container-red", 1.4f),
        ("Barrier", "fixtures/folding-barrier-head", 1.4f), ("Fountain", "board/fountain-2", 1.4f), ("Vehicle", "board/ambulance-side", 1.4f),
        ("Train", "vehicles/train-head-side", 1.4f), ("FireTruck", "goals/icon-repair-wreck", 1.2f), ("Battery", "goals/icon-help-battery-car", 1.2f),
        ("SnowBomb", "fixtures/snow-bomb", 1.4f), ("AnimCollect", "goals/icon-collect-box", 1.2f), ("", "ui/popup-board", 1),
    ];

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#98a5c8"));
        CurveSet[] sets = [.. Assets.Files("motion", "*.curves").SelectMany(file => MotionFile.Load(file).Sets.Values)];
        for (int i = 0; i < sets.Length; i++)
            Show(sets[i], new Vector2((i % Columns - 2) * 2.1f, 8.1f - i / Columns * 2.35f));
    }

    /// <summary>
    /// With Columns at 5, x runs from -4.2 to 4.2 and a row lies 2.35 below the one before: set 7
    /// stands at x 0, y 5.75.
    /// </summary>
    private static void Show(CurveSet set, Vector2 place)
    {
        (_, string picture, float size) = _pictures.First(picture => set.Name.StartsWith(picture.Beginning));
        var stand = new StageObject(set.Name);
        stand.Transform.LocalPosition = new Vector3(place, 0);
        var name = new StageObject("name", stand.Transform).Add<TextRenderer>();
        (name.Text, name.Size) = (set.Name.Replace("Curves", ""), 18);
        name.Transform.LocalPosition = new Vector3(0, -0.95f, 0);

        // Toys squash on their feet: the set plays on an empty there, the picture stands in it.
        var feet = new StageObject("feet", stand.Transform);
        // The set writes to this object alone. Place, offset and scale sit on the objects around
        // it, where the curves cannot overwrite them.
        var toy = new StageObject("toy", feet.Transform);
        var look = new StageObject("picture", toy.Transform).Add<SpriteRenderer>();
        look.Sprite = Stage.Pictures.Get(picture);
        // Fits the longer side to size * 1.3, so 1.4 gives 1.82, and keeps the proportions.
        float scale = size * 1.3f / MathF.Max(look.Sprite.Size.X, look.Sprite.Size.Y);
        look.Transform.LocalScale = new Vector3(scale, scale, 1);
        // The two offsets of 0.55 cancel out, so the picture rests in the middle of its place
        // while it turns and squashes around a point below.
        feet.Transform.LocalPosition = new Vector3(0, -0.55f, 0);
        look.Transform.LocalPosition = new Vector3(0, 0.55f, 0);
        // Value and duration are equal and the ease is linear, so time is in step with the clock:
        // a set of length 1.2 runs from 0 to 1.7 in 1.7 seconds.
        Tween.Value(look, 0, set.Length + Rest, set.Length + Rest, time => set.Write(toy, time)).Ease(EaseType.Linear).Repeat();
    }
}
