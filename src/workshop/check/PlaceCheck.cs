using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Reads the tables that tell what streets are made of, what stands where on maps, and what seasons wear; their pictures must be there.</summary>
internal static class PlaceCheck
{
    /// <summary>The game's own readers.</summary>
    private static readonly Action[] _readers =
    [
        () => _ = PictureList.All["LevelBackground"].Pictures.Select(Street.Of).ToArray(),
        () => MapPlaces.GetLevels(0),
        () => _ = (MapPlaces.Gate, MapPlaces.Gift, MapPlaces.ComingSoon, MapPlaces.UnlockCloud),
        () => _ = MapPlaces.Clouds,
        () => LivingThing.In("meadow"),
        () => ChallengePlaces.GetLevels(ChallengeType.Rush),
        () => Assets.Table("art/seasons.tsv").ForEach(row => row.GetEnum<SpecialEventType>("season")),
    ];

    /// <summary>The columns that name pictures or what belongs to one, and the names of those pictures: one must be there.</summary>
    private static readonly (string Table, string Column, string[] Names)[] _pictures =
    [
        ("map/places", "picture", ["map/{0}"]), ("map/clouds", "picture", ["map/{0}"]), ("map/living", "picture", ["map/{0}"]),
        ("map/zones", "zone", ["map/zone-{0}"]), ("map/living", "area", ["map/zone-{0}", "map/{0}-map"]),
        ("seasons", "picture", ["{0}"]), ("seasons", "wears", ["{0}"]),
    ];

    /// <summary>The tables with places of numbered levels, the column that names their map, and how many levels a map has.</summary>
    private static readonly (string Table, string Map, string Number, Func<string, int> Count)[] _levels =
    [
        ("art/map/zones.tsv", "zone", "button", static _ => Configs.AMOUNTLEVEL_PERMAP),
        ("art/map/challenge.tsv", "map", "number", static map => map == "rush" ? RushConfig.MaxLevel : AdventureConfig.MaxLevel),
    ];

    /// <summary>How far things may stand from the middle of an area or map: nobody sees farther to the side.</summary>
    private const float Farthest = 2000;

    /// <summary>The width of a level's button.</summary>
    private const float Button = 130;

    /// <summary>What several of them find is told once.</summary>
    public static IEnumerable<string> Run() => CheckLevels().Union(CheckNames()).Union(Read());

    /// <summary>What stands in the wrong place, or belongs to none, is never seen, and nobody asks for it.</summary>
    private static IEnumerable<string> CheckNames()
    {
        var proof = new Proof();
        string[] grounds = [.. PictureList.All["LevelBackground"].Pictures.Select(static picture => picture[(picture.LastIndexOf('-') + 1)..]), .. Enum.GetNames<SpecialEventType>().Select(static season => season.ToLowerInvariant())];
        proof.Try(() => Assets.Table("art/board/streets.tsv").ForEach(row =>
            proof.Holds(grounds.Contains(row["ground"]), row.Fault($"'{row["ground"]}' is neither a land nor a season").Message)));
        foreach (string table in new[] { "living", "places", "clouds" })
            proof.Try(() => Assets.Table($"art/map/{table}.tsv").ForEach(row => proof.Try(() =>
                proof.Holds(MathF.Abs(row.GetFloat("x") - 540) < Farthest && row.GetFloat("y") is > -Farthest and < 2700, row.Fault("stands where nobody sees it").Message))));
        return proof.Faults;
    }

    /// <summary>Every level of a map has its button, from the first to the last, where players can press it.</summary>
    private static IEnumerable<string> CheckLevels()
    {
        var proof = new Proof();
        foreach ((string table, string map, string number, Func<string, int> count) in _levels)
            proof.Try(() =>
            {
                List<TableRow> rows = Assets.Table(table);
                foreach (IGrouping<string, TableRow> area in rows.Where(row => row[number] != "").GroupBy(row => row[map]))
                {
                    proof.InOrder(table, area.Select(row => (row.ToString(), row[number])), Enumerable.Range(1, count(area.Key)).Select(static level => level.ToText()));
                    foreach (TableRow row in area)
                        proof.Holds(area.Count(other => Vector2.Distance(PlaceOf(other), PlaceOf(row)) < Button) == 1, row.Fault("lies on another level").Message);
                }
                foreach (TableRow row in rows)
                    proof.Holds(row.GetFloat("x") is > 0 and < 1080 && row.GetFloat("y") is > 0 and < 2700, row.Fault("lies outside the map").Message);
            });
        return proof.Faults;
    }

    private static Vector2 PlaceOf(TableRow row) => new(row.GetFloat("x"), row.GetFloat("y"));

    private static IEnumerable<string> Read()
    {
        var proof = new Proof();
        Array.ForEach(_readers, read => proof.Try(read));
        return proof.Faults.Count > 0 ? proof.Faults :
            from place in _pictures
            from row in Assets.Table($"art/{place.Table}.tsv")
            let pictures = Array.ConvertAll(place.Names, name => string.Format(name, row[place.Column]))
            where !Array.Exists(pictures, Stage.Pictures.Exists) && pictures[0] != EventAssetBundle.BedEdge
            select row.Fault($"there is no picture '{pictures[0]}'").Message;
    }
}
