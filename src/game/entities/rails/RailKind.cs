/*
 * Holds the values in which trains and trams differ, as one shared record for each, so that Train
 * and Carriage can run both with the same code and ask Get for no more than a type.
 */
namespace Tesmer;

/// <summary>What tells trains from trams.</summary>
/// <param name="MoveSpeed">In units of the world a second.</param>
/// <param name="HasFunnel">It smokes.</param>
public sealed record RailKind(
    EntityType Type, int Score, float MoveSpeed, bool HasFunnel, TrackPicture Rails, TrackPicture Highlights)
{
    private static readonly RailKind _train = Create(EntityType.Train, Configs.TrainScore, MainGameConfig.TrainSpeed, hasFunnel: true, "train", "rail");

    private static readonly RailKind _tram = Create(EntityType.Tram, Configs.TramScore, MainGameConfig.TramSpeed, hasFunnel: false, "tram", "track");

    public TripleSprite Heads => Type == EntityType.Tram ? EntityFactory.Instance.TramHeads : EntityFactory.Instance.TrainHeads;

    public TripleSprite Carriages => Type == EntityType.Tram ? EntityFactory.Instance.TramCarriages : EntityFactory.Instance.TrainCarriages;

    /// <summary>
    /// Whatever isn't a tram gets the record for trains; no type is rejected.
    /// </summary>
    public static RailKind Get(EntityType type) => type == EntityType.Tram ? _tram : _train;

    /// <summary>
    /// Builds picture names from two words: "tram" and "track" give "vehicles/tram-track-straight".
    /// Without start and end pictures, TrackPicture lays the straight one at both ends.
    /// </summary>
    private static RailKind Create(EntityType type, int score, float speed, bool hasFunnel, string name, string rail) => new(
        type, score, speed, hasFunnel,
        new TrackPicture($"vehicles/{name}-{rail}-straight", $"vehicles/{name}-{rail}-corner"),
        new TrackPicture($"vehicles/{name}-{rail}-straight-bright", $"vehicles/{name}-{rail}-corner-bright"));
}
