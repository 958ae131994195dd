namespace Tesmer;

/// <summary>A call that waits for its time, once or again and again. Lists use it again when it is over.</summary>
public sealed class DelayedCall
{
    private float _delay;
    private Callback? _callback;
    private int _repeat = 1;
    private float _time;

    /// <summary>Counts its uses: tells handles of this one from older ones.</summary>
    public int Use { get; private set; }

    /// <param name="repeat">How often it fires: a negative number means until it is stopped, 0 means once.</param>
    public void Construct(float delay, Callback? callback, int repeat)
    {
        (_delay, _callback, _repeat) = (delay, callback, repeat);
        _time = delay;
        Use++;
    }

    /// <summary>Lets time pass. Answers whether the call is over.</summary>
    public bool Update(float deltaTime)
    {
        if (_time <= 0)
            return true;
        _time -= deltaTime;
        if (_time > 0)
            return false;
        bool again = _repeat < 0 || _repeat > 1;
        if (_repeat > 0)
            _repeat--;
        // Armed again before the callback runs, so that the callback can stop it.
        if (again)
            _time = _delay;
        _callback?.Invoke();
        return !again;
    }

    public void Stop() => _time = 0;
}
