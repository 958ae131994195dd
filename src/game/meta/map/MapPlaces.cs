namespace Tesmer;

/// <summary>
/// Where buttons, gate and clouds stand on an area of the map, as the tables beside its pictures say. All places count from the
/// middle of the area, in units of the world.
/// </summary>
public static class MapPlaces
{
    private const string Table = "art/map/places.tsv";

    /// <summary>The middle of an area, counted from the upper left corner of its narrow view.</summary>
    private static readonly Vector2 _middle = new(540, 960);

    private static readonly Lazy<Vector2[][]> _levels = new(ReadLevels);

    private static readonly Lazy<ILookup<string, Vector2>> _places = new(static () =>
        Assets.Table(Table, static row => (What: row.GetText("what"), Place: Place(row))).ToLookup(static row => row.What, static row => row.Place));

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
    public static IReadOnlyList<(string Picture, Vector2 Place)> Clouds => field ??=
        Assets.Table("art/map/clouds.tsv", static row => ($"map/{row.GetText("picture")}", Point(row) * new Vector2(1, -1) / 100));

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

    /// <summary>What has no place stands in the middle.</summary>
    private static Vector2 Find(string name) =>
        Stage.Try(() => _places.Value.Contains(name) ? _places.Value[name].First() : throw new FormatException($"{Table}: there is no line for '{name}'"), default);

    /// <summary>The areas in the order of the table. A level whose line is damaged stands on a straight road up the middle.</summary>
    private static Vector2[][] ReadLevels()
    {
        const int First = 1740, Step = 110;
        Vector2[] straight = [.. Enumerable.Range(0, Configs.AMOUNTLEVEL_PERMAP).Select(static level => FromPicture(_middle with { Y = First - level * Step }))];
        var areas = new OrderedDictionary<string, Vector2[]>();
        Assets.Table("art/map/zones.tsv", row =>
        {
            if (!areas.ContainsKey(row.GetText("zone")))
                areas.Add(row["zone"], [.. straight]);
            areas[row["zone"]][(int)row.GetFloat("button") - 1] = Place(row);
        });
        return areas.Count > 0 ? [.. areas.Values] : [straight];
    }

    private static Vector2 Place(TableRow row) => FromPicture(Point(row));

    /// <summary>What stands in the columns "x" and "y".</summary>
    internal static Vector2 Point(TableRow row) => new(row.GetFloat("x"), row.GetFloat("y"));
}
