using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>
/// The run up a challenge's ladder that is open now: how far the player has come, and what its stages bring. Rallies and adventures take
/// turns, a day each. The main menu carries one of these, which watches the clock.
/// </summary>
public sealed class RushManager : Component
{
    /// <summary>Adventures have as many as rallies.</summary>
    public const int StageCount = RushConfig.MaxLevel / RushConfig.LevelsPerStage;

    private bool _wasEnded;

    public static ChallengeType ChallengeType => GamePrefs.CurrentChallengeType;

    public static int MaxLevel => ChallengeType.GetMaxLevel();

    public static int LevelPerZone => ChallengeType.GetLevelsPerStage();

    /// <summary>Where the player's picture stands on the map. Beyond the last level when the ladder is climbed.</summary>
    public static int CurrentLevel { get => Math.Min(GamePrefs.CurrentChallengeLevel, MaxLevel + 1); set => GamePrefs.CurrentChallengeLevel = value; }

    /// <summary>Where it has to go: on after a win, back to the stage's first level after a lost rally level.</summary>
    public static int NextLevel { get => GamePrefs.CurrentChallengeNextLevel; set => GamePrefs.CurrentChallengeNextLevel = value; }

    /// <summary>The picture has yet to be moved.</summary>
    public static bool HasChangeLevel => CurrentLevel >= 1 && CurrentLevel != NextLevel;

    /// <summary>The first level of the player's stage.</summary>
    public static int StartLevel => GetZoneIndex(CurrentLevel) * LevelPerZone + 1;

    public static int EndLevel => StartLevel + LevelPerZone - 1;

    /// <summary>The player's stage, from 1.</summary>
    public static int CurrentZone => GetZoneIndex(CurrentLevel) + 1;

    /// <summary>The player is on the last level of a stage.</summary>
    public static bool IsWinStage => CurrentLevel == EndLevel;

    public static DateTime? EndTime => GamePrefs.CurrentChallengeEndTime;

    /// <summary>The whole ladder is climbed.</summary>
    public static bool IsWinRush => NextLevel > MaxLevel;

    /// <summary>Nothing can be played until the next run.</summary>
    public static bool IsRushEnded => IsWinRush || GamePrefs.CurrentChallengeEnded;

    public static bool IsRushUnlocked => GamePrefs.RushUnlocked || GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockRush;

    /// <summary>The gifts of a stage wait to be taken.</summary>
    public static bool HasReward => Stages.Any(HasFreeReward);

    /// <summary>There is something to play or to take.</summary>
    public static bool CanVisit => !IsRushEnded || HasReward;

    /// <summary>It is time for the next run, or again for the one before.</summary>
    public static bool IsNextDue => GamePrefs.RushUnlocked
        && (TimeHelper.IsNullOrLessThanCurrentTime(EndTime?.AddSeconds(RushConfig.RestTime)) || GamePrefs.HasChallengeToReturn);

    private static IEnumerable<int> Stages => Enumerable.Range(0, StageCount);

    /// <summary>The stage of a level, from 0. What lies beyond the last level belongs to the last stage.</summary>
    public static int GetZoneIndex(int level) => Math.Clamp((level - 1) / LevelPerZone, 0, StageCount - 1);

    /// <summary>Whether a stage is won.</summary>
    public static bool CanClaimReward(int indexZone) => LevelPerZone * (indexZone + 1) < Math.Max(NextLevel, CurrentLevel);

    public static bool IsFreeRewardClaimed(int indexZone) => GamePrefs.ClaimedChallengeReward(ChallengeType, indexZone + 1);

    public static bool HasFreeReward(int indexZone) => CanClaimReward(indexZone) && !IsFreeRewardClaimed(indexZone);

    /// <summary>What a stage brings; in a season more than usual.</summary>
    public static List<ItemData> GetFreeReward(int indexZone)
    {
        List<ItemData> items = [.. Configs.GetRewardChallengeDatas(ChallengeType)[2 * indexZone]];
        int points = Configs.GetExtraEventReward(indexZone, ChallengeType);
        if (points > 0)
            items.Insert(0, new ItemData(ItemType.EventItem, SpecialEventManager.DoubleSeasonPoints ? 2 * points : points));
        return items;
    }

    /// <summary>The picture of a stage's chest.</summary>
    public static string GetChest(int indexZone) => $"meta/chest-{ChallengeType.ToString().ToLowerInvariant()}-{(indexZone + 1).ToText()}";

    /// <summary>Gives the player what a stage has brought. It is written down in the moment in which it is given: never twice, and never lost.</summary>
    /// <param name="callback">Called when the player has taken it; at once when there is nothing to take.</param>
    public static void ClaimFreeReward(int indexZone, Callback callback) => AdsManager.ShowInterstitial(result =>
    {
        if (result == InterstitialResult.Closed)
            AnalyticsManager.LogShowInterstitial(InterstitialFromType.ClaimChallengeRewards);
        if (TakeReward(indexZone) is { Count: > 0 } items)
            PanelHelper.OpenChest(items, GetChest(indexZone), callback);
        else
            callback();
    });

    /// <summary>Begins the next run, or goes back to the one before. What was won in the last one and never taken comes first.</summary>
    /// <param name="callback">Called when the player has taken it.</param>
    public static void StartRush(Callback callback)
    {
        var left = new List<ItemData>();
        foreach (int stage in Stages)
            Configs.MergeReward(TakeReward(stage), left);
        if (!GamePrefs.ReturnToChallenge())
            GamePrefs.StartChallenge(NextChallengeType());
        GameDataManager.SaveSoon();
        Messenger.Broadcast(EventID.NewRewardRushAppear);
        if (left.Count > 0)
            PanelHelper.ShowReward(left, callback);
        else
            callback();
    }

    protected override void OnEnable() => _wasEnded = IsRushEnded;

    protected override void OnFrame()
    {
        if (!GamePrefs.RushUnlocked)
            return;
        // Whatever moves or leads elsewhere now still belongs to the old run, and so does a stage that is being celebrated.
        if (IsNextDue && !Stage.Pointers.Locked && !TransitionManager.Instance.IsChanging
            && PanelHelper.GetPopup<IRewardRush>(autoSpawn: false) is not { IsOpened: true })
            StartRush(Statics.DefaultCallback);
        if (IsRushEnded == _wasEnded)
            return;
        _wasEnded = !_wasEnded;
        if (_wasEnded)
            Messenger.Broadcast(EventID.RewardRushEnd);
    }

    /// <summary>Notes that the gifts of a stage are taken.</summary>
    /// <returns>Nothing when the stage isn't won, or they were taken before.</returns>
    private static List<ItemData> TakeReward(int indexZone)
    {
        if (!HasFreeReward(indexZone))
            return [];
        List<ItemData> items = GetFreeReward(indexZone);
        GamePrefs.SetClaimedChallengeReward(ChallengeType, indexZone + 1, true);
        AnalyticsManager.LogGetItems(
            items, ChallengeType == ChallengeType.Adventure ? GetFromType.AdventureStageRewards : GetFromType.RushStageRewards, indexZone + 1);
        return items;
    }

    /// <summary>Each challenge comes as often in a row as the settings say. One that isn't known yet is left out.</summary>
    private static ChallengeType NextChallengeType()
    {
        ChallengeType type = ChallengeType;
        ChallengeType next = type;
        if (GamePrefs.CurrentChallengePlayCount >= RemoteConfig.GetChallengeCount(type))
        {
            ChallengeType other = type == ChallengeType.Rush ? ChallengeType.Adventure : ChallengeType.Rush;
            GamePrefs.AdventureUnlocked |= GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockAdventure;
            if (RemoteConfig.GetChallengeCount(other) >= 1 && (other == ChallengeType.Rush || GamePrefs.AdventureUnlocked))
                next = other;
        }
        // Nobody begins their first adventure without a ticket.
        GamePrefs.AdventureUnlocked |= next == ChallengeType.Adventure;
        GamePrefs.CurrentChallengePlayCount = next == type ? GamePrefs.CurrentChallengePlayCount + 1 : 1;
        return GamePrefs.CurrentChallengeType = next;
    }
}
