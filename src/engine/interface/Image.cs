using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Shows a sprite on a canvas, as large as its rectangle; only the sprite's margin hangs over.</summary>
public sealed class Image : Graphic
{
    /// <summary>A picture that is shown so many times as large as it was drawn is soft.</summary>
    private const float SoftAt = 1.4f;

    private static readonly Sprite _plain = Sprite.Whole(Texture.White);

    public Sprite? Sprite { get; set; }

    /// <summary>What becomes of the picture when the rectangle has another size.</summary>
    public SpriteMode Mode { get; set; }

    /// <summary>Keeps the picture's proportions: it is as large as the rectangle allows, in its middle.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>How much of the picture is shown, from 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    /// <summary>The side at which <see cref="Fill"/> begins.</summary>
    public Side FillOrigin { get; set; }

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null)
            Rect.Size = Sprite.Size * 100;
    }

    internal override void NoteTextures() => Sprite?.Texture.NoteDrawn();

    protected override void Draw(Painter painter)
    {
        Sprite sprite = Sharp(Sprite ?? _plain);
        var shape = new PlacedSprite(sprite, Area(sprite), KeepAspect ? SpriteMode.Simple : Mode, 100 / sprite.PixelsPerUnit, Fill, FillOrigin);
        if (FillsWindow)
            shape.DrawAcrossWindow(painter, Transform.World, Color * Material.Tint, Material.Look);
        else
            shape.Draw(painter, Transform.World, Color * Material.Tint, Material.Look);
    }

    /// <summary>The larger drawing of what is enlarged a good deal, as soon as it is there.</summary>
    private Sprite Sharp(Sprite sprite)
    {
        if (sprite.Large is not { } large || Area(sprite).Width < sprite.Inside.Width * SoftAt)
            return sprite;
        large.Texture.NoteDrawn();
        return large.Texture.Image == null ? sprite : large;
    }

    private Bounds Area(Sprite sprite)
    {
        Bounds area = Rect.Bounds;
        if (!KeepAspect)
            return area;
        Vector2 size = sprite.Inside.Size;
        return Bounds.FromCenter(area.Center, size * MathF.Min(area.Width / size.X, area.Height / size.Y));
    }
}
