namespace TootleTown.Engine;

/// <summary>Lets renderers with <see cref="Renderer.OnlyInsideMasks"/> be seen where its sprite has pixels.</summary>
public sealed class SpriteMask : Component
{
    public Sprite? Sprite { get; set; }
}
