namespace Tesmer;

/// <summary>Marks the ground on which something lands. It covers several cells and blocks none.</summary>
public sealed class Pad : EntityGroup
{
    private PadController _controller = null!;

    public override EntityType Type => _controller.PadType;

    public override bool LayoutEnabled => false;

    public override string Serialize() => _controller.Serialize();

    public void Construct(PadController controller) => _controller = controller;
}
