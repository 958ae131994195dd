using Tesmer.SavedGame;

namespace Tesmer;

// When the player came, first and last.
public static partial class GamePrefs
{
    /// <summary>When the player began. Nothing is known of it before the record is there.</summary>
    public static DateTime? InstallTime
    {
        get => _gameData is { } data ? Get(data.FirstTimeOpen) : null;
        set
        {
            if (_gameData is { } data)
                Set(data.FirstTimeOpen, value);
            else
                WrittenUserData?.Set("t", value);
        }
    }

    /// <summary>When the player was last here.</summary>
    public static DateTime? LastStartTime { get => Get(Data.LastStartTime); set => Set(Data.LastStartTime, value); }

    public static DateTime? TimeShowNotificationDaily { get => Get(Data.TimeShowDailyNotification); set => Set(Data.TimeShowDailyNotification, value); }

    /// <summary>The last day that <see cref="CheckNewDay"/> saw.</summary>
    public static DateTime? DailyStartTime { get => Get(Data.DailyStartTime); set => Set(Data.DailyStartTime, value); }

    /// <summary>The version of the game with which the player began.</summary>
    public static string FirstInstallAppVersion
    {
        get
        {
            string version = ReadUserData is { } userData
                ? userData.Get<string>("q5").Split(JsonHelper.ItemSeparator)[0]
                : Data.FirstInstallAppVersion.Value;
            return version.Length > 0 ? version : Stage.Device.AppVersion;
        }
        set => Data.FirstInstallAppVersion.Value = value;
    }

    /// <summary>The version of the record with which the player began.</summary>
    public static int FirstInstallDataVersion
    {
        get => Get(Data.FirstInstallDataVersion) is var version and not 0 ? version : VersionHandler.Version;
        set => Set(Data.FirstInstallDataVersion, value);
    }

    /// <summary>
    /// Whether a day, a month or a year has ended since this was last true. Each is compared for itself, so a clock that was
    /// put back can bring a new day too.
    /// </summary>
    public static bool CheckNewDay()
    {
        DateTime now = TimeHelper.CurrentDateTime;
        // One that lies days ahead was noted by a clock that was wrong.
        if (DailyStartTime is not { } start || start > now.AddDays(2))
        {
            // An hour back, but not into yesterday: that would make today new once more.
            DailyStartTime = now.Hour > 0 ? now.AddHours(-1) : now.Date;
            return true;
        }
        if (now.Year <= start.Year && now.Month <= start.Month && now.Day <= start.Day)
            return false;
        DailyStartTime = now.Date + new TimeSpan(start.Hour, start.Minute, start.Second);
        return true;
    }
}
