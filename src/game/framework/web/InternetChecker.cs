namespace Tesmer;

/// <summary>
/// Knows whether there is a connection. It looks again by itself: soon after a change, and ever less often while nothing
/// changes.
/// </summary>
public static class InternetChecker
{
    public const int CheckInternetConnectionTimeout = 3;

    /// <summary>Seconds until it looks again: at first, how many more each time, and at most.</summary>
    private const float FirstDelay = 10;
    private const float DelayStep = 10;
    private const float MaxDelay = 100;

    private static float _delay = FirstDelay;
    private static float _checkDelayTime;
    private static bool _isChecking = true;
    private static bool _isInited;
    private static Callback<bool>? _checkConnectionCallback;

    static InternetChecker() => Stage.Closed += () =>
    {
        _delay = FirstDelay;
        _checkDelayTime = 0;
        _isChecking = true;
        _isInited = false;
        HasConnection = false;
        LastTime = 0;
        onConnectionChanged = null;
        _checkConnectionCallback = null;
    };

    /// <summary>The connection came or went.</summary>
    public static event Callback? onConnectionChanged;

    public static bool HasConnection { get; private set; }

    /// <summary>When that last changed, as <see cref="TimeHelper.CurrentTime"/>.</summary>
    public static float LastTime { get; private set; }

    /// <summary>Looks for the first time. The loading scene calls it whenever it begins.</summary>
    /// <param name="timeout">Seconds to wait for an answer; 0 or less for the usual.</param>
    public static void Init(Callback? callback, int timeout = 0)
    {
        _isChecking = true;
        if (!_isInited)
        {
            Manager.onUpdate += Update;
            Manager.onApplicationResume += ForceCheck;
        }
        _isInited = true;
        Probe(result =>
        {
            if (result != HasConnection)
                _delay = FirstDelay;
            SetConnection(result);
            (_checkDelayTime, _isChecking) = (FirstDelay, false);
            callback?.Invoke();
        }, timeout);
    }

    /// <summary>Looks again in the next frame and tells the result.</summary>
    public static void CheckConnection(Callback<bool>? callback)
    {
        _checkConnectionCallback += callback;
        ForceCheck();
    }

    /// <summary>Looks again in the next frame.</summary>
    public static void ForceCheck() => _checkDelayTime = 0;

    /// <summary>Asks once. The system knows whether there is a network; only when it sees none, a server is tried.</summary>
    internal static void Probe(Callback<bool> callback, int timeout = 0)
    {
        if (Stage.Web.Reach != Reach.None)
            callback(true);
        else
            Stage.Web.Send(
                new WebRequest("GET", Addresses.Probe) { Timeout = timeout > 0 ? timeout : CheckInternetConnectionTimeout },
                answer => callback(answer.Success));
    }

    private static void Update()
    {
        if (_isChecking)
            return;
        _checkDelayTime -= Stage.Time.Delta;
        if (_checkDelayTime >= 0)
            return;
        _isChecking = true;
        Probe(OnChecked);
    }

    private static void OnChecked(bool result)
    {
        _isChecking = false;
        _checkDelayTime = _delay = result == HasConnection ? Math.Min(_delay + DelayStep, MaxDelay) : FirstDelay;
        SetConnection(result);
        Callback<bool>? waiting = _checkConnectionCallback;
        _checkConnectionCallback = null;
        waiting?.Invoke(result);
    }

    private static void SetConnection(bool value)
    {
        if (HasConnection == value)
            return;
        (HasConnection, LastTime) = (value, TimeHelper.CurrentTime);
        onConnectionChanged?.Invoke();
    }
}
