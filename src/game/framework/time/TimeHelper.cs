using System.Globalization;

namespace Tesmer;

/// <summary>
/// The clocks of the game. Most times run by the device's clock; days and events go by a date that a server told at the
/// start, which nobody can put forward. All dates are the player's local ones.
/// </summary>
public static partial class TimeHelper
{
    private const string LocalFirstOpenKey = "b2";
    private const string GlobalFirstOpenKey = "b3";

    /// <summary>Where old versions kept the first start.</summary>
    private const string OldFirstOpenKey = "_e8";

    private static float _startTime;
    private static DateTime? _localFirstOpenDateTime;
    private static DateTime? _localStartDateTime;
    private static DateTime? _globalStartDateTime;

    static TimeHelper() => Stage.Closed += () =>
    {
        _startTime = 0;
        (_localFirstOpenDateTime, _localStartDateTime, GlobalFirstOpenDateTime, _globalStartDateTime) = (null, null, null, null);
    };

    /// <summary>The device's clock.</summary>
    public static DateTime CurrentDateTime => Stage.Time.Date;

    /// <summary>Real seconds since the program started.</summary>
    public static float CurrentTime => Stage.Time.RealNow;

    /// <summary>The server's clock, or the device's when no server answered at the start.</summary>
    public static DateTime Now => GlobalDateTimeByStart ?? CurrentDateTime;

    /// <summary>The server's clock; none when no server answered at the start.</summary>
    public static DateTime? GlobalDateTimeByStart => SinceStart(_globalStartDateTime);

    /// <summary>When the game was first started, as the server saw it.</summary>
    public static DateTime? GlobalFirstOpenDateTime { get; set; }

    /// <summary>Whole days since the player began.</summary>
    public static int DaysFromFirstOpen =>
        (SinceStart(_globalStartDateTime ?? _localStartDateTime) - (GamePrefs.InstallTime ?? _localFirstOpenDateTime))?.Days ?? 0;

    /// <summary>Sets the clocks and notes the first start. To be called once, before anybody asks for the time.</summary>
    public static void Init()
    {
        _startTime = CurrentTime;
        _localStartDateTime = CurrentDateTime;
        DateTime? old = LocalPrefs.HasKey(LocalFirstOpenKey) ? null : TakeOldFirstOpen();
        _localFirstOpenDateTime = LocalPrefs.GetDateTime(LocalFirstOpenKey) ?? old ?? CurrentDateTime;
        GlobalFirstOpenDateTime = LocalPrefs.GetDateTime(GlobalFirstOpenKey) ?? old;
        if (GlobalFirstOpenDateTime == null)
            GlobalFirstOpenDateTime = (_globalStartDateTime = AskServer()) ?? _localFirstOpenDateTime;
        _globalStartDateTime ??= AskServer();
        LocalPrefs.SetDateTime(LocalFirstOpenKey, _localFirstOpenDateTime);
        LocalPrefs.SetDateTime(GlobalFirstOpenKey, GlobalFirstOpenDateTime);
    }

    /// <summary>When a server answered, by its own clock.</summary>
    internal static DateTime? DateOf(WebAnswer answer)
    {
        const string Form = "ddd, dd MMM yyyy HH:mm:ss 'GMT'";
        bool told = DateTime.TryParseExact(
            answer.Headers.GetValueOrDefault("date"), Form, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out DateTime date);
        return told && answer.Success ? date : null;
    }

    /// <summary>Waits for the answer, a second at most. None when that fails.</summary>
    private static DateTime? AskServer() => DateOf(Stage.Web.Fetch(new WebRequest("GET", Addresses.Time) { Timeout = 1 }));

    private static DateTime? SinceStart(DateTime? start) => start?.AddSeconds(CurrentTime - _startTime);

    private static DateTime? TakeOldFirstOpen()
    {
        string text = LocalPrefs.GetString(OldFirstOpenKey);
        LocalPrefs.DeleteKey(OldFirstOpenKey);
        return DateTime.TryParse(text, CultureInfo.InvariantCulture, out DateTime date) ? date : null;
    }
}
