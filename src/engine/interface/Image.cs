using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Shows a sprite on a canvas, as large as its rectangle.</summary>
public sealed class Image : Graphic
{
    public Sprite? Sprite { get; set; }

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null)
            Rect.Size = Sprite.Area.Size;
    }

    protected override void Draw(Painter painter)
    {
        Texture texture = Sprite?.Texture ?? Texture.White;
        painter.Quad(Transform.World, Rect.Bounds, Sprite?.UV ?? new Bounds(0, 0, 1, 1), texture, Color * Material.Color, Material.Look);
    }
}
