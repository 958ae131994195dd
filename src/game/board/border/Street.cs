namespace Tesmer;

/// <summary>
/// What the streets of a level are made of: its pictures, and the colours of their frame, a row of the table for each ground. A
/// season with streets of its own dresses the pictures that belong to no ground; it may have a row, too, by its <see cref="SpecialEventType"/>.
/// </summary>
internal sealed class Street
{
    private const string Table = "art/board/streets.tsv";
    private const string AnyTile = "board/road-dark";

    private static readonly Lazy<Dictionary<string, Street>> _all = new(Read);

    /// <summary>Only tiles: for a ground whose line is damaged.</summary>
    private static readonly Street _bare = new();

    private readonly string _ending;

    private Street() => _ending = "";

    private Street(TableRow row)
    {
        string ground = row["ground"];
        _ending = Stage.Pictures.Exists($"{AnyTile}-{ground}") ? "-" + ground : "";
        Road = row.GetColor("road");
        RoadEdge = row.GetColor("road edge");
        Kerb = row.GetColor("kerb");
        Joints = row.GetColor("joints");
        (Joint, Gap) = (row.GetFloat("joint"), row.GetFloat("gap"));
        Front = row.GetColor("front");
        FrontEdge = row.GetColor("front edge");
        BedRim = row.GetColor("bed rim");
        BedFront = row.GetColor("bed front");
        (Shadow, Soil) = (row.GetColor("shadow"), row.GetColor("soil"));
    }

    /// <summary>That of the level that is played; boards that nobody sees know no player.</summary>
    public static Street Current => Of(UIFactory.GetMainGameBackgroundName(MainGame.BoardBackgroundLevel));

    /// <summary>Below the tiles.</summary>
    public Color Road { get; }

    /// <summary>The line inside the kerb.</summary>
    public Color RoadEdge { get; }

    public Color Kerb { get; }

    /// <summary>The strokes on the kerb.</summary>
    public Color Joints { get; }

    /// <summary>The length of such a stroke, and the space to the next one.</summary>
    public float Joint { get; }

    /// <inheritdoc cref="Joint"/>
    public float Gap { get; }

    public Color Front { get; }

    public Color FrontEdge { get; }

    public Color BedRim { get; }

    public Color BedFront { get; }

    public Color Soil { get; }

    /// <summary>What the streets throw on the land.</summary>
    public Color Shadow { get; }

    /// <summary>Whether now and then a tile is patched, or has a manhole.</summary>
    public bool HasStrewnTiles => Ending != "";

    private static bool IsDressed => Stage.Pictures.Dress.ContainsKey(AnyTile);

    private string Ending => IsDressed ? "" : _ending;

    /// <summary>Those that belong to a land.</summary>
    /// <param name="background">The name of its picture outside the seasons.</param>
    public static Street Of(string background)
    {
        string season = IsDressed ? SpecialEventManager.CurrentEventType.ToString().ToLowerInvariant() : "";
        string ground = background[(background.LastIndexOf('-') + 1)..];
        return _all.Value.GetValueOrDefault(season)
            ?? Stage.Try(() => _all.Value.GetValueOrDefault(ground) ?? throw new FormatException($"{Table}: there is no line for '{ground}'"), _bare);
    }

    /// <param name="name">Without folder and ground: "road-dark".</param>
    public Sprite Picture(string name) => Stage.Pictures.Get($"board/{name}{Ending}");

    private static Dictionary<string, Street> Read()
    {
        var streets = new Dictionary<string, Street>();
        Assets.Table(Table, row => row.AddTo(streets, "ground", new Street(row)));
        return streets;
    }
}
