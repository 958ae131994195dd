namespace Tesmer;

public sealed partial class EntityFactory
{
    private const float BlobScale = 0.8f;

    /// <summary>Where the blobs stick to a car, in the pictures of a cell: on the left above and below, on the right above and below.</summary>
    private static readonly Vector3[] _downBlobs = [InCell(new(15, 42)), InCell(new(19, 86)), InCell(new(96, 36)), InCell(new(92, 83))];
    private static readonly Vector3[] _sideBlobs = [InCell(new(12, 54)), InCell(new(28, 88)), InCell(new(99, 44)), InCell(new(84, 87))];
    private static readonly Vector3[] _upBlobs = [InCell(new(15, 34)), InCell(new(18, 82)), InCell(new(96, 40)), InCell(new(93, 86))];

    public Template Smog { get; } = new("Smog", static root => AddBody(root, "fixtures/smog"));

    public Template SnowBomb { get; } = new("SnowBomb", static root => AddSpark(AddBody(root, "fixtures/snow-bomb")));

    public Template ColorBomb { get; } = new("ColorBomb", static root => AddSpark(AddBody(root)));

    public Template Virus { get; } = new("Virus", static root =>
    {
        root.Add<SortingGroup>();
        foreach (string picture in (ReadOnlySpan<string>)["virus-blob-1", "virus-blob-2", "virus-blob-2", "virus-blob-1"])
        {
            var blob = new StageObject("Blob", root.Transform);
            AddPicture(new StageObject("Size", blob.Transform), "Picture", default, 0, "fixtures/" + picture).GetParent()!.Transform.SetScale(BlobScale);
        }
    });

    public Template IceShooter { get; } = new("IceShooter", static root =>
    {
        root.Add<SortingGroup>();
        foreach (string way in (ReadOnlySpan<string>)["Horizontal", "Vertical"])
        {
            string picture = $"fixtures/ice-shooter-{way.ToLowerInvariant()}";
            var machine = new StageObject(way, root.Transform);
            machine.Transform.LocalPosition = Feet;
            AddPicture(machine, "Empty", -Feet, 0, picture + "-empty");
            AddPicture(machine, "Half", -Feet, 1, picture + "-half").SetActive(false);
            AddPicture(machine, "Full", -Feet, 2, picture + "-full").SetActive(false);
            machine.SetActive(false);
        }
        root.Add<Animator>(static animator => animator.Clips = MotionFile.Load("motion/clips/ice-shooter.curves").Clips);
    });

    public Sprite GetColorBomb(EntityColor color) => Stage.Pictures.Get(Colored("fixtures/colour-bomb", color));

    /// <summary>The places of a virus's blobs on a car; to the left they are mirrored.</summary>
    public Vector3[] GetVirusPlaces(Direction direction) => direction switch
    {
        Direction.Down => _downBlobs,
        Direction.Up => _upBlobs,
        _ => _sideBlobs,
    };

    /// <summary>The spark on the fuse of a bomb, which swells and turns about its own middle.</summary>
    private static void AddSpark(StageObject body)
    {
        Vector3 place = InCell(new(92, 10));
        var spark = new StageObject("Spark", body.GetChild("Picture")!.Transform);
        spark.Transform.LocalPosition = place;
        AddPicture(spark, "Picture", -place, 1, "fixtures/bomb-spark");
    }
}
