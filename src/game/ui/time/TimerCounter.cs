namespace Tesmer;

/// <summary>Counts how long the player has played. Times in which the program was paused don't count.</summary>
public sealed class TimerCounter : Singleton<TimerCounter>
{
    private static DateTime _startTime;
    private static DateTime _resumeTime;
    private static double _pausedSeconds;

    private DateTime? _pauseTime;

    /// <summary>Seconds of play since the program started.</summary>
    public static long TimeFromStart => (long)Math.Max(SecondsSince(_startTime) - _pausedSeconds, 0);

    /// <summary>Seconds of play since the game was installed.</summary>
    public static long TimeFromFirstOpen => LocalPrefs.TimeFromInstall + (long)SecondsSince(_resumeTime);

    public static void Begin() => _ = Instance;

    protected override void OnAwake()
    {
        _startTime = _resumeTime = TimeHelper.CurrentDateTime;
        _pausedSeconds = 0;
        Manager.onApplicationPause += OnPause;
        Manager.onApplicationResume += OnResume;
        Manager.onApplicationQuit += OnQuit;
    }

    protected override void OnGone()
    {
        Manager.onApplicationPause -= OnPause;
        Manager.onApplicationResume -= OnResume;
        Manager.onApplicationQuit -= OnQuit;
        base.OnGone();
    }

    private void OnPause()
    {
        if (_pauseTime != null)
            return;
        _pauseTime = TimeHelper.CurrentDateTime;
        Save();
    }

    private void OnResume()
    {
        _pausedSeconds += SecondsSince(_pauseTime ?? TimeHelper.CurrentDateTime);
        _resumeTime = TimeHelper.CurrentDateTime;
        _pauseTime = null;
    }

    private void OnQuit()
    {
        if (_pauseTime == null)
            Save();
    }

    private static void Save()
    {
        var seconds = (long)SecondsSince(_resumeTime);
        if (seconds <= 0)
            return;
        LocalPrefs.EndTimestamp = seconds;
        LocalPrefs.TimeFromInstall += seconds;
    }

    /// <summary>0 for a clock that was put back.</summary>
    private static double SecondsSince(DateTime time) => Math.Max((TimeHelper.CurrentDateTime - time).TotalSeconds, 0);
}
