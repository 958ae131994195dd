namespace Tesmer;

/// <summary>A flower bed inside the board: no road.</summary>
public sealed class Block : Entity
{
    public override EntityType Type => EntityType.Block;
}
