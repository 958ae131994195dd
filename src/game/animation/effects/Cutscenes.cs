using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// The entrances of the special cars: each crosses a band over the whole screen, made for a view 1024 pixels wide. In wide windows the band
/// goes on beside it.
/// </summary>
internal static class Cutscenes
{
    private const string Clips = "motion/clips/cutscene.curves";

    /// <summary>A pixel, in units of the world: the clips lead their objects in pixels.</summary>
    private const float Pixel = 0.01f;

    /// <summary>Over the shade that lies over the screen.</summary>
    private const int Order = 3;

    private const float WheelTime = 0.04f;
    private const float LampTime = 1f / 12;
    private const float Hop = 6;

    /// <summary>From the middle of the band to those of the bars that close it.</summary>
    private const float BarPlace = 400;

    /// <summary>From the feet of a car to the middle of its body.</summary>
    private static readonly Vector2 _body = new(0, 200);

    /// <summary>The way of the speed lines until they look the same again, and its time.</summary>
    private const float LineStep = 1064;
    private const float LineTime = 0.35f;

    /// <summary>So many pictures of lines fill the widest windows.</summary>
    private const int LinePictures = 8;

    /// <summary>The band rises to the right, in degrees.</summary>
    private const float Slope = 3;

    public static readonly Template RainbowBus = Create("RainbowBus", "rainbow-bus", new(-2, -129), new(-143, -113), (band, _) =>
    {
        StageObject stars = Place(band, "Stars", default);
        stars.Add<ParticleSystem>(particles => (particles.Effect, particles.SortingOrder) = (EffectTemplates.Table.Get("CutsceneRainbowBus"), 2));
    });

    public static readonly Template TowTruck = Create("TowTruck", "tow-truck", new(26, -133), new(-108, -120), (_, body) =>
    {
        StageObject hook = Add(body, "tow-truck-hook", new(-266, 211), 4);
        hook.PlayAction(Rotate.Create(hook, PingPongFloatController.CreateLoop(-14, 14, 90)));
        Blink(Add(body, "tow-truck-lamp", new(50, 176), 4), null);
    });

    public static readonly Template PoliceCar = Create("PoliceCar", "police-car", new(-1, -131), new(-166, -106), (_, body) =>
        Blink(Add(body, "police-car-lamp-red", new(-88, 190), 4), Add(body, "police-car-lamp-blue", new(-2, 198), 4)));

    /// <summary>Loads the pictures of an entrance as soon as the player has the car. Else it would come in pieces.</summary>
    /// <param name="car">None for a car that has no entrance.</param>
    public static void Preload(SpecialCarType car)
    {
        if (car.ToPicture() is not { } name)
            return;
        Stage.Pictures.PreloadForLater(() =>
        {
            foreach (string part in (ReadOnlySpan<string>)[name, $"field-{name}", "bar", "speed-lines"])
                Stage.Pictures.Preload($"effects/cutscene-{part}");
        });
    }

    /// <param name="clip">Its movement.</param>
    /// <param name="car">The beginning of its pictures' names.</param>
    /// <param name="under">Where shadow and far wheels lie, seen from the middle of the body.</param>
    /// <param name="wheels">Where the near wheels lie.</param>
    /// <param name="addExtras">Takes the band and the body of the car.</param>
    private static Template Create(string clip, string car, Vector2 under, Vector2 wheels, Action<StageObject, StageObject> addExtras) => new($"Cutscene{clip}", root =>
    {
        root.Add<SortingGroup>(group => (group.SortingLayer, group.SortingOrder) = (SortingLayer.UI, Order));
        var stage = new StageObject("Stage", root.Transform);
        stage.Transform.LocalScale = new Vector3(Pixel, Pixel, 1);
        var animator = stage.Add<Animator>(animator => animator.Clips = MotionFile.Load(Clips).Clips);
        animator.Trigger(clip);
        stage.Add<AnimationEventHandler>();
        root.Add<AutoDestroyAnimation>().SetDelay(animator.LengthOf(clip) + Clock.FixedDelta);

        var band = new StageObject("Band", stage.Transform);
        var slope = new StageObject("Slope", band.Transform);
        slope.Transform.LocalRotation = Slope;
        Fill(slope, $"field-{car}", 0, 0);
        AddLines(slope);
        Fill(slope, "bar-top", BarPlace, 6);
        Fill(slope, "bar-bottom", -BarPlace, 6);

        // On the band: where there is none yet, or none any more, a wide window shows no car either.
        var feet = new StageObject("Car", band.Transform);
        feet.Transform.LocalPosition = new Vector3(-_body, 0);
        Add(feet, $"{car}-under", _body + under, 2);
        var body = new StageObject("Body", feet.Transform);
        body.Transform.LocalPosition = new Vector3(_body, 0);
        Add(body, $"{car}-body", default, 3);
        addExtras(band, body);
        body.PlayAction(Move1D.CreateMoveLocalY(body, PingPongFloatController.CreateLoop(_body.Y, _body.Y + Hop, Hop / LampTime)));
        Add(feet, $"{car}-wheels-1", _body + wheels, 5).Add<FlipBook>(book =>
            (book.Pictures, book.PictureTime) = ([Picture($"{car}-wheels-1"), Picture($"{car}-wheels-2")], WheelTime));
    });

    private static void AddLines(StageObject slope)
    {
        var lines = new StageObject("Lines", slope.Transform);
        for (int i = 0; i < LinePictures; i++)
            Add(lines, "speed-lines", new Vector2((i - (LinePictures - 1) / 2) * LineStep, 0), 1);
        lines.PlayAction(Repeat.Create(Actions.Move.Create(lines, Vector3.Zero, new Vector3(-LineStep, 0, 0), LineTime, local: true)));
    }

    private static void Fill(StageObject slope, string picture, float height, int order) =>
        Add(slope, picture, new Vector2(0, height), order).Get<SpriteRenderer>()!.FillsWindow = true;

    /// <summary>Lets one lamp shine after the other, or one in turns with nothing.</summary>
    private static void Blink(StageObject lamp, StageObject? other) => lamp.Transform.Parent!.Object.PlayAction(Repeat.Create(Sequence.Create(
        CallFunc.Create(() => Switch(lamp, other)), Delay.Create(LampTime), CallFunc.Create(() => Switch(other, lamp)), Delay.Create(LampTime))));

    private static void Switch(StageObject? on, StageObject? off)
    {
        on.SetShow(true);
        off.SetShow(false);
    }

    private static StageObject Add(StageObject parent, string picture, Vector2 place, int order)
    {
        StageObject part = Place(parent, picture, place);
        part.Add<SpriteRenderer>(renderer => (renderer.Sprite, renderer.SortingOrder) = (Picture(picture), order));
        return part;
    }

    private static StageObject Place(StageObject parent, string name, Vector2 place)
    {
        var part = new StageObject(name, parent.Transform);
        part.Transform.LocalPosition = new Vector3(place, 0);
        part.Transform.LocalScale = new Vector3(1 / Pixel, 1 / Pixel, 1);
        return part;
    }

    private static Sprite Picture(string name) => Stage.Pictures.Get($"effects/cutscene-{name}");
}
