namespace Tesmer;

/// <summary>Removes its object when all its particles are gone; it looks twice a second.</summary>
public sealed class AutoDestroyParticleSystem : AutoDestroyBehaviour
{
    private const float Interval = 0.5f;

    private ParticleSystem? _particleSystem;

    protected override void OnFirstFrame()
    {
        _particleSystem = Object.GetInChildren<ParticleSystem>();
        if (_particleSystem == null)
            OnFinished();
        else
            StartRoutine(WaitForEnd());
    }

    private IEnumerator<Wait?> WaitForEnd()
    {
        do
            yield return Wait.Seconds(Interval);
        while (_particleSystem.OrNone()?.IsAlive() == true);
        OnFinished();
    }
}
