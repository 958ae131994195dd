using System.Globalization;

namespace Tesmer;

/// <summary>
/// The clocks of the game. Most times run by the device's clock; days and events go by a date that a server told soon after the
/// start, which nobody can put forward. All dates are the player's local ones.
/// </summary>
public static partial class TimeHelper
{
    private const string LocalFirstOpenKey = "b2";
    private const string GlobalFirstOpenKey = "b3";

    /// <summary>Where old versions kept the first start.</summary>
    private const string OldFirstOpenKey = "_e8";

    /// <summary>Seconds by which the device's clock may leave the program's own before that counts as sleep.</summary>
    private const float Nap = 10;

    private static float _startTime;

    /// <summary>Where <see cref="Origin"/> was in the last frame.</summary>
    private static DateTime _origin;

    private static TimeSpan _slept;

    /// <summary>Who waits for the server's first answer; none when it has come, or failed to.</summary>
    private static Callback? _awaited;

    private static DateTime? _localFirstOpenDateTime;
    private static DateTime? _localStartDateTime;
    private static DateTime? _globalStartDateTime;

    static TimeHelper() => Stage.Closed += () =>
    {
        (_startTime, _slept, _awaited) = (0, default, null);
        _origin = default;
        _localFirstOpenDateTime = null;
        _localStartDateTime = null;
        GlobalFirstOpenDateTime = null;
        _globalStartDateTime = null;
    };

    /// <summary>The device's clock.</summary>
    public static DateTime CurrentDateTime => Stage.Time.Date;

    /// <summary>Real seconds since the program started.</summary>
    public static float CurrentTime => Stage.Time.RealNow;

    /// <summary>When the program started, by the device's clock as it is now: it moves when somebody sets the clock, and when the machine sleeps.</summary>
    public static DateTime Origin => CurrentDateTime.AddSeconds(-CurrentTime);

    /// <summary>The server's clock, or the device's as long as no server has answered.</summary>
    public static DateTime Now => GlobalDateTimeByStart ?? CurrentDateTime;

    /// <summary>The server's clock; none as long as no server has answered.</summary>
    public static DateTime? GlobalDateTimeByStart => SinceStart(_globalStartDateTime);

    /// <summary>When the game was first started, as the server saw it.</summary>
    public static DateTime? GlobalFirstOpenDateTime { get; set; }

    /// <summary>Whole days since the player began.</summary>
    public static int DaysFromFirstOpen => SinceFirstOpen().Days;

    /// <summary>When so many whole days will have passed since the player began, by the device's clock.</summary>
    public static DateTime StartOfDay(int day) => CurrentDateTime + TimeSpan.FromDays(day) - SinceFirstOpen();

    /// <summary>
    /// Sets the clocks and notes the first start. To be called once, before anybody asks for the time. The server answers while the game
    /// goes on.
    /// </summary>
    public static void Init()
    {
        _startTime = CurrentTime;
        _slept = default;
        _localStartDateTime = CurrentDateTime;
        _origin = Origin;
        (_globalStartDateTime, _awaited) = (null, Statics.DefaultCallback);
        DateTime? old = LocalPrefs.HasKey(LocalFirstOpenKey) ? null : TakeOldFirstOpen();
        _localFirstOpenDateTime = LocalPrefs.GetDateTime(LocalFirstOpenKey) ?? old ?? CurrentDateTime;
        GlobalFirstOpenDateTime = LocalPrefs.GetDateTime(GlobalFirstOpenKey) ?? old;
        bool isFirstStart = GlobalFirstOpenDateTime == null;
        GlobalFirstOpenDateTime ??= _localFirstOpenDateTime;
        KeepFirstOpen();
        AskServer(date =>
        {
            if (isFirstStart && date is { } first)
                CorrectFirstOpen(first);
            Callback? awaited = _awaited;
            _awaited = null;
            awaited?.Invoke();
        });
        Manager.onUpdate -= FollowClock;
        Manager.onUpdate += FollowClock;
    }

    /// <summary>Calls back when the server has answered, or failed to: at once when that is over.</summary>
    public static void AwaitServer(Callback callback)
    {
        if (_awaited == null)
            callback();
        else
            _awaited += callback;
    }

    /// <summary>When a server answered, by its own clock.</summary>
    internal static DateTime? DateOf(WebAnswer answer)
    {
        const string Form = "ddd, dd MMM yyyy HH:mm:ss 'GMT'";
        bool told = DateTime.TryParseExact(
            answer.Headers.GetValueOrDefault("date"), Form, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out DateTime date);
        return told && answer.Success ? date : null;
    }

    private static void AskServer(Callback<DateTime?> then) => Stage.Web.Send(new WebRequest("GET", Addresses.Time) { Timeout = 3 }, answer =>
    {
        DateTime? date = DateOf(answer);
        if (date is { } now)
        {
            _globalStartDateTime = now - SinceStart();
            GamePrefs.NoteBehind(now - CurrentDateTime);
        }
        then(date);
    });

    private static DateTime? SinceStart(DateTime? start) => start + SinceStart();

    private static TimeSpan SinceStart() => TimeSpan.FromSeconds(CurrentTime - _startTime) + _slept;

    /// <summary>
    /// Once a frame: tells the player's record what the device's clock does, and notices when the machine has slept, or somebody set the clock. After that a
    /// server knows best how late it is; without one the clock has to be believed.
    /// </summary>
    internal static void FollowClock()
    {
        DateTime origin = Origin;
        TimeSpan slept = origin - _origin;
        _origin = origin;
        GamePrefs.FollowClock();
        if (slept.Duration().TotalSeconds < Nap)
            return;
        if (_globalStartDateTime == null)
            _slept += slept;
        else
            AskServer(date => _slept += date == null ? slept : default);
    }

    private static TimeSpan SinceFirstOpen() =>
        SinceStart(_globalStartDateTime ?? _localStartDateTime) - (GamePrefs.InstallTime ?? _localFirstOpenDateTime) ?? default;

    private static void KeepFirstOpen()
    {
        LocalPrefs.SetDateTime(LocalFirstOpenKey, _localFirstOpenDateTime);
        LocalPrefs.SetDateTime(GlobalFirstOpenKey, GlobalFirstOpenDateTime);
    }

    /// <summary>Until the server answered, the device's clock had to do.</summary>
    private static void CorrectFirstOpen(DateTime date)
    {
        if (GamePrefs.InstallTime is { } install && install == GlobalFirstOpenDateTime)
            GamePrefs.InstallTime = date;
        GlobalFirstOpenDateTime = date;
        KeepFirstOpen();
    }

    private static DateTime? TakeOldFirstOpen()
    {
        string text = LocalPrefs.GetString(OldFirstOpenKey);
        LocalPrefs.DeleteKey(OldFirstOpenKey);
        return DateTime.TryParse(text, CultureInfo.InvariantCulture, out DateTime date) ? date : null;
    }
}
