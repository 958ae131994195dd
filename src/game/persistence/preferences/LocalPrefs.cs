using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>What belongs to this machine and never travels with the player: the game's names for the stage's preferences.</summary>
public static class LocalPrefs
{
    /// <summary>Older versions stopped counting the seconds of play here.</summary>
    private const long SecondsFull = int.MaxValue;

    /// <summary>The first level was passed on this machine, by whomever.</summary>
    public static bool PassedLevel1 { get => GetBool("b"); set => SetBool("b", value); }

    /// <summary>The player began on this machine, and took no progress over from another one.</summary>
    public static bool NewUser { get => GetBool("f"); set => SetBool("f", value); }

    /// <summary>A video that can't be shown pays its reward all the same.</summary>
    public static bool SkipVideo { get => GetBool("b5"); set => SetBool("b5", value); }

    /// <summary>The shop shows its own prices, not those that the store wrote for the player's country.</summary>
    public static bool SkipLocalizedPrice { get => GetBool("b6"); set => SetBool("b6", value); }

    /// <summary>The day on which reminders were last planned.</summary>
    public static DateTime? InDayFirstOpen { get => GetString("b4").ToDateTime2(); set => SetString("b4", value?.ToString2() ?? ""); }

    /// <summary>The last free gift code that was announced.</summary>
    public static string FreeGiftCode { get => GetString("_d"); set => SetString("_d", value); }

    /// <summary>The free gift code is news.</summary>
    public static bool ActiveBannerGiftCode { get => GetBool("_e1"); set => SetBool("_e1", value); }

    /// <summary>Those of older versions, which kept them apart from the record.</summary>
    public static string ClaimedGiftCodes => GetString("claimed gift codes");

    public static long StartTimestamp { get => GetLong("_e2", -1); set => SetLong("_e2", value); }

    /// <summary>How long the session has lasted since the player last came back, in seconds.</summary>
    public static long EndTimestamp { get => GetLong("_e3", -1); set => SetLong("_e3", value); }

    /// <summary>When the weekend's offers last began anew.</summary>
    public static string DayTimeResetWeekend { get => GetString("_e4"); set => SetString("_e4", value); }

    /// <summary>Seconds of play since the game was installed.</summary>
    public static long TimeFromInstall
    {
        get => GetLong("_e7") is var seconds && seconds < SecondsFull ? seconds : TimeHelper.DaysFromFirstOpen * 3600L;
        set => SetLong("_e7", value);
    }

    /// <summary>The row of the tip that the last card of the house showed.</summary>
    public static int LastTip { get => GetInt("tip", -1); set => SetInt("tip", value); }

    /// <summary>Where the player is, as the location service wrote it.</summary>
    public static string Location { get => GetString("_e9"); set => SetString("_e9", value); }

    /// <summary>Notes whether the player whose record was loaded knows the game. Nothing is ever taken back here.</summary>
    public static void Init(GameData gameData)
    {
        if (gameData.MaxLevel.Value < 2)
            NewUser = true;
        else
            PassedLevel1 = true;
    }

    public static bool GetBool(string key, bool defaultValue = false) => Stage.Preferences.GetBool(key, defaultValue);

    public static void SetBool(string key, bool value) => Stage.Preferences.Set(key, value);

    public static int GetInt(string key, int defaultValue = 0) => Stage.Preferences.GetInt(key, defaultValue);

    public static void SetInt(string key, int value) => Stage.Preferences.Set(key, value);

    public static long GetLong(string key, long defaultValue = 0) => GetString(key).ToLong(defaultValue);

    public static void SetLong(string key, long value) => SetString(key, value.ToText());

    public static float GetFloat(string key, float defaultValue = 0) => Stage.Preferences.GetFloat(key, defaultValue);

    public static void SetFloat(string key, float value) => Stage.Preferences.Set(key, value);

    public static string GetString(string key, string defaultValue = "") => Stage.Preferences.GetText(key, defaultValue);

    public static void SetString(string key, string value) => Stage.Preferences.Set(key, value);

    public static DateTime? GetDateTime(string key) => HasKey(key) ? GetString(key).ToDateTime() : null;

    public static DateTime GetDateTimeOrCurrentTime(string key) => GetDateTime(key) ?? TimeHelper.CurrentDateTime;

    /// <summary>Keeps a date; none deletes the key.</summary>
    public static void SetDateTime(string key, DateTime? date)
    {
        if (date is { } value)
            SetString(key, value.ToSaveString());
        else
            DeleteKey(key);
    }

    public static bool HasKey(string key) => Stage.Preferences.Has(key);

    public static void DeleteKey(string key) => Stage.Preferences.Delete(key);

    /// <summary>How often a level was lost on this machine since it was last won.</summary>
    public static int GetCountLoseAtLevel(int level) => GetInt(LostKey(level));

    public static void SetCountLoseAtLevel(int level, bool isWin)
    {
        if (isWin)
            DeleteKey(LostKey(level));
        else
            SetInt(LostKey(level), GetCountLoseAtLevel(level) + 1);
    }

    private static string LostKey(int level) => string.Format(Configs.KEY_COUNT_LOSE_LEVEL, level.ToText());
}
