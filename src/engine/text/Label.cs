using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Shows a text on a canvas, inside its rectangle.</summary>
public sealed class Label : Graphic, IText, ILayoutSize
{
    private readonly TextBlock _block = new();

    public TextBlock Block
    {
        get
        {
            _block.Box = Rect.Size;
            return _block;
        }
    }

    /// <summary>The size of the text in one line or, when it wraps, in the width that it has.</summary>
    public Vector2 PreferredSize => _block.Measure(_block.Wrap ? Rect.Width : 0);

    protected override void Draw(Painter painter) =>
        Block.Draw(painter, Transform.World, Rect.Bounds.Center, Color * Material.Tint, Material.Look);
}
