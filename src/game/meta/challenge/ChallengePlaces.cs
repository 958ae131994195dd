namespace Tesmer;

/// <summary>Where levels and chests stand on the maps of the challenges, as "assets/art/map/challenge.tsv" says: pixels from the picture's upper left corner.</summary>
internal static class ChallengePlaces
{
    private static readonly Lazy<ILookup<(ChallengeType Map, ChallengePlace What), Vector2>> _places = new(static () =>
        Assets.Table("art/map/challenge.tsv", static row => (
                Map: row.GetEnum<ChallengeType>("map"),
                What: row.GetEnum<ChallengePlace>("what"),
                Place: MapPlaces.Point(row)))
            .ToLookup(static row => (row.Map, row.What), static row => row.Place));

    private enum ChallengePlace
    {
        Level,
        Chest,
        Rewards,
    }

    /// <summary>The middles of the buttons, from the first level to the last.</summary>
    public static IEnumerable<Vector2> GetLevels(ChallengeType map) => _places.Value[(map, ChallengePlace.Level)];

    /// <summary>The feet of the chests, a stage each.</summary>
    public static IEnumerable<Vector2> GetChests(ChallengeType map) => _places.Value[(map, ChallengePlace.Chest)];

    /// <summary>The points beside the chests from which bubbles grow that tell what is in them.</summary>
    public static IEnumerable<Vector2> GetRewards(ChallengeType map) => _places.Value[(map, ChallengePlace.Rewards)];
}
