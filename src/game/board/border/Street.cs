using System.Globalization;

namespace Tesmer;

/// <summary>
/// What the streets of a level are made of: its pictures, and the colours of their frame, a row of the table for each ground. A
/// season that changes the land has a row of its own, and dresses the pictures that belong to no ground.
/// </summary>
internal sealed class Street
{
    private const string Table = "art/board/streets.tsv";
    private const string AnyTile = "board/road-dark";

    private static readonly Lazy<Dictionary<string, Street>> _all = new(Read);

    private readonly string _ending;

    private Street(string ground, string[] cells)
    {
        _ending = Stage.Pictures.Exists($"{AnyTile}-{ground}") ? "-" + ground : "";
        Color[] colors = [.. cells.Where(cell => cell.StartsWith('#')).Select(Color.Parse)];
        (Road, RoadEdge, Kerb, Joints, Front, FrontEdge) = (colors[0], colors[1], colors[2], colors[3], colors[4], colors[5]);
        (BedRim, BedFront, Shadow, Soil) = (colors[6], colors[7], colors[8], colors[9]);
        float[] lengths = [.. cells.Where(cell => !cell.StartsWith('#')).Select(cell => float.Parse(cell, CultureInfo.InvariantCulture))];
        (Joint, Gap) = (lengths[0], lengths[1]);
    }

    /// <summary>That of the level that is played; boards that nobody sees know no player.</summary>
    public static Street Current => Of(UIFactory.GetMainGameBackground(MainGame.BoardBackgroundLevel));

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
    public bool HasStrewnTiles => _ending != "";

    /// <summary>Those that belong to a land.</summary>
    public static Street Of(Sprite background)
    {
        string land = Stage.Pictures.Dress.ContainsKey(AnyTile) ? SpecialEventManager.CurrentEventType.ToString().ToLowerInvariant() : background.Name;
        return _all.Value[land[(land.LastIndexOf('-') + 1)..]];
    }

    /// <param name="name">Without folder and ground: "road-dark".</param>
    public Sprite Picture(string name) => Stage.Pictures.Get($"board/{name}{_ending}");

    private static Dictionary<string, Street> Read() => Assets.Text(Table)
        .Split('\n', StringSplitOptions.RemoveEmptyEntries)
        .Skip(1)
        .Select(static line => line.TrimEnd().Split('\t'))
        .ToDictionary(static cells => cells[0], static cells => new Street(cells[0], cells[1..]));
}
