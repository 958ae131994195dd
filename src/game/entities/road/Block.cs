namespace Tesmer;

/// <summary>A flower bed inside the board: no road, and nothing else grows there.</summary>
public sealed class Block : Entity
{
    public override EntityType Type => EntityType.Block;

    /// <summary>The bed is part of the board.</summary>
    public override bool LayoutEnabled => false;

    public override bool CanHighlightJump => false;

    public override bool EnableToAdd(EntityType type) => false;
}
