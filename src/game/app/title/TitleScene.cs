namespace Tesmer;

/// <summary>The title picture: the town under the sun, its traffic, and five cars that wait for the player.</summary>
/// <remarks>Places are those of the drawing, in canvas units from the upper left corner of the portrait view.</remarks>
public static class TitleScene
{
    private const int FirstCarOrder = 40;
    private const float PlaneSpeed = 110;

    private static readonly Vector2 _sun = new(540, 430);

    /// <summary>Clouds with their size, their speed to the right and their place.</summary>
    private static readonly (string Picture, float Scale, float Speed, Vector2 Place)[] _clouds =
    [
        ("cloud-3", 0.56f, 7, new Vector2(230, 130)),
        ("cloud-1", 0.61f, 9, new Vector2(900, 110)),
        ("cloud-1", 0.93f, 14, new Vector2(-300, 250)),
        ("cloud-2", 1, 16, new Vector2(1340, 300)),
        ("cloud-2", 0.75f, 11, new Vector2(60, 690)),
        ("cloud-3", 0.8f, 12, new Vector2(1030, 650)),
        ("cloud-3", 0.8f, 10, new Vector2(-330, 620)),
        ("cloud-1", 0.67f, 13, new Vector2(1500, 640)),
    ];

    private static readonly (string Picture, float Scale, Vector2 Place)[] _balloons =
    [
        ("balloon-red", 0.8f, new Vector2(150, 800)),
        ("balloon-purple", 0.67f, new Vector2(985, 830)),
        ("balloon-orange", 1, new Vector2(-200, 780)),
    ];

    /// <summary>The cars with their size, the hindmost first.</summary>
    private static readonly (string Colour, string Dark, float Scale, Vector2 Place)[] _cars =
    [
        ("green", "#12602f", 1.6f, new Vector2(452, 1262)),
        ("purple", "#351068", 1.7f, new Vector2(672, 1274)),
        ("red", "#7e1030", 2.75f, new Vector2(246, 1500)),
        ("blue", "#12427f", 2.8f, new Vector2(836, 1506)),
        ("yellow", "#9a5200", 4.3f, new Vector2(540, 1668)),
    ];

    public static void Build() => Build(arrives: true);

    /// <param name="arrives">Lets cars and name arrive one after the other; else they are there already.</param>
    /// <param name="hasCars">Off where something else takes their place.</param>
    /// <param name="seconds">How long the player has looked at the sky already: it doesn't begin anew.</param>
    internal static void Build(bool arrives, bool hasCars = true, float seconds = 0)
    {
        BuildTown(seconds);
        new StageObject("traffic").Add<TitleTraffic>();
        if (hasCars)
            new StageObject("cars").Add<TitleCars>(cars =>
                (cars.Cars, cars.Arrive) = ([.. _cars.Select((car, index) => BuildCar(index, car.Scale, car.Place))], arrives));
        new StageObject("logo").Add<TitleLogo>(logo => logo.Arrives = arrives).Transform.Position = InWorld(new Vector2(540, 330));
    }

    /// <summary>Builds the town without anybody in it.</summary>
    internal static void BuildTown(float seconds = 0)
    {
        new StageObject("camera").Add<Camera>();
        BuildSky(seconds);
        Show("land", "title-land", new Vector2(540, 1270), 10).FillsWindow = true;
    }

    /// <summary>Puts a car onto the road.</summary>
    /// <param name="index">Its colour, as <see cref="_cars"/> has them.</param>
    internal static TitleCar BuildCar(int index, float scale, Vector2 place)
    {
        (string colour, string dark, float drawnScale, _) = _cars[index];
        string picture = "title-car-" + colour;
        if (scale > drawnScale && index < _cars.Length - 1)
            (picture, drawnScale) = (picture + "-near", _cars[^1].Scale);
        var stand = new StageObject(colour + " car");
        stand.Transform.Position = InWorld(place);
        return stand.Add<TitleCar>(car =>
        {
            (car.Colour, car.Dark, car.Size) = (colour, Color.Parse(dark), scale / _cars[^1].Scale);
            (car.Picture, car.DrawnSize) = (picture, drawnScale / _cars[^1].Scale);
            (car.Order, car.Effects) = (FirstCarOrder + index, EffectTable.Load("art/effects/effects.tsv"));
            car.Voice = _cars.Length - 1 - index;
        });
    }

    /// <summary>The place in the world of a point of the drawing.</summary>
    internal static Vector3 InWorld(Vector2 place) => new((place.X - 540) / 100, (960 - place.Y) / 100, 0);

    /// <summary>Puts a picture of the map folder into the world.</summary>
    internal static SpriteRenderer Show(string name, string picture, Vector2 place, int order, Transform? parent = null)
    {
        var shown = new StageObject(name, parent).Add<SpriteRenderer>();
        shown.Sprite = Stage.Pictures.Get("map/" + picture);
        shown.SortingOrder = order;
        shown.Transform.LocalPosition = parent == null ? InWorld(place) : new Vector3(place / 100, 0);
        return shown;
    }

    private static void BuildSky(float seconds)
    {
        Show("sky", "title-sky", new Vector2(540, 550), 0).FillsWindow = true;
        Transform sun = new StageObject("sun").Add<SunRays>().Transform;
        (sun.Position, sun.LocalRotation) = (InWorld(_sun), SunRays.Speed * seconds);
        foreach ((string picture, float scale, float speed, Vector2 place) in _clouds)
        {
            SpriteRenderer cloud = Show("cloud", "title-" + picture, place + new Vector2(speed * seconds, 0), 2);
            cloud.CrossesWindow = true;
            cloud.Transform.LocalScale = new Vector3(scale, scale, 1);
            cloud.Object.Add<Drift>().Speed = speed / 100;
        }
        foreach ((string picture, float scale, Vector2 place) in _balloons)
        {
            SpriteRenderer balloon = Show("balloon", "title-" + picture, place, 3);
            balloon.CrossesWindow = true;
            balloon.Transform.LocalScale = new Vector3(scale, scale, 1);
            balloon.Object.Add<Sway>();
        }
        SpriteRenderer plane = Show("plane", "title-plane", new Vector2(1290 + PlaneSpeed * seconds, 560), 3);
        plane.CrossesWindow = true;
        plane.Object.Add<Drift>().Speed = PlaneSpeed / 100;
        plane.Object.Add<Sway>();
    }
}
