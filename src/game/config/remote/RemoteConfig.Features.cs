namespace Tesmer;

// What is open, and from which level.
public static partial class RemoteConfig
{
    private static readonly IntController _maxWelcomeBack = new("max_welcomeback", 5);
    private static readonly IntController _activeFB = new("Active_FB", 0);
    private static readonly IntController _activeRanking = new("Active_Ranking", 0);
    private static readonly IntController _levelUnlockRanking = new("lvl_unlock_ranking", 50);
    private static readonly IntController _levelUpdateRanking = new("level_update_ranking", 46);
    private static readonly IntController _activeSafe = new("Active_Safe", 0);
    private static readonly IntController _activeStarChest = new("Active_StarChest", 0);
    private static readonly IntController _activeMiniGame = new("Active_Mini_Game", 1);
    private static readonly IntController _playTimeMiniGame = new("Play_Time_Mini_Game", 0);
    private static readonly IntController _restTimeMiniGame = new("Rest_Time_Mini_Game", 0);
    private static readonly IntController _rushCount = new("rush_count", 1);
    private static readonly IntController _adventureCount = new("adventure_count", 1);
    private static readonly IntController _levelUnlockMembership = new("level_unlock_membership", 60);
    private static readonly IntController _valueULiveLuckyCard = new("value_ulive_luckycard", 15);
    private static readonly IntController _indexPremiumReward = new("index_premium_reward", 1);
    private static readonly BoolController _activeBrainOut = new("brainOut_active", false);
    private static readonly IntController _brainOutUnlockLevel = new("brainOut_unlock_level", 800);
    private static readonly IntController _brainOutMaxLevel = new("brainOut_max_level", 30);
    private static readonly BoolController _new570_600 = new("new_570_600", true);
    private static readonly BoolController _decreaseBGMWhenPlayTutorial = new("decrease_bgm", true);
    private static readonly IntController _activeULiveLuckyCard = new("active_ulive_luckycard", 1);
    private static readonly IntController _nextSafeWaitTime = new("Wait_Time_Safe", 0);
    private static readonly IntArrayController _trackLoseLevels = new("track_lose_levels");
    private static readonly IntArrayController _levelsClaimPremium = new("levels_claim_premium", 15, 30, 45);

    /// <summary>Gifts for returning players, at most; negative for no limit.</summary>
    public static int MaxWelcomeBack => _maxWelcomeBack.Value;

    /// <summary>Not 0: the buttons to sign in to a social network are off.</summary>
    public static int ActiveFB => _activeFB.Value;

    /// <summary>0: the page of rankings is empty.</summary>
    public static int ActiveRanking => _activeRanking.Value;

    public static int LevelUnlockRanking => _levelUnlockRanking.Value;

    /// <summary>From this level on the player's place in the rankings is kept up to date.</summary>
    public static int LevelUpdateRanking => _levelUpdateRanking.Value;

    /// <summary>The piggy bank.</summary>
    public static bool ActiveSafe => _activeSafe.Value != 0;

    public static bool ActiveStarChest => _activeStarChest.Value != 0;
    public static bool ActiveMiniGame => _activeMiniGame.Value != 0;

    /// <summary>In seconds; below 1 for the usual time.</summary>
    public static int PlayTimeMiniGame => _playTimeMiniGame.Value;

    /// <summary>In seconds; below 1 for the usual time.</summary>
    public static int RestTimeMiniGame => _restTimeMiniGame.Value;

    public static int RushCount => _rushCount.Value;
    public static int AdventureCount => _adventureCount.Value;
    public static int LevelUnlockMembership => _levelUnlockMembership.Value;
    public static int ValueULiveLuckyCard => _valueULiveLuckyCard.Value;

    /// <summary>The set of premium gifts for a player who has none yet.</summary>
    public static int IndexPremiumReward => _indexPremiumReward.Value;

    public static bool ActiveBrainOut => _activeBrainOut.Value;
    public static int BrainOutUnlockLevel => _brainOutUnlockLevel.Value;
    public static int BrainOutMaxLevel => _brainOutMaxLevel.Value;

    /// <summary>Levels 570 to 600 come from their other folder.</summary>
    public static bool New570_600 => _new570_600.Value;

    public static bool DecreaseBGMWhenPlayTutorial => _decreaseBGMWhenPlayTutorial.Value;

    /// <summary>Whether a lucky card can bring hours without losing lives. Only 1 says so.</summary>
    public static bool ActiveULiveLuckyCard => _activeULiveLuckyCard.Value == 1;

    /// <summary>Seconds until the next piggy bank.</summary>
    public static int NextSafeWaitTime => _nextSafeWaitTime.Value is var time and >= 1 ? time : Configs.NextOpenPiggySeconds;

    public static int[] LevelUnlockPremiumRewards => _levelsClaimPremium.Values;

    public static int LevelUnlockPremiumReward => _levelsClaimPremium[0];

    /// <summary>Whether losses at a level are recorded, so that we can see what is wrong with it.</summary>
    public static bool TrackLoseLevel(int level) => _trackLoseLevels.Contains(level);

    /// <summary>Runs of a challenge that a player has at a time.</summary>
    public static int GetChallengeCount(ChallengeType challengeType) => challengeType switch
    {
        ChallengeType.Rush => RushCount,
        ChallengeType.Adventure => AdventureCount,
        _ => 0,
    };
}
