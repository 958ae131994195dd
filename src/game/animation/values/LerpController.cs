namespace Tesmer.Actions;

/// <summary>Leads a value from its start to an end in so many seconds. Without time to do it in, it is finished at its start.</summary>
public abstract class LerpController<T> : BaseController<T> where T : struct
{
    protected T _end;
    private TweenClock _clock;

    public override float Duration => _clock.Duration;

    public void Construct(T start, T end, float duration, Evaluator? evaluator = null)
    {
        Construct(start, duration <= 0);
        _end = end;
        _clock = new TweenClock(duration, evaluator);
    }

    public override void SetDuration(float duration) => _clock.Duration = duration;

    public override bool GetEnd(out T end)
    {
        end = _end;
        return true;
    }

    public override void Reset()
    {
        base.Reset();
        _clock.Reset();
    }

    /// <summary>Sets the value for a part of the way. Some ways swing past 0 and 1.</summary>
    protected abstract void Evaluate(float t);

    protected override void OnUpdate(float deltaTime)
    {
        _isFinished = _clock.Advance(deltaTime, out float progress);
        if (_isFinished)
            _value = _end;
        else
            Evaluate(progress);
    }
}
