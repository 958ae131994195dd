namespace Tesmer;

/// <summary>Timers that belong to components, on the game's time. They end with their component, and all of them when a scene begins to load.</summary>
public sealed class DelayTimeManager : Singleton<DelayTimeManager>
{
    private readonly List<DelayTimeObject> _timers = [];
    private double _now;
    private int _lastId = 1;

    /// <inheritdoc cref="Service.AddDelayTime"/>
    public int AddDelayTime(Component listener, float timeStep, bool isOneTime, Callback callback)
    {
        _timers.Add(new DelayTimeObject(++_lastId, listener, timeStep, isOneTime, callback) { EndTime = _now + timeStep });
        return _lastId;
    }

    public void StopDelay(Component listener, int delayID)
    {
        foreach (DelayTimeObject timer in _timers)
            timer.IsOver |= timer.ID == delayID && timer.Listener == listener;
    }

    public void StopAllDelays(Component listener)
    {
        foreach (DelayTimeObject timer in _timers)
            timer.IsOver |= timer.Listener == listener;
    }

    public void StopAllDelays()
    {
        foreach (DelayTimeObject timer in _timers)
            timer.IsOver = true;
    }

    protected override void OnAwake() => Messenger.AddListener(EventID.StartLoadScene, StopAllDelays, permanent: true);

    protected override void OnFrame()
    {
        _now += Stage.Time.Delta;
        bool hasOld = false;
        // Those that are added by a callback wait for the next frame.
        for (int i = 0, count = _timers.Count; i < count; i++)
        {
            _timers[i].Update(_now);
            hasOld |= _timers[i].IsOver;
        }
        if (hasOld)
            _timers.RemoveAll(static timer => timer.IsOver);
    }

    protected override void OnGone()
    {
        Messenger.RemoveListener(EventID.StartLoadScene, StopAllDelays, permanent: true);
        base.OnGone();
    }

    private sealed record DelayTimeObject(int ID, Component Listener, float TimeStep, bool IsOneTime, Callback OnFinish)
    {
        public required double EndTime { get; set; }

        public bool IsOver { get; set; }

        /// <summary>Fires once at most: after a long frame the others follow one by one.</summary>
        public void Update(double now)
        {
            IsOver |= !Listener.Exists();
            if (IsOver || now < EndTime)
                return;
            OnFinish();
            EndTime += TimeStep;
            IsOver |= IsOneTime;
        }
    }
}
