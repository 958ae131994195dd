/*
 * Plans reminders with the notification service in two ways, under numbers that start from
 * NotificationType. InitNotification hooks leaving and returning, opens the channels and, if they
 * open, plans the coming weeks, at most once per calendar day by the date kept in LocalPrefs. Each
 * pause or quit runs OnLeave, which plans a few reminders counted in seconds from that moment.
 * OnLeave and OnReturn pass the new-player flag between LocalPrefs and _isNewUser. All planning
 * ends in the last Plan overload, which adds channel, icons and colour.
 */
using static Tesmer.NotificationType;

namespace Tesmer;

/// <summary>
/// Calls players back to the game: some reminders for the weeks to come are planned anew each day, a few for the next hours whenever the
/// player leaves.
/// </summary>
public static class NotificationConsole
{
    /// <summary>At what hour of the day they come.</summary>
    private const int DailyHour = 12, ComebackHour = 10, FullLiveHour = 20, ChallengeHour = 6;

    /// <summary>Parts of a text that has one for each reminder.</summary>
    private const char Separator = '|';

    /// <summary>Days after tomorrow.</summary>
    private static readonly int[] _challengeDays = [2, 4, 6, 8];

    /// <summary>The daily ones come less and less often: numbers from the type's on, and days after tomorrow.</summary>
    private static readonly (int Number, int[] Days)[] _dailyRuns =
        [(0, [0, 1, 2]), (3, [3, 6, 9, 12, 15]), (13, [18, 23, 28, 33, 38, 43, 48, 53, 58, 63])];

    private const string Channel = "game_channel0";

    private const string SmallIcon = "icon_0", LivesIcon = "icon_live", ChestIcon = "icon_chest";

    /// <summary>All reminders belong to the first one so far.</summary>
    private static readonly ReminderChannel[] _channels =
    [
        new(Channel, "Default Game Channel", "Generic notifications"),
        new("news_channel2", "News Channel", "News feed notifications"),
        new("reminder_channel1", "Reminder Channel", "Reminder notifications"),
    ];

    private static bool _isOpen;
    private static bool _isNewUser;

    /// <summary>
    /// Static fields outlive a stage, so both go back to false; OnLeave then plans nothing until
    /// the channels have been opened anew.
    /// </summary>
    static NotificationConsole() => Stage.Closed += static () => (_isOpen, _isNewUser) = (false, false);

    private static INotifications Service => Stage.Services.Notifications;

    /// <summary>Begins to plan, when the player's record is there.</summary>
    public static void InitNotification()
    {
        Manager.onApplicationPause += OnLeave;
        Manager.onApplicationQuit += OnLeave;
        Manager.onApplicationResume += OnReturn;
        _isOpen = Service.Open(_channels);
        if (_isOpen)
            PlanWeeks();
    }

    private static void PlanWeeks()
    {
        DateTime today = TimeHelper.CurrentDateTime.Date, tomorrow = today.AddDays(1);
        if (LocalPrefs.InDayFirstOpen == today)
            return;
        // A date from another day means an older plan may still be waiting, so it is cleared
        // before the new one is made.
        if (LocalPrefs.InDayFirstOpen != null)
            Service.CancelAll();
        LocalPrefs.InDayFirstOpen = today;

        if (GamePrefs.LifeUnlocked)
            Plan((int)FullLive, TextID.Title_Notif_Fulllife, TextID.Message_Notif_Fulllife, tomorrow.AddHours(FullLiveHour));
        // Counted from today, unlike the others: a 1 in dayComeback means tomorrow at 10. Numbers
        // run from 10 up, so more than ten entries would run into those of RushReady at 20.
        PlanSeries(ComebackReward, TextID.title_notification_comebackreward, TextID.message_notification_comebackreward, today.AddHours(ComebackHour), Configs.dayComeback, ChestIcon);
        if (GamePrefs.RushEndTime != null)
            PlanSeries(RushReady, TextID.Title_Notif_Rushready, TextID.Message_Notif_Rushready, tomorrow.AddHours(ChallengeHour), _challengeDays);
        PlanDaily(tomorrow.AddHours(DailyHour));
    }

    private static void PlanDaily(DateTime first)
    {
        string[] titles = TextManager.GetText(TextID.Title_Notif_Daily).Split(Separator);
        string[] messages = TextManager.GetText(TextID.Message_Notif_Daily).Split(Separator);
        // Planned on a Monday, numbers 100 to 102 come on Tuesday, Wednesday and Thursday at noon,
        // 103 to 107 every third day from Friday, and 113 to 122 every fifth day, the last 63 days
        // after that Tuesday.
        foreach ((int number, int[] days) in _dailyRuns)
            for (int i = 0; i < days.Length; i++)
            {
                // One index serves both lists, so a title keeps its own message; the shorter list
                // sets the bound.
                int words = Stage.Random.Range(0, Math.Min(titles.Length, messages.Length));
                Plan((int)Daily + number + i, titles[words], messages[words], first.AddDays(days[i]));
            }
    }

    private static void OnLeave()
    {
        if (!_isOpen)
            return;
        DateTime now = TimeHelper.CurrentDateTime;
        if (GamePrefs.MaxLevel < Configs.MAX_LEVEL)
        {
            Plan((int)FiveMinutesQuitted, TextID.title_notification_quitgame, TextID.message_notification_quitgame, now.AddSeconds(Configs.TimePushNotificationQuitted));
            Plan(
                (int)MaxLevelQuitted, TextManager.GetText(TextID.title_notification_maxlevel), TextManager.GetTextWithFormat(TextID.message_notification_maxlevel, GamePrefs.MaxLevel),
                now.AddSeconds(Configs.TimePushNotificationMaxLevelQuitted));
        }
        else
        {
            // Either may still be waiting from a leave before the player reached the top level.
            Service.Cancel((int)FiveMinutesQuitted);
            Service.Cancel((int)MaxLevelQuitted);
        }
        // The stored flag goes off on leaving and _isNewUser remembers it. A resume puts it back,
        // so the next leave plans FirstDay again; if the game ends while away, the flag stays off.
        if (!LocalPrefs.NewUser)
            return;
        (_isNewUser, LocalPrefs.NewUser) = (true, false);
        Plan((int)FirstDay, TextID.title_notification_firstday, TextID.message_notification_firstday, now.AddSeconds(Configs.TimePushNotificationFistDay));
    }

    /// <summary>New players who only looked away are still new.</summary>
    private static void OnReturn()
    {
        LocalPrefs.NewUser |= _isNewUser;
        _isNewUser = false;
    }

    private static void PlanSeries(NotificationType type, TextID title, TextID text, DateTime first, int[] days, string icon = LivesIcon)
    {
        for (int i = 0; i < days.Length; i++)
            Plan((int)type + i, TextManager.GetText(title), TextManager.GetText(text), first.AddDays(days[i]), icon);
    }

    private static void Plan(int number, TextID title, TextID text, DateTime when) =>
        Plan(number, TextManager.GetText(title), TextManager.GetText(text), when);

    private static void Plan(int number, string title, string text, DateTime when, string icon = LivesIcon) => Service.Plan(new Reminder(number, when, title, text)
    {
        Channel = Channel, SmallIcon = SmallIcon, LargeIcon = icon, Color = Configs.NOTIFICATION_COLOR,
    });
}
