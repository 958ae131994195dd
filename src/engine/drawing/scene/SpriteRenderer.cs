using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Shows a sprite in the world.</summary>
public sealed class SpriteRenderer : Renderer
{
    private Vector2? _size;
    private bool _announced;
    private Sprite? _made;

    public Sprite? Sprite { get; set; }

    /// <summary>Makes the sprite when it is first drawn, as soon as all pictures are there that it may be put together from.</summary>
    public Func<Sprite>? Maker { get; set; }

    /// <summary>Mirrors the picture left to right, about its pivot.</summary>
    public bool FlipX { get; set; }

    /// <summary>What becomes of the picture when <see cref="Size"/> is not its own.</summary>
    public SpriteMode Mode { get; set; }

    /// <summary>The size in which the thing on the picture is drawn, in units of the object. It is the sprite's own until it is set.</summary>
    public Vector2 Size
    {
        get => _size ?? Sprite?.Size ?? Vector2.Zero;
        set => _size = value;
    }

    /// <summary>How much of the picture is shown, from 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    /// <summary>The side at which <see cref="Fill"/> begins.</summary>
    public Side FillOrigin { get; set; }

    /// <summary>The edges of the thing on the picture, without shadows and rims that hang over.</summary>
    public override Bounds Bounds => Sprite == null ? Bounds.FromCenter(Transform.World.Translation, Vector2.Zero) : Area(Sprite).Transform(Place);

    private Matrix3x2 Place => FlipX ? Matrix3x2.CreateScale(-1, 1) * Transform.World : Transform.World;

    /// <summary>Takes the sprite's own size again.</summary>
    public void ResetSize() => _size = null;

    protected override void OnGone()
    {
        // It may be as large as the board, and is nobody else's.
        _made?.Texture.Free();
    }

    protected override void Draw(Painter painter)
    {
        if (Sprite == null && Maker != null && Stage.Pictures.Ready)
        {
            // The frame that brings a new scene to a window has enough to do.
            if (_announced || !Stage.Pictures.Live)
                Sprite = _made = Maker();
            _announced = true;
        }
        if (Sprite == null)
            return;
        var shape = new PlacedSprite(Sprite, Area(Sprite), Mode, 1 / Sprite.PixelsPerUnit, Fill, FillOrigin);
        if (FillsWindow)
            shape.DrawAcrossWindow(painter, Place, Tint, Finish.Look);
        else
            shape.Draw(painter, Place, Tint, Finish.Look);
    }

    private Bounds Area(Sprite sprite)
    {
        Vector2 size = Size;
        Bounds inside = sprite.Inside;
        Vector2 pivot = (sprite.Pivot - new Vector2(sprite.Margin.X, sprite.Margin.Y)) / inside.Size * size;
        return new Bounds(-pivot.X, -pivot.Y, size.X - pivot.X, size.Y - pivot.Y);
    }
}
