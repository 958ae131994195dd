namespace Tesmer;

/// <summary>The level that is played.</summary>
public sealed class MainGame : SceneBehaviour<MainGame>
{
    private StageObject? _effects;

    /// <summary>Below it stand the effects of the level.</summary>
    public Transform EffectParent => (_effects ??= new StageObject("Effects", Transform)).Transform;
}
