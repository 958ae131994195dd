namespace TootleTown.Engine;

/// <summary>Shows a text on a canvas, inside its rectangle.</summary>
public sealed class Label : Graphic, IText
{
    public TextBlock Block { get; } = new();

    protected override void Draw(Painter painter)
    {
        Block.Box = Rect.Size;
        Block.Draw(painter, Transform.World, Rect.Bounds.Center, Color * Material.Color);
    }
}
