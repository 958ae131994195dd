namespace Tesmer;

public sealed partial class EntityFactory
{
    /// <summary>Toys squash on their feet: the picture of a thing hangs on an empty object there.</summary>
    public static readonly Vector3 Feet = new(0, -0.42f, 0);

    private readonly TripleSprite[] _cars = [.. new[] { "gray", "red", "green", "blue", "yellow", "purple" }.Select(color => Views($"board/car-{color}"))];

    public Template Car { get; } = new("Car", static root =>
    {
        StageObject body = AddBody(root);
        AddPicture(body, "Halo", -Feet, -1).SetActive(false);
        root.Add<Animator>(static animator => animator.Clips = MotionFile.Load("motion/clips/car.curves").Clips);
    });

    public Template SpecialCar { get; } = new("SpecialCar", static root => AddBody(root));

    /// <summary>The light round a car that is about to match.</summary>
    public TripleSprite Halos { get; } = Views("board/halo");

    public TripleSprite Jokers { get; } = Views("board/rainbow-bus");

    public TripleSprite Clowns { get; } = Views("board/tow-truck");

    public TripleSprite PoliceCars { get; } = Views("board/police-car");

    /// <summary>The coloured cars, and the grey one without a colour.</summary>
    public TripleSprite GetCars(EntityColor color) => _cars[(int)color + 1];

    /// <exception cref="ArgumentOutOfRangeException">There is no car to show.</exception>
    public TripleSprite GetCars(CarType car) => car switch
    {
        CarType.Joker => Jokers,
        CarType.Clown => Clowns,
        CarType.PoliceCar => PoliceCars,
        CarType.None => throw new ArgumentOutOfRangeException(nameof(car)),
        _ => GetCars(car.GetEntityColor()),
    };

    /// <summary>An object at the feet, with a picture; without one, it is still to be chosen.</summary>
    private static StageObject AddBody(StageObject root, string? picture = null)
    {
        root.Add<SortingGroup>();
        var body = new StageObject("Body", root.Transform);
        body.Transform.LocalPosition = Feet;
        AddPicture(body, "Picture", -Feet, 0, picture);
        return body;
    }

    private static StageObject AddPicture(StageObject parent, string name, Vector3 position, int order, string? picture = null)
    {
        var child = new StageObject(name, parent.Transform);
        child.Transform.LocalPosition = position;
        child.Add<SpriteRenderer>(renderer => (renderer.Sprite, renderer.SortingOrder) = (picture == null ? null : Stage.Pictures.Get(picture), order));
        return child;
    }

    private static TripleSprite Views(string name) =>
        new(Stage.Pictures.Get($"{name}-down"), Stage.Pictures.Get($"{name}-side"), Stage.Pictures.Get($"{name}-up"));
}
