using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>
/// The pump of the program: it moves the delayed calls on, serves what needs a step in every frame, and tells when the
/// program is paused, comes back and ends. It is also where other threads hand over their work.
/// </summary>
public sealed partial class Manager : Singleton<Manager>
{
    private static readonly Guarded _update = new();
    private static readonly Guarded _resume = new();
    private static readonly Guarded _pause = new();
    private static readonly Guarded _quit = new();

    private readonly DelayCallManager _delayCallManager = new();
    private Callback _callDelayed = null!;
    private int _mainThread;
    private bool _isPaused;

    static Manager() => Stage.Closed += () =>
    {
        foreach (Guarded listeners in (Guarded[])[_update, _resume, _pause, _quit])
            listeners.Clear();
    };

    // Of all these events everybody hears, even when somebody fails.

    /// <summary>Once a frame, after everything else here.</summary>
    public static event Callback onUpdate { add => _update.Add(value); remove => _update.Remove(value); }

    /// <summary>The player went away: time to save.</summary>
    public static event Callback onApplicationPause { add => _pause.Add(value); remove => _pause.Remove(value); }

    public static event Callback onApplicationResume { add => _resume.Add(value); remove => _resume.Remove(value); }

    /// <summary>The program ends: the last moment to save.</summary>
    public static event Callback onApplicationQuit { add => _quit.Add(value); remove => _quit.Remove(value); }

    internal bool IsMainThread => Environment.CurrentManagedThreadId == _mainThread;

    /// <summary>Begins the services. The loading scene calls it once.</summary>
    /// <param name="isPassedLevel1">Whether the player knows the game already.</param>
    public void Init(bool isPassedLevel1)
    {
        StartServices(isPassedLevel1);
        Stage.Scenes.Unloaded += static _ => Messenger.Clear();
    }

    /// <summary>Another account plays now: nothing of the last one's is left to be shown, and its season begins too.</summary>
    public void OnChangeUser()
    {
        if (!GamePrefs.Initialized)
            return;
        (MainMenu.NewLevel, MainMenu.NextLevel) = (false, MainMenu.NoLevel);
        StarChest.PreStarNumber = GamePrefs.ChestStars;
        if (SpecialEventManager.CurrentEventType == SpecialEventType.Xmas)
            GamePrefs.XmasEndTime ??= RemoteConfig.XmasEndTime;
    }

    /// <summary>Calls back after so many seconds of scaled time; at once without a delay. Any thread may ask.</summary>
    public void DelayCall(float delay, Callback? callback, int repeat = 1) => DelayCallReturn(delay, callback, repeat);

    /// <summary>The same, answering the handle to stop it; none from other threads and without a delay.</summary>
    public DelayCallController? DelayCallReturn(float delay, Callback? callback, int repeat = 1)
    {
        if (IsMainThread)
            return _delayCallManager.DelayCall(delay, callback, repeat);
        Stage.Post(() => _delayCallManager.DelayCall(delay, callback, repeat));
        return null;
    }

    /// <inheritdoc cref="DelayCallReturn"/>
    public DelayCallController? DelayCall<T>(float delay, Callback<T>? callback, T value, int repeat = 1) =>
        DelayCallReturn(delay, () => callback?.Invoke(value), repeat);

    /// <summary>Calls back in the next step of the pump. Any thread may ask.</summary>
    public DelayCallController? CallOnUpdate(Callback? callback) => DelayCallReturn(DelayCallManager.Epsilon, callback);

    /// <inheritdoc cref="CallOnUpdate(Callback)"/>
    public DelayCallController? CallOnUpdate<T>(Callback<T>? callback, T value) => DelayCall(DelayCallManager.Epsilon, callback, value);

    /// <summary>Stops a call and forgets its handle.</summary>
    public static void StopDelayCall(ref DelayCallController? controller)
    {
        controller?.Stop();
        controller = null;
    }

    protected override void OnAwake()
    {
        _mainThread = Environment.CurrentManagedThreadId;
        _callDelayed = _delayCallManager.OnUpdate;
        Stage.Paused += OnPause;
        Stage.Quitting += static () =>
        {
            _quit.Raise();
            GameDataManager.Quit();
        };
    }

    protected override void OnFrame()
    {
        Guard(Spectacle.Update);
        Guard(_callDelayed);
        Guard(KeyManager.Update);
        Guard(UserInput.Update);
        Guard(GameDataManager.Update);
        _update.Raise();
    }

    /// <summary>Begins advertisements and analytics; their room says how.</summary>
    partial void StartServices(bool isPassedLevel1);

    private void OnPause(bool pauseStatus)
    {
        if (ProcessIAPSystem.Buying || AdsManager.ShowingAd)
            return;
        bool wasPaused = _isPaused;
        _isPaused = pauseStatus;
        if (pauseStatus)
            _pause.Raise();
        else if (wasPaused)
            _resume.Raise();
    }

    /// <summary>Nothing that fails here keeps the others from their turn: the player's progress hangs on some of them.</summary>
    private static void Guard(Callback step)
    {
        try
        {
            step();
        }
        catch (Exception failure)
        {
            Stage.Log.Error(failure);
        }
    }

    private sealed class Guarded
    {
        private readonly List<Callback> _listeners = [];

        /// <summary>Who is called: made anew when somebody has come or gone.</summary>
        private Callback[]? _called;

        public void Add(Callback listener)
        {
            _listeners.Add(listener);
            _called = null;
        }

        public void Remove(Callback listener)
        {
            int last = _listeners.LastIndexOf(listener);
            if (last >= 0)
                _listeners.RemoveAt(last);
            _called = null;
        }

        public void Clear()
        {
            _listeners.Clear();
            _called = null;
        }

        public void Raise()
        {
            foreach (Callback listener in _called ??= [.. _listeners])
                Guard(listener);
        }
    }
}
