namespace Tesmer;

/// <summary>Leads a whole number from its start to an end in so many seconds. Without time to do it in, it is finished at its start.</summary>
public sealed class LerpIntController : IntController
{
    private TweenClock _clock;

    /// <inheritdoc cref="LerpFloatController.End"/>
    public int End { get; set; }

    public override float Duration => _clock.Duration;

    public static LerpIntController Create(int start, int end, float duration, Evaluator? evaluator = null)
    {
        var controller = new LerpIntController();
        controller.Construct(start, end, duration, evaluator);
        return controller;
    }

    /// <inheritdoc cref="LerpFloatController.Create(float, float, float, float, bool)"/>
    public static LerpIntController Create(int start, int end, float duration, int current, bool toEnd)
    {
        var controller = new LerpIntController();
        controller.Construct(start, end, duration, current, toEnd);
        return controller;
    }

    public void Construct(int start, int end, float duration, Evaluator? evaluator = null)
    {
        Construct(start, duration <= 0);
        End = end;
        _clock = new TweenClock(duration, evaluator);
    }

    /// <inheritdoc cref="LerpFloatController.Create(float, float, float, float, bool)"/>
    public void Construct(int start, int end, float duration, int current, bool toEnd)
    {
        int target = toEnd ? end : start;
        Construct(current, target, start == end ? 0 : Math.Abs(target - current) * duration / Math.Abs(end - start));
    }

    public override void SetDuration(float duration) => _clock.Duration = duration;

    public override bool GetEnd(out int end)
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
        // Halves go to the even neighbour.
        _value = _isFinished ? End : _start + (int)MathF.Round(progress * (End - _start));
    }
}
