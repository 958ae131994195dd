namespace Tesmer;

public sealed partial class EntityFactory
{
    /// <summary>Toys squash on their feet: the picture of a vehicle hangs on an empty object there.</summary>
    private static readonly Vector3 Feet = new(0, -0.42f, 0);

    private readonly TripleSprite[] _cars = [.. new[] { "gray", "red", "green", "blue", "yellow", "purple" }.Select(color => Views($"board/car-{color}"))];

    private readonly TripleSprite _halo = Views("board/halo");

    public Template Car { get; } = new("Car", root => AddBody(root, "motion/clips/car.curves"));

    /// <summary>The coloured cars, and the grey one without a colour.</summary>
    public TripleSprite GetCars(EntityColor color) => _cars[(int)color + 1];

    /// <summary>The light round a car that is about to match.</summary>
    public TripleSprite Halo => _halo;

    /// <summary>A picture on its feet, with a light behind it that is out, and the clips that move both.</summary>
    private static void AddBody(StageObject root, string clips)
    {
        root.Add<SortingGroup>();
        var body = new StageObject("Body", root.Transform);
        body.Transform.LocalPosition = Feet;
        AddPicture("Picture", 0);
        AddPicture("Halo", -1).SetActive(false);
        root.Add<Animator>(animator => animator.Clips = MotionFile.Load(clips).Clips);

        StageObject AddPicture(string name, int order)
        {
            var picture = new StageObject(name, body.Transform);
            picture.Transform.LocalPosition = -Feet;
            picture.Add<SpriteRenderer>(renderer => renderer.SortingOrder = order);
            return picture;
        }
    }

    private static TripleSprite Views(string name) =>
        new(Stage.Pictures.Get($"{name}-down"), Stage.Pictures.Get($"{name}-side"), Stage.Pictures.Get($"{name}-up"));
}
