namespace Tesmer;

/// <summary>Leads a number from its start to an end in so many seconds. Without time to do it in, it is finished at its start.</summary>
public sealed class LerpFloatController : FloatController
{
    private TweenClock _clock;

    /// <summary>Where it goes; may change on the way.</summary>
    public float End { get; set; }

    public override float Duration => _clock.Duration;

    public static LerpFloatController Create(float start, float end, float duration, Evaluator? evaluator = null)
    {
        var controller = new LerpFloatController();
        controller.Construct(start, end, duration, evaluator);
        return controller;
    }

    /// <summary>Goes on from a value between the two, as fast as the whole way would take the duration.</summary>
    /// <param name="toEnd">Whether it goes to the end or back to the start.</param>
    public static LerpFloatController Create(float start, float end, float duration, float current, bool toEnd)
    {
        var controller = new LerpFloatController();
        controller.Construct(start, end, duration, current, toEnd);
        return controller;
    }

    public void Construct(float start, float end, float duration, Evaluator? evaluator = null)
    {
        Construct(start, duration <= 0);
        End = end;
        _clock = new TweenClock(duration, evaluator);
    }

    /// <inheritdoc cref="Create(float, float, float, float, bool)"/>
    public void Construct(float start, float end, float duration, float current, bool toEnd)
    {
        float target = toEnd ? end : start;
        // Between equal ends there is no way to go.
        Construct(current, target, start == end ? 0 : MathF.Abs(target - current) * duration / MathF.Abs(end - start));
    }

    public override void SetDuration(float duration) => _clock.Duration = duration;

    public override bool GetEnd(out float end)
    {
        end = End;
        return true;
    }

    public override void Reset()
    {
        base.Reset();
        _clock.Reset();
    }

    protected override void OnUpdate(float deltaTime)
    {
        _isFinished = _clock.Advance(deltaTime, out float progress);
        _value = _isFinished ? End : _start + (End - _start) * progress;
    }
}
