/*
 * Draws a sprite as one textured quad, whose local rectangle also gives the world bounds.
 */
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Shows a sprite in the world.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set; }

    /// <summary>Mirrors the picture left to right.</summary>
    public bool FlipX { get; set; }

    public override Bounds Bounds => Area.Transform(Transform.World);

    private Bounds Area
    {
        get
        {
            if (Sprite == null)
                return default;
            Vector2 size = Sprite.Size;
            // Brought to the units of the size, so the pivot lands on the local origin: 50 pixels
            // at 100 per unit put the left edge at -0.5.
            Vector2 pivot = Sprite.Pivot / Sprite.PixelsPerUnit;
            return new Bounds(-pivot.X, -pivot.Y, size.X - pivot.X, size.Y - pivot.Y);
        }
    }

    protected override void Draw(Painter painter)
    {
        if (Sprite == null)
            return;
        Bounds uv = Sprite.UV;
        // Only the texture's edges change places: the quad and its bounds stay put, even with an
        // off-centre pivot.
        if (FlipX)
            uv = uv with { Left = uv.Right, Right = uv.Left };
        painter.Quad(Transform.World, Area, uv, Sprite.Texture, Color * Finish.Color, Finish.Look);
    }
}
