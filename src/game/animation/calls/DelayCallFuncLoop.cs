namespace Tesmer.Actions;

/// <summary>Calls so many times, at once and then after waits that shrink or grow.</summary>
public sealed class DelayCallFuncLoop : ActionX
{
    private float _delay;
    private float _delayFactor;
    private float _minDelay;
    private int _repeat;
    private Callback<int> _callback = null!;
    private Callback? _stopCallback;
    private float _currentDelay;
    private float _time;
    private int _count;

    /// <inheritdoc cref="GetDuration"/>
    public override float Duration => GetDuration(_delay, _delayFactor, _minDelay, _repeat);

    /// <param name="delay">The first wait.</param>
    /// <param name="delayFactor">Each next wait is the last one times this.</param>
    /// <param name="minDelay">No wait after the first is shorter.</param>
    /// <param name="callback">Gets the number of the call, from 0 on.</param>
    /// <param name="stopCallback">Called in place of the rest when it is stopped on the way; forced to its end, it makes all the calls instead.</param>
    public static DelayCallFuncLoop Create(
        float delay, float delayFactor, float minDelay, int repeat, Callback<int> callback, Callback? stopCallback = null)
    {
        var created = new DelayCallFuncLoop();
        created.Construct(delay, delayFactor, minDelay, repeat, callback, stopCallback);
        return created;
    }

    /// <inheritdoc cref="Create(float, float, float, int, Callback{int}, Callback?)"/>
    public static DelayCallFuncLoop Create(DelayLoopData data, int repeat, Callback<int> callback, Callback? stopCallback = null) =>
        Create(data.Delay, data.Factor, data.Min, repeat, callback, stopCallback);

    /// <summary>All waits together, with one after the last call.</summary>
    public static float GetDuration(float delay, float delayFactor, float minDelay, int repeat)
    {
        float sum = delay;
        for (int i = 1; i < repeat; i++)
            sum += delay = MathF.Max(delay * delayFactor, minDelay);
        return sum;
    }

    /// <inheritdoc cref="Create(float, float, float, int, Callback{int}, Callback?)"/>
    public void Construct(float delay, float delayFactor, float minDelay, int repeat, Callback<int> callback, Callback? stopCallback = null)
    {
        Construct();
        _delay = delay;
        _delayFactor = delayFactor;
        _minDelay = minDelay;
        _repeat = repeat;
        (_callback, _stopCallback) = (callback, stopCallback);
    }

    public override void Reset()
    {
        base.Reset();
        _count = 0;
    }

    protected override bool OnPlay()
    {
        (_time, _count, _currentDelay) = (0, 0, _delay);
        return Call();
    }

    protected override bool OnUpdate(float deltaTime)
    {
        _time += deltaTime;
        if (_time < _currentDelay)
            return false;
        _time = 0;
        _currentDelay = MathF.Max(_currentDelay * _delayFactor, _minDelay);
        return Call();
    }

    protected override void OnStop(bool forceEnd)
    {
        if (!forceEnd)
            _stopCallback?.Invoke();
        while (forceEnd && _isFinished && _count < _repeat)
            Call();
    }

    private bool Call()
    {
        _callback(_count++);
        return _count >= _repeat;
    }
}
