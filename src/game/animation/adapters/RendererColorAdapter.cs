namespace Tesmer;

/// <summary>The colour of a sprite, of particles, or of anything else that shows itself in the world.</summary>
public sealed class RendererColorAdapter : ColorAdapter
{
    private readonly Renderer _renderer;

    /// <param name="hasFlags">Leaves the opacity to an animation if the object's <see cref="Flags"/> ask for it.</param>
    public RendererColorAdapter(Renderer renderer, bool hasFlags = false)
    {
        _renderer = renderer;
        _startAlpha = hasFlags && renderer.Object.Get<Flags>()?.AlphaChangedByAnimation == true ? -1 : renderer.Color.A;
    }

    public override StageObject StageObject => _renderer.Object;

    public override Color Color { get => _renderer.Color; set => _renderer.Color = value; }
}
