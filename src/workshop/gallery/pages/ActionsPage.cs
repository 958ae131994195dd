/*
 * Build gives each entry of _trees a stand with a label and a toy, has the entry make its tree for
 * that toy, and repeats the tree for good. The Create functions run once per toy, so copies and
 * starting places made in them are made once, while work needed in every round has to sit in a
 * CallFunc inside the tree. The tree plays on the stand, not on the toy, so a toy that is switched
 * off doesn't take the player with it.
 */
using Tesmer;
using Tesmer.Actions;
using Parallel = Tesmer.Actions.Parallel;

namespace TootleTown.Workshop.Pages;

/// <summary>Trees of actions, each moving a toy round and round: composites, curves, and calls that come faster and faster.</summary>
internal static class ActionsPage
{
    private const int Columns = 3;

    /// <summary>Rises and falls like a throw.</summary>
    private static readonly Curve _throw = new(new CurveKey(0, 0, 5, 5), new CurveKey(0.5f, 1.4f, 0, 0), new CurveKey(1, 1, -2, -2));

    /// <summary>Each tree, the picture that it moves, and how it is made.</summary>
    private static readonly (string Name, string Picture, Func<StageObject, ActionX> Create)[] _trees =
    [
        ("sequence", "board/car-red-side", car => Sequence.Create(
            Slide(car, -1, 1, 0.5f, Easers.QuadInOut), Hop(car), Slide(car, 1, -1, 0.5f, Easers.QuadInOut), Hop(car))),
        ("parallel", "effects/win-star", star => Sequence.Create(
            Parallel.Create(
                Scale.Create(star, 0.15f, 0.45f, 0.35f, Easers.BackOut),
                Rotate.Create(star, LerpFloatController.Create(-180, 0, 0.6f, Easers.QuadOut)),
                Fade.Create(star, 0, 1, 0.2f)),
            Delay.Create(0.5f), Fade.Create(star, 1, 0, 0.2f))),
        ("repeat 3, then rest", "board/traffic-cone-1", cone => Sequence.Create(Repeat.Create(Hop(cone), 3), Delay.Create(0.7f))),
        ("speed 1 and 2", "board/car-green-side", car =>
        {
            // A second car 0.6 below the first. At speed 2 its slides of 1.6 seconds take 0.8
            // each, so it goes there and back while the first car crosses once.
            StageObject fast = Copy(car, new Vector3(0, -0.6f, 0));
            return Parallel.Create(Slide(car, -1.2f, 1.2f, 1.6f, Easers.SineInOut), Sequence.Create(
                Speed.Create(Slide(fast, -1.2f, 1.2f, 1.6f, Easers.SineInOut), 2), Speed.Create(Slide(fast, 1.2f, -1.2f, 1.6f, Easers.SineInOut), 2)));
        }),
        ("bezier, faces its way", "board/police-car-side", car => UpdateRotation.Create(
            Move.Create(car, CubicBezierVector3Controller.Create(new(-1.2f, -1, 0), new(-1.2f, 2.4f, 0), new(1.2f, -3.4f, 0), new(1.2f, 1, 0), 1.4f, Easers.SineInOut), local: true), 0)),
        ("quadratic bezier", "screen/mana-bubble", bubble =>
        {
            // The move below is given two points, and a quadratic curve has three: the bubble's
            // own place, set here, is the start.
            bubble.Transform.LocalPosition = new Vector3(-1.2f, -1, 0);
            return Sequence.Create(QuadBezierMove.Create(bubble, new(1.2f, 1, 0), new(-1.2f, 1.6f, 0), 0.7f, EaseType.CubeInOut, isLocal: true), Delay.Create(0.4f));
        }),
        ("along a curve", "board/car-yellow-side", car => Sequence.Create(
            CallFunc.Create(() => car.Transform.LocalPosition = new Vector3(-1.2f, -1, 0)), AnimationCurveMove.Create(car, _throw, new(1.2f, 0, 0), 0.8f, local: true), Delay.Create(0.4f))),
        ("arc", "board/car-purple-side", car => UpdateRotation.Create(
            Move.Create(car, ArcVector3Controller.Create(Vector3.Zero, 1, 180, -180, 1.6f), local: true), 0)),
        ("faster and faster", "effects/star", star =>
        {
            // This star serves as the pattern for the seven copies and stays hidden itself.
            star.SetActive(false);
            // Seven places 0.42 apart, from -1.26 to 1.26, so the row is centred on the stand.
            StageObject[] stars = [.. Enumerable.Range(0, 7).Select(i => Copy(star, new Vector3(i * 0.42f - 1.26f, 0, 0)))];
            // Hidden before the first round too, so that it begins like the later ones, which
            // follow the CallFunc that hides the stars at the end.
            Array.ForEach(stars, each => each.SetActive(false));
            return Sequence.Create(
                DelayCallFuncLoop.Create(0.4f, 0.7f, 0.06f, stars.Length, i => Pop(stars[i])),
                Delay.Create(0.6f),
                CallFunc.Create(() => Array.ForEach(stars, each => each.SetActive(false))));
        }),
        ("blink", "board/ambulance-side", lamp => Sequence.Create(ToggleCallFunc.Create(0.1f, 4, on => lamp.Get<SpriteRenderer>()!.SetAlpha(on ? 1 : 0.2f)), Delay.Create(0.6f))),
        ("a designed set", "board/traffic-cone-2", cone => ActionX.Create(cone, AnimationConfig.Instance.TrafficConeDamaged)),
        ("by chance", "board/car-blue-side", car => Sequence.Create(Delay.Create(0.1f, 0.8f), Hop(car))),
    ];

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#98a5c8"));
        for (int i = 0; i < _trees.Length; i++)
        {
            (string name, string picture, Func<StageObject, ActionX> create) = _trees[i];
            var stand = new StageObject(name);
            // Three columns 3.6 apart around the middle, rows 4.8 apart from the top: tree 4
            // stands at (0, 2.4).
            stand.Transform.Position = new Vector3((i % Columns - 1) * 3.6f, 7.2f - i / Columns * 4.8f, 0);
            var label = new StageObject("name", stand.Transform).Add<TextRenderer>();
            (label.Text, label.Size) = (name, 30);
            label.Transform.LocalPosition = new Vector3(0, -2, 0);

            // Lies between stand and toy so that trees can use small local numbers around zero
            // wherever the stand is. Its scale enlarges the movement as well as the toy, a slide
            // to 1.2 reaching 1.32, but leaves the label alone.
            var ground = new StageObject("ground", stand.Transform);
            ground.Transform.SetScale(1.1f);
            var toy = new StageObject("toy", ground.Transform);
            // The sprite has to be there before create(toy) runs below, because Copy reads it
            // while the tree is being made.
            toy.Add<SpriteRenderer>().Sprite = Stage.Pictures.Get(picture, shadow: false);
            toy.Add<TrailRenderer>(trail =>
            {
                trail.Duration = 1;
                trail.StartWidth = 0.08f;
                trail.StartColor = Color.White.WithAlpha(0.7f);
                trail.SortingOrder = -1;
            });
            // A toy that begins anew leaves no line on the way back.
            stand.PlayAction(Repeat.Create(Sequence.Create(create(toy), CallFunc.Create(() => toy.Get<TrailRenderer>()!.Clear()))));
        }
    }

    /// <summary>
    /// Sets the local x alone, so the height of the subject, such as that of the lower car at speed
    /// 2, is kept.
    /// </summary>
    private static ActionX Slide(StageObject subject, float from, float to, float duration, Easer easer) =>
        Move1D.CreateMoveLocalX(subject, LerpFloatController.Create(from, to, duration, easer));

    /// <summary>Crouches, jumps, and lands softly.</summary>
    private static ActionX Hop(StageObject subject) => Sequence.Create(
        Squash(subject, 1, 1.12f, 0.08f),
        Parallel.Create(
            Squash(subject, 1.12f, 0.92f, 0.1f),
            Move1D.CreateMoveLocalY(subject, DiagramFloatController.Create(new FloatDiagram(0, 0, 0.1f, 0.4f, 0.2f, 0.6f, 0.3f, 0.4f, 0.4f, 0), -1))),
        Squash(subject, 0.92f, 1.1f, 0.06f),
        Squash(subject, 1.1f, 1, 0.16f));

    /// <summary>Changes the width and keeps the volume.</summary>
    private static ActionX Squash(StageObject subject, float from, float to, float duration) => Scale.Create(
        subject, LerpFloatController.Create(from, to, duration, Easers.SineOut), LerpFloatController.Create(1 / from, 1 / to, duration, Easers.SineOut));

    /// <summary>
    /// Plays on the star itself, apart from the tree that calls it: the tree doesn't wait, and one
    /// star can still be growing when the next begins.
    /// </summary>
    private static void Pop(StageObject subject)
    {
        subject.SetActive(true);
        subject.PlayAction(Scale.Create(subject, 0, 0.6f, 0.25f, Easers.BackOut));
    }

    /// <summary>
    /// Takes over the sprite but no trail, scale or colour. The copy gets the same parent as its
    /// subject, so place is measured in the same space as the toy's own movement.
    /// </summary>
    private static StageObject Copy(StageObject subject, Vector3 place)
    {
        var copy = new StageObject("copy", subject.Transform.Parent);
        copy.Transform.LocalPosition = place;
        copy.Add<SpriteRenderer>().Sprite = subject.Get<SpriteRenderer>()!.Sprite;
        return copy;
    }
}
