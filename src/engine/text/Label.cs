namespace TootleTown.Engine;

/// <summary>Shows a text on a canvas, inside its rectangle.</summary>
public sealed class Label : Graphic, IText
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

    protected override void Draw(Painter painter) =>
        Block.Draw(painter, Transform.World, Rect.Bounds.Center, Color * Material.Tint, Material.Look);
}
