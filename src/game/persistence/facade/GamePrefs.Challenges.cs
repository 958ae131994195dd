using Tesmer.SavedGame;

namespace Tesmer;

// Ladders of levels that are climbed in one run: the rush and the adventure.
public static partial class GamePrefs
{
    public static ChallengeType CurrentChallengeType
    {
        get => (ChallengeType)Get(Data.CurrentChallengeType);
        set => Set(Data.CurrentChallengeType, (int)value);
    }

    public static int CurrentChallengePlayCount { get => Get(Data.CurrentChallengePlayCount); set => Set(Data.CurrentChallengePlayCount, value); }

    /// <summary>The level of the ladder that is played.</summary>
    public static int CurrentChallengeLevel
    {
        get => GetChallengeCurrentLevel(CurrentChallengeType);
        set => SetChallengeCurrentLevel(CurrentChallengeType, value);
    }

    public static int CurrentChallengeNextLevel
    {
        get => GetChallengeNextLevel(CurrentChallengeType);
        set => SetChallengeNextLevel(CurrentChallengeType, value);
    }

    public static bool CurrentChallengeStarted
    {
        get => ChallengeStarted(CurrentChallengeType);
        set => SetChallengeStarted(CurrentChallengeType, value);
    }

    public static DateTime? CurrentChallengeEndTime
    {
        get => GetChallengeEndTime(CurrentChallengeType);
        set => SetChallengeEndTime(CurrentChallengeType, value);
    }

    public static bool CurrentChallengeEnded => ChallengeEnded(CurrentChallengeType);

    public static DateTime? RushEndTime
    {
        get => GetChallengeEndTime(ChallengeType.Rush);
        set => SetChallengeEndTime(ChallengeType.Rush, value);
    }

    /// <summary>An old version's rush was cut off close to its end: the player has its reward coming.</summary>
    public static bool HasOldRush { get; internal set; }

    /// <summary>An old version's rush was cut off: the player has a new one coming.</summary>
    public static bool HasFreeRush { get; internal set; }

    /// <summary>The variants that the levels of the run play; none before the first run.</summary>
    public static int[] GetChallengeSublevels(ChallengeType type) => Get(GetChallengeSaveData(type).Sublevels);

    public static void SetChallengeSublevels(ChallengeType type, int[] sublevels) => Set(GetChallengeSaveData(type).Sublevels, sublevels);

    public static int GetChallengeSublevel(ChallengeType type, int level) =>
        GetChallengeSublevels(type) is { Length: > 0 } sublevels ? Math.Max(sublevels.ForceGet(level - 1), 1) : 1;

    public static int GetChallengeCurrentLevel(ChallengeType type) => Get(GetChallengeSaveData(type).CurrentLevel);

    public static void SetChallengeCurrentLevel(ChallengeType type, int level) => Set(GetChallengeSaveData(type).CurrentLevel, level);

    public static int GetChallengeNextLevel(ChallengeType type) => Get(GetChallengeSaveData(type).NextLevel);

    public static void SetChallengeNextLevel(ChallengeType type, int level) => Set(GetChallengeSaveData(type).NextLevel, level);

    public static DateTime? GetChallengeEndTime(ChallengeType type) => Get(GetChallengeSaveData(type).EndTime);

    public static void SetChallengeEndTime(ChallengeType type, DateTime? endTime) => Set(GetChallengeSaveData(type).EndTime, endTime);

    /// <summary>A ladder that was never begun has ended too.</summary>
    public static bool ChallengeEnded(ChallengeType type) => TimeHelper.IsNullOrLessThanCurrentTime(GetChallengeEndTime(type));

    /// <summary>How often the ladder was climbed to its top.</summary>
    public static int GetChallengeWinCount(ChallengeType type) => Get(GetChallengeSaveData(type).WinCount);

    public static void SetChallengeWinCount(ChallengeType type, int count) => Set(GetChallengeSaveData(type).WinCount, count);

    public static void IncreaseChallengeWinCount(ChallengeType type) => SetChallengeWinCount(type, GetChallengeWinCount(type) + 1);

    public static bool ChallengeStarted(ChallengeType type) => IsOn(type, ChallengeFlags.Started);

    public static void SetChallengeStarted(ChallengeType type, bool started) => SetOn(type, ChallengeFlags.Started, started);

    public static bool ClaimedChallengeReward(ChallengeType type, int stage) => IsOn(type, stage.ToChallengeClaimedStageRewardsFlag());

    public static void SetClaimedChallengeReward(ChallengeType type, int stage, bool isClaimed) =>
        SetOn(type, stage.ToChallengeClaimedStageRewardsFlag(), isClaimed);

    /// <summary>Whether a level of the run has a gift of the season.</summary>
    public static bool HasChallengeRewardLevel(ChallengeType type) => !SpecialEventManager.EventEnded && IsOn(type, ChallengeFlags.HasRewardLevel);

    public static void SetChallengeHasRewardLevel(ChallengeType type, bool hasRewardLevel) => SetOn(type, ChallengeFlags.HasRewardLevel, hasRewardLevel);

    public static bool IsWonLevel(ChallengeType type, int level) => IsOn(type, level.ToChallengeWinLevelFlag());

    public static void SetWinLevel(ChallengeType type, int level, bool isWin) => SetOn(type, level.ToChallengeWinLevelFlag(), isWin);

    public static void ClearChallengeFlags(ChallengeType type) => Set(GetChallengeSaveData(type).Flags, 0);

    /// <summary>The ladder in the record of this machine.</summary>
    public static ChallengeSaveData GetChallengeSaveData(ChallengeType type) =>
        type == ChallengeType.Adventure ? Data.AdventureSaveData : Data.RushSaveData;

    /// <summary>Begins a new run, with levels by chance from those that the player knows.</summary>
    public static void StartChallenge(ChallengeType type)
    {
        GetChallengeSaveData(type).Leave();
        int[] old = GetChallengeSublevels(type);
        (int seconds, int[] sublevels) = type == ChallengeType.Adventure
            ? (AdventureConfig.TotalSeconds, AdventureConfig.GetRandomSublevels(old, MaxLevel))
            : (RushConfig.TotalSeconds, RushConfig.GetRandomSublevels(old, MaxLevel));
        SetChallengeSublevels(type, sublevels);
        SetChallengeCurrentLevel(type, 1);
        SetChallengeNextLevel(type, 1);
        SetChallengeEndTime(type, TimeHelper.GetNextDateTime(seconds));
        ClearChallengeFlags(type);
    }

    /// <summary>
    /// Whether a run up the other ladder still lasts: the present one began only because a clock was ahead. The other ends sooner, so it comes first,
    /// unless something was won in the present one alone.
    /// </summary>
    internal static bool HasChallengeToReturn => !ChallengeEnded(OtherChallengeType) && GetChallengeNextLevel(OtherChallengeType) is var level
        && level <= OtherChallengeType.GetMaxLevel() && (level > 1 || CurrentChallengeNextLevel == 1)
        && (CurrentChallengeEnded || GetChallengeEndTime(OtherChallengeType) < CurrentChallengeEndTime);

    private static ChallengeType OtherChallengeType => CurrentChallengeType == ChallengeType.Rush ? ChallengeType.Adventure : ChallengeType.Rush;

    /// <summary>Goes back to the other ladder's run, if that goes on.</summary>
    /// <returns>Whether it does.</returns>
    internal static bool ReturnToChallenge()
    {
        if (!HasChallengeToReturn)
            return false;
        (CurrentChallengeType, CurrentChallengePlayCount) = (OtherChallengeType, 1);
        return true;
    }

    private static bool IsOn(ChallengeType type, ChallengeFlags flag) => GetBit(GetChallengeSaveData(type).Flags, (int)flag);

    private static void SetOn(ChallengeType type, ChallengeFlags flag, bool isOn) => SetBit(GetChallengeSaveData(type).Flags, (int)flag, isOn);
}
