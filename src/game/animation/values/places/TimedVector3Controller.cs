namespace Tesmer;

/// <summary>A place that is on its way for so many seconds.</summary>
public abstract class TimedVector3Controller : Vector3Controller
{
    private protected TweenClock _clock;

    public override float Duration => _clock.Duration;

    public override void SetDuration(float duration) => _clock.Duration = duration;

    public override void Reset()
    {
        base.Reset();
        _clock.Reset();
    }
}
