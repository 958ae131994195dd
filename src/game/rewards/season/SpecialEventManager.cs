namespace Tesmer;

/// <summary>The season that the game celebrates, at most one at a time.</summary>
public static class SpecialEventManager
{
    private static readonly (SpecialEventType Season, Func<DateTime?> End)[] _endTimes =
    [
        (SpecialEventType.Halloween, static () => GamePrefs.HalloweenEndTime),
        (SpecialEventType.Thanksgiving, static () => GamePrefs.ThanksgivingEndTime),
        (SpecialEventType.Xmas, static () => GamePrefs.XmasEndTime),
    ];

    private static bool _isEventUnlocked;
    private static bool _isSeasonPassEnabled;

    static SpecialEventManager() => Stage.Closed += () =>
        (CurrentEventType, _isEventUnlocked, _isSeasonPassEnabled) = (SpecialEventType.None, false, false);

    /// <summary>It stays until the program ends, even when the season is over.</summary>
    public static SpecialEventType CurrentEventType { get; private set; }

    /// <summary>When the season ends, as the player's record has it.</summary>
    public static DateTime? EventEndTime => GamePrefs.EventEndTime;

    /// <summary>The season that runs, or the last one: its gifts may still be waiting.</summary>
    public static SpecialEventType LastEventType =>
        CurrentEventType != SpecialEventType.None ? CurrentEventType : _endTimes.MaxBy(static season => TimeHelper.IsNowOver(season.End()) ? season.End() : null).Season;

    /// <summary>The greeting of that season. Both autumn seasons have the same.</summary>
    public static TextID EventTitle => LastEventType == SpecialEventType.Xmas ? TextID.Text_Halloween_Season : TextID.Text_happy_halloween;

    public static bool EventEnded => CurrentEventType == SpecialEventType.None || TimeHelper.IsNowOver(EventEndTime);

    /// <summary>Whether the player is far enough to take part. Nobody is sent back.</summary>
    public static bool EventUnlocked => _isEventUnlocked |= GamePrefs.MaxLevel >= RemoteConfig.LevelUnlockEvent;

    public static bool DuringEvent => EventUnlocked && !EventEnded;

    /// <summary>Who has earned points keeps the pass, even when it is switched off.</summary>
    public static bool SeasonPassEnabled => _isSeasonPassEnabled |= RemoteConfig.SeasonPassEnabled || GamePrefs.SeasonPoints > 0;

    /// <summary>Whether every offer, not only the shop, brings the season's currency. No season does that now.</summary>
    public static bool HasBonusInShop => false;

    public static bool DuringSeasonPass => DuringEvent && SeasonPassEnabled && Configs.HasSeasonPass;

    /// <summary>Points count double for who has the golden pass, and for everybody in the last three days.</summary>
    public static bool DoubleSeasonPoints => GamePrefs.BoughtSeasonGold || EventEndTime is { } end && TimeHelper.IsNowOver(end.AddDays(-3));

    /// <summary>The season points that a win brings; the caller doubles them.</summary>
    /// <returns>Whether there are any.</returns>
    public static bool GetWinPoints(LevelType levelType, int level, out int points, out bool isDouble)
    {
        points = CountWinPoints(levelType, level, hasBonus: true);
        isDouble = points > 0 && DoubleSeasonPoints;
        return points > 0;
    }

    /// <summary>The same, doubled already.</summary>
    /// <param name="hasBonus">With what the first try of a hard level brings on top.</param>
    public static int GetWinPoints(LevelType levelType, int level, bool hasBonus) =>
        CountWinPoints(levelType, level, hasBonus) * (DoubleSeasonPoints ? 2 : 1);

    /// <summary>Takes the season from the service, once the player's record is loaded.</summary>
    public static void Init()
    {
        CurrentEventType = RemoteConfig.CurrentEventType;
        switch (CurrentEventType)
        {
            case SpecialEventType.Halloween:
                GamePrefs.HalloweenEndTime = RemoteConfig.HalloweenEndTime;
                break;
            case SpecialEventType.Thanksgiving:
                GamePrefs.ThanksgivingEndTime = RemoteConfig.ThanksgivingEndTime;
                break;
            case SpecialEventType.Xmas:
                GamePrefs.XmasEndTime = RemoteConfig.XmasEndTime;
                break;
        }
    }

    /// <summary>The same, and fetches the season's pictures, if the service has others than the game.</summary>
    /// <param name="callback">Hears whether they are there; at once when there is nothing to fetch.</param>
    /// <param name="timeout">In seconds; less than 0 for the usual time.</param>
    public static void LoadAssetBundle(Callback<bool>? callback, float timeout)
    {
        Init();
        switch (CurrentEventType)
        {
            case SpecialEventType.Halloween:
                HalloweenAssetBundle.Load(callback, timeout);
                break;
            case SpecialEventType.Thanksgiving:
                ThanksgivingAssetBundle.Load(callback, timeout);
                break;
            case SpecialEventType.Xmas:
                XmasAssetBundle.Load(callback, timeout);
                break;
            default:
                callback?.Invoke(true);
                break;
        }
    }

    private static int CountWinPoints(LevelType levelType, int level, bool hasBonus) => !DuringSeasonPass ? 0 : levelType switch
    {
        LevelType.Saga when level != GamePrefs.MaxLevel => 0,
        LevelType.Saga => hasBonus && GamePrefs.MaxLevelLoseCount == 0 && LevelConfig.IsHardLevel(level) ? 3 : 1,
        LevelType.Rush => GamePrefs.IsWonLevel(ChallengeType.Rush, level) ? 0 : 1,
        LevelType.Adventure => 1,
        LevelType.BrainOut => 2,
        _ => 0,
    };
}
