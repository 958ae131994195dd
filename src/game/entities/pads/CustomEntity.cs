namespace Tesmer;

/// <summary>Something that has landed, in each of the cells that it blocks from now on.</summary>
public sealed class CustomEntity : Entity
{
    public override EntityType Type => EntityType.EmptyObject;

    public override bool LayoutEnabled => false;

    public override bool CanHighlightJump => false;
}
