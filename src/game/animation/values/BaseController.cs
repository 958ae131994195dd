namespace Tesmer.Actions;

/// <summary>
/// A value that changes over time, moved on by whoever owns it. The owner shows <see cref="Start"/> when it begins, then
/// what <see cref="Update"/> answers, once a frame, until <see cref="Finished"/>; forced to an end, it shows <see cref="GetEnd"/>.
/// </summary>
/// <remarks>A new one is finished: only its set-up or <see cref="Reset"/> lets it run.</remarks>
public class BaseController<T> where T : struct
{
    protected T _start;
    protected T _value;
    protected bool _isFinished = true;

    /// <summary>The value to begin with. Setting it changes what <see cref="Reset"/> brings back, not the present value.</summary>
    public virtual T Start { get => _start; set => _start = value; }

    public virtual T Value => _value;

    /// <summary>Seconds; 0 when it can't tell, less than 0 when it never ends by itself.</summary>
    public virtual float Duration => 0;

    public virtual bool Finished => _isFinished;

    public void Construct(T value, bool isFinished) => (_start, _value, _isFinished) = (value, value, isFinished);

    public virtual void SetDuration(float duration) { }

    /// <summary>The value at which it would end; false when there is none.</summary>
    public virtual bool GetEnd(out T end)
    {
        end = default;
        return false;
    }

    /// <summary>Begins anew.</summary>
    public virtual void Reset() => (_value, _isFinished) = (_start, false);

    /// <summary>Ends it with the value that it has.</summary>
    public virtual void Stop() => _isFinished = true;

    /// <summary>Lets time pass and answers the new value.</summary>
    public virtual T Update(float deltaTime)
    {
        if (!_isFinished)
            OnUpdate(deltaTime);
        return _value;
    }

    protected virtual void OnUpdate(float deltaTime) { }
}
