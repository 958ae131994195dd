namespace Tesmer;

public sealed partial class EntityFactory
{
    private const float BlobScale = 0.8f;

    /// <summary>Where the blobs stick to a car, in the pictures of a cell: on the left above and below, on the right above and below.</summary>
    private static readonly Vector2[] DownBlobs = Places((15, 42), (19, 86), (96, 36), (92, 83));
    private static readonly Vector2[] SideBlobs = Places((12, 54), (28, 88), (99, 44), (84, 87));
    private static readonly Vector2[] UpBlobs = Places((15, 34), (18, 82), (96, 40), (93, 86));

    public Template Smog { get; } = new("Smog", static root => AddBody(root, "fixtures/smog"));

    public Template SnowBomb { get; } = new("SnowBomb", static root => AddBody(root, "fixtures/snow-bomb"));

    public Template ColorBomb { get; } = new("ColorBomb", static root => AddBody(root));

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
    public Vector2[] GetVirusPlaces(Direction direction) => direction switch
    {
        Direction.Down => DownBlobs,
        Direction.Up => UpBlobs,
        _ => SideBlobs,
    };

    private static Vector2[] Places(params ReadOnlySpan<(int X, int Y)> points)
    {
        var places = new Vector2[points.Length];
        for (int i = 0; i < places.Length; i++)
            places[i] = new Vector2(points[i].X - 55, 55 - points[i].Y) / 100;
        return places;
    }
}
