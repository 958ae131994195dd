namespace Tesmer;

// When gifts come, and what they ask for.
public sealed partial class Configs
{
    // Chests

    public const int FreeChestSeconds = 23 * 60 * 60;
    public const int NextStarChestSeconds = 24 * 60 * 60;

    /// <summary>Stars for one chest.</summary>
    public const int CHEST_STAR_REQUIRES = 20;

    /// <summary>So many chests of stars can wait to be opened.</summary>
    public const int MaxActiveStarChest = 2;

    // Days

    /// <summary>Days of a membership, each with a gift.</summary>
    public const int AmountDayReceiveMonthly = 30;

    public const int NumberItemDailyReward = 7;

    /// <summary>Daily gifts begin so many days after the first start.</summary>
    public const int DayFromStartToUnlockDaily = 1;

    /// <summary>Days away after which a player is welcomed back, and reminded to come.</summary>
    public static readonly int[] dayComeback = [3, 5, 7, 14];

    // Progress

    /// <summary>The gift at the gate of each new area.</summary>
    public const int CoinRewardUnlockZone = 5;

    /// <summary>Every so many levels there is a gift.</summary>
    public const int LevelHasWelcomeReward = 1000;

    /// <summary>So many losses at the newest level bring a gift of comfort.</summary>
    public const int CountLoseHardLevelToSendReward = 2;

    public const int MAX_LEVEL_SHOW_REWARD_ADS = 8;
    public const int REWARD_LOGIN_FACEBOOK = 2;
    public const int MinCharacterGiftCode = 4;
    public const int MaxCharacterUserName = 16;

    // Films and the mini-game

    public const int TimeRefreshVideo = 3 * 60 * 60;

    private const int _timePlayMiniGame = 6 * 60 * 60;
    private const int _timeRestPlayMiniGame = 1;

    /// <summary>Seconds in which the mini-game is open.</summary>
    public static int TimePlayMiniGame => RemoteConfig.PlayTimeMiniGame is var time and >= 1 ? time : _timePlayMiniGame;

    /// <summary>Seconds in which it then rests.</summary>
    public static int TimeRestPlayMiniGame => RemoteConfig.RestTimeMiniGame is var time and >= 1 ? time : _timeRestPlayMiniGame;

    // Reminders

    public const int AmountDayScheduleNotification = 60;

    public const string NOTIFICATION_COLOR = "#3F98F1";

    // Seconds after the program was left
    public const int TimePushNotificationFistDay = 8 * 60 * 60;
    public const int TimePushNotificationQuitted = 6 * 60 * 60;
    public const int TimePushNotificationMaxLevelQuitted = 2 * 60 * 60;
    public const double MILESTONE_6_HOURS = 6 * 60 * 60;

    /// <summary>The end of an old season, whose pictures came with it.</summary>
    public static readonly DateTime XmasEventEndTime = new(2020, 1, 4, 23, 59, 59);
}
