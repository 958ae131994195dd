namespace Tesmer;

// What the kinds of levels have, and what they ask for.
public static partial class ExtensionMethods
{
    public static bool HasStar(this LevelType type) => type == LevelType.Saga;

    public static bool HasScore(this LevelType type) => type == LevelType.Saga;

    public static bool HasSublevel(this LevelType type) => type.IsChallenge();

    public static bool RestartEnabled(this LevelType type) => type != LevelType.Rush;

    public static EntryType GetEntryType(this LevelType type) => type switch
    {
        LevelType.Saga => EntryType.Life,
        LevelType.Adventure => EntryType.Ticket,
        LevelType.BrainOut => EntryType.BrainOutTicket,
        _ => EntryType.None,
    };

    public static bool IsSaga(this LevelType type) => type == LevelType.Saga;

    public static bool IsChallenge(this LevelType type) => type is LevelType.Rush or LevelType.Adventure;

    public static bool IsMiniGame(this LevelType type) => type >= LevelType.LaneDefense;

    /// <summary>Whether beginners are told what they do wrong.</summary>
    public static bool CheckWrongAction(this LevelType type) => type == LevelType.Saga;

    public static int GetMaxLevel(this LevelType type) => type switch
    {
        LevelType.Saga => Configs.MAX_LEVEL,
        LevelType.Rush => RushConfig.MaxLevel,
        LevelType.Adventure => AdventureConfig.MaxLevel,
        LevelType.BrainOut => BrainOutConfig.Instance.MaxLevel,
        _ => 0,
    };

    public static string GetLogEventName(this LevelType type) => type switch
    {
        LevelType.Rush => RushConfig.LogEventName,
        LevelType.Adventure => AdventureConfig.LogEventName,
        LevelType.BrainOut => BrainOutConfig.LogEventName,
        _ => type.ToString(),
    };

    public static ChallengeType ToChallengeType(this LevelType type) => type == LevelType.Adventure ? ChallengeType.Adventure : ChallengeType.Rush;

    public static LevelType ToLevelType(this ChallengeType type) => type switch
    {
        ChallengeType.Rush => LevelType.Rush,
        ChallengeType.Adventure => LevelType.Adventure,
        _ => LevelType.Saga,
    };

    public static EntryType GetEntryType(this ChallengeType type) => type == ChallengeType.Adventure ? EntryType.Ticket : EntryType.None;

    public static int GetMaxLevel(this ChallengeType type) => type switch
    {
        ChallengeType.Rush => RushConfig.MaxLevel,
        ChallengeType.Adventure => AdventureConfig.MaxLevel,
        _ => 0,
    };

    public static int GetLevelsPerStage(this ChallengeType type) => type switch
    {
        ChallengeType.Rush => RushConfig.LevelsPerStage,
        ChallengeType.Adventure => AdventureConfig.LevelsPerStage,
        _ => 1,
    };

    /// <summary>What tells how many levels can stand for each level of a challenge.</summary>
    public static Func<int, int> GetSublevelCountFunc(this ChallengeType type) => type switch
    {
        ChallengeType.Rush => RushConfig.GetSublevelCount,
        ChallengeType.Adventure => AdventureConfig.GetSublevelCount,
        _ => static _ => 1,
    };

    public static ChallengeFlags ToChallengeClaimedStageRewardsFlag(this int stage) => stage switch
    {
        1 => ChallengeFlags.ClaimedStage1Rewards,
        2 => ChallengeFlags.ClaimedStage2Rewards,
        _ => ChallengeFlags.ClaimedStage3Rewards,
    };

    /// <param name="level">A level of the ladder, from 1.</param>
    public static ChallengeFlags ToChallengeWinLevelFlag(this int level) => ChallengeFlags.WinLevel1 + (level - 1);

    public static int GetStars(this DifficultyType difficulty) => difficulty switch
    {
        DifficultyType.Medium => 2,
        DifficultyType.Hard => 3,
        _ => 1,
    };
}
