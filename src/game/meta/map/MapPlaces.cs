using System.Globalization;

namespace Tesmer;

/// <summary>
/// Where buttons, gate and clouds stand on an area of the map, as the tables beside its pictures say. All places count from the
/// middle of the area, in units of the world.
/// </summary>
public static class MapPlaces
{
    /// <summary>The middle of an area, counted from the upper left corner of its narrow view.</summary>
    private static readonly Vector2 _middle = new(540, 960);

    private static readonly Lazy<Vector2[][]> _levels = new(static () =>
        [.. Rows("zones").GroupBy(static row => row[0], static row => Place(row[2], row[3])).Select(static area => area.ToArray())]);

    private static readonly Lazy<ILookup<string, Vector2>> _places = new(static () =>
        Rows("places").ToLookup(static row => row[0], static row => Place(row[2], row[3])));

    /// <summary>The feet of the gate.</summary>
    public static Vector2 Gate => Find("gate");

    public static Vector2 Gift => Find("gift box");

    /// <summary>The sign behind the last level.</summary>
    public static Vector2 ComingSoon => Find("coming soon");

    /// <summary>The halves of the cloud that covers an area until it is opened.</summary>
    public static Vector2 UnlockCloud => Find("unlock cloud");

    /// <summary>The groups of clouds over a closed area, from its upper edge down.</summary>
    public static IEnumerable<Vector2> CloudGroups => _places.Value["cloud group"];

    /// <summary>The clouds of a group, seen from its middle.</summary>
    public static IReadOnlyList<(string Picture, Vector2 Place)> Clouds { get; } =
        [.. Rows("places", table: 1).Select(static row => ($"map/{row[1]}", new Vector2(Number(row[2]), -Number(row[3])) / 100))];

    /// <summary>The buttons along the road of an area.</summary>
    /// <param name="index">The number of the area; less than 0 for what lies below the first.</param>
    public static IReadOnlyList<Vector2> GetLevels(int index)
    {
        Vector2[][] all = _levels.Value;
        // In winter all areas look alike, with the road of the first.
        return EventAssetBundle.HasOwnMap ? all[0] : index < 0 ? all[^1] : all[index % all.Length];
    }

    /// <summary>The place of a point of the picture.</summary>
    public static Vector2 FromPicture(Vector2 point) => new Vector2(point.X - _middle.X, _middle.Y - point.Y) / 100;

    internal static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static Vector2 Find(string name) => _places.Value[name].First();

    private static Vector2 Place(string x, string y) => FromPicture(new Vector2(Number(x), Number(y)));

    /// <summary>The rows of a table; a file may hold several, with an empty line between them.</summary>
    internal static IEnumerable<string[]> Rows(string file, int table = 0) =>
        Assets.Text($"art/map/{file}.tsv").Split("\n\n")[table].Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1).Select(static line => line.Split('\t'));
}
