namespace Tesmer.Actions;

/// <summary>Calls once: when an object's animation comes to a moment, or when it has not for too long.</summary>
/// <remarks>The animation may come there before this is played. It never calls a second time, not even when it is replayed.</remarks>
public sealed class AnimationEventCallback : ActionX
{
    private AnimationEventType _eventType;
    private float _timeout;
    private Callback? _callback;
    private float _time;

    public override float Duration => _timeout;

    /// <param name="timeout">Seconds after which it calls without the event.</param>
    public static AnimationEventCallback Create(StageObject? subject, AnimationEventType eventType, float timeout, Callback callback)
    {
        var created = new AnimationEventCallback();
        created.Construct(subject, eventType, timeout, callback);
        return created;
    }

    /// <inheritdoc cref="Create"/>
    public void Construct(StageObject? subject, AnimationEventType eventType, float timeout, Callback callback)
    {
        Construct();
        _eventType = eventType;
        _timeout = timeout;
        _callback = callback;
        _time = timeout;
        if (subject.OrNone()?.GetInChildren<AnimationEventHandler>() is { } handler)
            handler.Callback += OnEvent;
    }

    public override void Reset()
    {
        base.Reset();
        _time = _timeout;
    }

    protected override bool OnPlay() => _time <= 0;

    protected override bool OnUpdate(float deltaTime)
    {
        if (_time <= 0)
            return true;
        _time -= deltaTime;
        if (_time > 0)
            return false;
        Call();
        return true;
    }

    protected override void OnStop(bool forceEnd)
    {
        if (forceEnd)
            Call();
        _callback = null;
    }

    private void OnEvent(AnimationEventType eventType)
    {
        if (eventType == _eventType)
            Call();
    }

    private void Call()
    {
        _time = -1;
        Callback? callback = _callback;
        _callback = null;
        callback?.Invoke();
    }
}
