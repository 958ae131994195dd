using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Shows a sprite on a canvas, as large as its rectangle; only the sprite's margin hangs over.</summary>
public sealed class Image : Graphic
{
    public Sprite? Sprite { get; set; }

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null)
            Rect.Size = Inside(Sprite);
    }

    protected override void Draw(Painter painter)
    {
        Texture texture = Sprite?.Texture ?? Texture.White;
        painter.Quad(Transform.World, Area(), Sprite?.UV ?? new Bounds(0, 0, 1, 1), texture, Color * Material.Color, Material.Look);
    }

    /// <summary>The rectangle with the sprite's margin around it.</summary>
    private Bounds Area()
    {
        Bounds area = Rect.Bounds;
        if (Sprite == null)
            return area;
        Vector2 scale = area.Size / Inside(Sprite);
        Vector4 margin = Sprite.Margin * new Vector4(scale, scale.X, scale.Y);
        return new Bounds(area.Left - margin.X, area.Bottom - margin.Y, area.Right + margin.Z, area.Top + margin.W);
    }

    private static Vector2 Inside(Sprite sprite) =>
        sprite.Area.Size - new Vector2(sprite.Margin.X + sprite.Margin.Z, sprite.Margin.Y + sprite.Margin.W);
}
