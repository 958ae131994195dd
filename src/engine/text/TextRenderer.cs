using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Shows a text in the world. Its sizes are canvas units: 100 of them are one unit of the world.</summary>
public sealed class TextRenderer : Renderer, IText
{
    private static readonly Matrix3x2 _fromCanvasUnits = Matrix3x2.CreateScale(0.01f);

    public TextBlock Block { get; } = new() { Wrap = false };

    public override Bounds Bounds => Block.Bounds.Transform(_fromCanvasUnits * Transform.World);

    protected override void Draw(Painter painter) =>
        Block.Draw(painter, _fromCanvasUnits * Transform.World, Vector2.Zero, Tint, Finish.Look);
}
