/*
 * Answers what a kind of level allows, costs and is called, and how long its ladder is, by
 * switches that keep no state and take limits from the config classes. Kinds that a switch doesn't
 * list fall to a default, such as no entry cost or 0 levels. Other methods convert between
 * LevelType and ChallengeType, and turn stage and level numbers into ChallengeFlags.
 */
namespace Tesmer;

// What the kinds of levels have, and what they ask for.
public static partial class ExtensionMethods
{
    public static bool HasStar(this LevelType type) => type == LevelType.Saga;

    public static bool HasScore(this LevelType type) => type == LevelType.Saga;

    public static bool RestartEnabled(this LevelType type) => type != LevelType.Rush;

    public static EntryType GetEntryType(this LevelType type) => type switch
    {
        LevelType.Saga => EntryType.Life,
        LevelType.Adventure => EntryType.Ticket,
        LevelType.BrainOut => EntryType.BrainOutTicket,
        _ => EntryType.None,
    };

    public static bool IsChallenge(this LevelType type) => type is LevelType.Rush or LevelType.Adventure;

    /// <summary>
    /// Depends on the order of the enum: LaneDefense and whatever has a higher number count as mini
    /// games, so a new ordinary kind needs a lower number.
    /// </summary>
    public static bool IsMiniGame(this LevelType type) => type >= LevelType.LaneDefense;

    /// <summary>
    /// The riddles' limit can be lowered by RemoteConfig, so ask again rather than keep the answer.
    /// A kind without a ladder gives 0, which even level 1 exceeds.
    /// </summary>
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

    /// <summary>
    /// Whatever isn't Adventure becomes Rush, the saga too, so ask IsChallenge first.
    /// </summary>
    public static ChallengeType ToChallengeType(this LevelType type) => type == LevelType.Adventure ? ChallengeType.Adventure : ChallengeType.Rush;

    public static LevelType ToLevelType(this ChallengeType type) => type switch
    {
        ChallengeType.Rush => LevelType.Rush,
        ChallengeType.Adventure => LevelType.Adventure,
        _ => LevelType.Saga,
    };

    public static int GetMaxLevel(this ChallengeType type) => type switch
    {
        ChallengeType.Rush => RushConfig.MaxLevel,
        ChallengeType.Adventure => AdventureConfig.MaxLevel,
        _ => 0,
    };

    /// <summary>
    /// The default is 1, not 0, so dividing a level by it can't fail.
    /// </summary>
    public static int GetLevelsPerStage(this ChallengeType type) => type switch
    {
        ChallengeType.Rush => RushConfig.LevelsPerStage,
        ChallengeType.Adventure => AdventureConfig.LevelsPerStage,
        _ => 1,
    };

    /// <summary>
    /// Stages count from 1, and numbers other than 1 and 2 give the third flag.
    /// </summary>
    public static ChallengeFlags ToChallengeClaimedStageRewardsFlag(this int stage) => stage switch
    {
        1 => ChallengeFlags.ClaimedStage1Rewards,
        2 => ChallengeFlags.ClaimedStage2Rewards,
        _ => ChallengeFlags.ClaimedStage3Rewards,
    };

    /// <param name="level">A level of the ladder, from 1.</param>
    public static ChallengeFlags ToChallengeWinLevelFlag(this int level) => ChallengeFlags.WinLevel1 + (level - 1);
}
