namespace Tesmer;

/// <summary>The kinds of things that have a colour.</summary>
[Flags]
public enum RendererType
{
    SpriteRenderer = 1,
    ParticleSystem = 2,
    Image = 4,

    /// <summary>Anything else that shows itself in the world.</summary>
    Renderer = 8,

    All = SpriteRenderer | ParticleSystem | Image | Renderer,
}
