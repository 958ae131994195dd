namespace Tesmer;

/// <summary>A copy of an effect that is used again and again.</summary>
public sealed class ParticleSystemPoolItem(StageObject stageObject)
{
    public StageObject StageObject => stageObject;

    public ParticleSystem ParticleSystem { get; } = stageObject.GetInChildren<ParticleSystem>()!;

    /// <summary>Whether it has been used before.</summary>
    public bool FromPool { get; private set; }

    public void SetFromPool() => FromPool = true;
}
