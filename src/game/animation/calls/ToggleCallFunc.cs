namespace Tesmer.Actions;

/// <summary>Switches something off and on again, so many times.</summary>
public sealed class ToggleCallFunc : ActionX
{
    private float _delay;
    private int _count;
    private Callback<bool> _callback = null!;
    private int _remainingCount;
    private float _time;
    private bool _isOn;

    public override float Duration => _delay * _count * 2;

    /// <param name="delay">Seconds from one switch to the next.</param>
    public static ToggleCallFunc Create(float delay, int count, Callback<bool> callback)
    {
        var created = new ToggleCallFunc();
        created.Construct(delay, count, callback);
        return created;
    }

    /// <inheritdoc cref="Create"/>
    public void Construct(float delay, int count, Callback<bool> callback)
    {
        Construct();
        (_delay, _count, _callback) = (delay, count, callback);
        Rewind();
    }

    public override void Reset()
    {
        base.Reset();
        Rewind();
        _callback(true);
    }

    protected override bool OnPlay() => false;

    // One switch a step at most; what is left of the time counts for the next one.
    protected override bool OnUpdate(float deltaTime)
    {
        _time += deltaTime;
        if (_time < _delay)
            return false;
        _time -= _delay;
        _isOn = !_isOn;
        bool isLast = _isOn && --_remainingCount < 1;
        _callback(_isOn);
        return isLast;
    }

    protected override void OnStop(bool forceEnd)
    {
        if (forceEnd)
            _callback(true);
    }

    private void Rewind() => (_isOn, _remainingCount, _time) = (true, _count, 0);
}
