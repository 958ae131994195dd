namespace Tesmer;

// What nothing in the game calls today. Whatever gets a caller moves to its kin in this room.
public static partial class ExtensionMethods
{
    // Levels

    public static bool HasSublevel(this LevelType type) => type.IsChallenge();

    public static bool IsSaga(this LevelType type) => type == LevelType.Saga;

    /// <summary>Whether beginners are told what they do wrong.</summary>
    public static bool CheckWrongAction(this LevelType type) => type == LevelType.Saga;

    public static EntryType GetEntryType(this ChallengeType type) => type == ChallengeType.Adventure ? EntryType.Ticket : EntryType.None;

    /// <summary>What tells how many levels can stand for each level of a challenge.</summary>
    public static Func<int, int> GetSublevelCountFunc(this ChallengeType type) => type switch
    {
        ChallengeType.Rush => RushConfig.GetSublevelCount,
        ChallengeType.Adventure => AdventureConfig.GetSublevelCount,
        _ => static _ => 1,
    };

    public static int GetStars(this DifficultyType difficulty) => difficulty switch
    {
        DifficultyType.Medium => 2,
        DifficultyType.Hard => 3,
        _ => 1,
    };
}
