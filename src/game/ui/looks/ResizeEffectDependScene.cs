namespace Tesmer;

/// <summary>Spreads an effect over the whole scene, however much of it the camera shows.</summary>
public sealed class ResizeEffectDependScene : Component
{
    private const float LargeScene = 5;

    public Vector2 NormalShapeScale { get; set; } = new(7, 10);

    public Vector2 MultipleShapeScale { get; set; } = new(15, 20);

    protected override void OnFirstFrame()
    {
        Vector2 size = Camera.Main?.Size > LargeScene ? MultipleShapeScale : NormalShapeScale;
        Object.TraverseComponentsInChildren<ParticleSystem>(system => system.ShapeSize = size);
    }
}
