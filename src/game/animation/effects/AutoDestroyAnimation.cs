namespace Tesmer;

/// <summary>Removes its object when its animation has played once.</summary>
public sealed class AutoDestroyAnimation : AutoDestroyBehaviour
{
    private float _delay = -1;

    /// <summary>Seconds until it goes, whatever the animation says. 0 keeps it for ever.</summary>
    public void SetDelay(float delay) => _delay = delay;

    protected override void OnFirstFrame()
    {
        if (Object.GetInChildren<Animator>() is not { } animator)
            OnFinished();
        else if (_delay < 0)
            _delay = (animator.Current?.Length ?? 0) + Clock.FixedDelta;
    }

    protected override void OnFrame()
    {
        if (_delay <= 0)
            return;
        _delay -= Stage.Time.Delta;
        if (_delay <= 0)
            OnFinished();
    }
}
