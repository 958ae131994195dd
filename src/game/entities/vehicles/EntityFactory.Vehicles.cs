namespace Tesmer;

public sealed partial class EntityFactory
{
    /// <summary>Toys squash on their feet: the picture of a thing hangs on an empty object there.</summary>
    public static readonly Vector3 Feet = new(0, -0.42f, 0);

    private readonly TripleSprite[] _cars =
        [.. Enums.EntityColors.Select(static color => color.ToPicture()).Prepend("gray").Select(static color => Views($"board/car-{color}"))];

    public Template Car { get; } = new("Car", static root =>
    {
        StageObject body = AddBody(root);
        AddPicture(body, "Halo", -Feet, -1).SetActive(false);
        root.Add<Animator>(static animator => animator.Clips = MotionFile.Load("motion/clips/car.curves").Clips);
    });

    /// <summary>Any vehicle that is a single picture.</summary>
    public Template Vehicle { get; } = new("Vehicle", static root => AddBody(root));

    public Template Carriage { get; } = new("Carriage", static root =>
    {
        AddBody(root);
        root.Add<Carriage>();
    });

    public Template LiftTruck { get; } = new("LiftTruck", static root =>
    {
        StageObject body = AddBody(root);
        AddPicture(body, "Fork", -Feet, -1, "vehicles/lift-truck-fork");
        AddPicture(body, "Lamp", default, 1).SetActive(false);
    });

    public Template RadarTruck { get; } = new("RadarTruck", static root =>
    {
        StageObject body = AddBody(root);
        StageObject radar = AddPicture(body, "Radar", default, 3, "vehicles/radar-truck-dish-1");
        radar.Add<RadarDish>();
        AddPicture(radar, "Mast", default, 2, "vehicles/radar-truck-mast");
        AddPicture(body, "Head", -Feet, 4, "vehicles/radar-truck-head");
    });

    public TripleSprite RoadRollers { get; } = Views("vehicles/road-roller");

    public TripleSprite RaceCars { get; } = Views("vehicles/race-car");

    public TripleSprite Planes { get; } = Views("vehicles/plane");

    public TripleSprite Aircrafts { get; } = Views("vehicles/aircraft");

    public TripleSprite TrainHeads { get; } = Views("vehicles/train-head");

    public TripleSprite TrainCarriages { get; } = Views("vehicles/train-carriage");

    public TripleSprite TramHeads { get; } = Views("vehicles/tram-head");

    public TripleSprite TramCarriages { get; } = Views("vehicles/tram-carriage");

    public TripleSprite ContainerTrucks { get; } = Views("vehicles/container-truck");

    public TripleSprite ContainerTruck2s { get; } = Views("vehicles/long-container-truck");

    public TripleSprite SnowCars { get; } = Views("vehicles/snow-plough");

    public TripleSprite LiftTrucks { get; } = Views("vehicles/lift-truck");

    public TripleSprite RadarTrucks { get; } = Views("vehicles/radar-truck");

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

    /// <summary>Flies over everything until it has landed.</summary>
    /// <param name="isWide">An aircraft instead of a plane.</param>
    public StageObject CreatePlane(bool isWide, Direction direction, Transform parent)
    {
        var plane = new StageObject("Plane", parent);
        plane.Add<SortingGroup>(static group => group.SortingLayer = SortingLayer.UI);
        AddPicture(plane, "Picture", default, 0).Get<SpriteRenderer>().SetSprite(isWide ? Aircrafts : Planes, direction);
        return plane;
    }

    /// <summary>A point in the pictures of a cell, whose left upper corner is 0, 0, seen from the middle of the cell.</summary>
    public static Vector3 InCell(Vector2 point) => new((point.X - 55) / 100, (55 - point.Y) / 100, 0);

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
        new(Stage.Pictures.Find($"{name}-down"), Stage.Pictures.Find($"{name}-side"), Stage.Pictures.Find($"{name}-up"));
}
