namespace Tesmer;

/// <summary>Makes a background large enough to cover the view, once, and goes.</summary>
public sealed class BackgroundFitter : Component
{
    /// <summary>Covers the view with a sprite that keeps its shape; what is too much hangs over on two sides.</summary>
    public static void Fit(SpriteRenderer renderer)
    {
        if (renderer.Sprite == null || Context.MainCamera is not { } camera)
            return;
        Vector3 scale = renderer.Sprite.GetScale(camera.GetWidth(), camera.GetSize().Y);
        renderer.Transform.SetScale(MathF.Max(scale.X, scale.Y));
    }

    protected override void OnFirstFrame()
    {
        if (Object.GetInChildren<SpriteRenderer>() is { } renderer)
            Fit(renderer);
        Destroy();
    }
}
