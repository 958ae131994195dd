using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Reads the tables that tell what streets are made of, what stands where on maps, and what seasons wear; their pictures must be there.</summary>
internal static class PlaceCheck
{
    /// <summary>The game's own readers.</summary>
    private static readonly Action[] _readers =
    [
        () => Street.Of(Stage.Pictures.Get("map/background-meadow")),
        () => MapPlaces.GetLevels(0),
        () => _ = MapPlaces.Gate,
        () => _ = MapPlaces.Clouds,
        () => LivingThing.In("meadow"),
        () => ChallengePlaces.GetLevels(ChallengeType.Rush),
        () => Assets.Table("art/seasons.tsv").ForEach(row => row.GetEnum<SpecialEventType>("season")),
    ];

    /// <summary>The columns that name pictures, and the folder that those leave out.</summary>
    private static readonly (string Table, string Column, string Folder)[] _pictures =
    [
        ("map/places", "picture", "map/"), ("map/clouds", "picture", "map/"), ("map/living", "picture", "map/"),
        ("seasons", "wears", ""),
    ];

    public static IEnumerable<string> Run()
    {
        string[] unread = [.. _readers.Select(FaultOf).OfType<string>().Distinct()];
        return unread.Length > 0 ? unread :
            from place in _pictures
            from row in Assets.Table($"art/{place.Table}.tsv")
            let picture = place.Folder + row[place.Column]
            where !Stage.Pictures.Exists(picture)
            select row.Fault($"there is no picture '{picture}'").Message;
    }

    private static string? FaultOf(Action read)
    {
        try
        {
            read();
            return null;
        }
        catch (Exception error) when (error.GetBaseException() is FormatException fault)
        {
            return fault.Message;
        }
    }
}
