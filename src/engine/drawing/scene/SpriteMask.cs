using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// Lets renderers with <see cref="Renderer.OnlyInsideMasks"/> be seen where its sprite has pixels, at least half opaque.
/// Where several masks act on a renderer, it is seen in all of them. Masks in a <see cref="SortingGroup"/> act only on what hangs
/// in that group, and no others act there.
/// </summary>
public sealed class SpriteMask : Component
{
    private MaskShape? _shape;

    public Sprite? Sprite { get; set; }

    /// <summary>Acts only on renderers whose order is higher than this.</summary>
    public int BackOrder { get; set; } = int.MinValue;

    /// <summary>Acts only on renderers whose order is not higher than this.</summary>
    public int FrontOrder { get; set; } = int.MaxValue;

    /// <summary>Whether its edges are those of a picture; cells have hard ones.</summary>
    internal bool Smooth => Sprite is { Texture.PointFilter: false };

    /// <summary>The visible places, in units of the object; none without a sprite.</summary>
    internal SKPath? Shape
    {
        get
        {
            if (Sprite == null)
                return null;
            if (_shape == null || !_shape.Fits(Sprite))
                _shape = new MaskShape(Sprite);
            return _shape.Path;
        }
    }

    /// <summary>The group whose members it acts on; none for all that have no such group.</summary>
    internal SortingGroup? Group { get; private set; }

    internal bool ActsOn(Renderer renderer) => renderer.SortingOrder > BackOrder && renderer.SortingOrder <= FrontOrder;

    protected override void OnEnable()
    {
        Group = Object.GetInParents<SortingGroup>();
        Stage.Scenery.Masks.Add(this);
    }

    protected override void OnDisable() => Stage.Scenery.Masks.Remove(this);
}
