namespace Tesmer;

public sealed partial class EntityFactory
{
    /// <summary>The launch pad. Its arrow points right until it is told otherwise.</summary>
    public Template Deployer { get; } = new("Deployer", root =>
    {
        root.Add<SortingGroup>();
        AddPicture(root, "Pad", "board/deployer-pad", 0);
        AddPicture(root, "Arrow", "board/deployer-arrow", 1);
    });

    /// <summary>A square of a flower bed. The bed itself is drawn as a whole.</summary>
    public Template Block { get; } = new("Block", static _ => { });

    private static StageObject AddPicture(StageObject root, string name, string picture, int order)
    {
        var child = new StageObject(name, root.Transform);
        child.Add<SpriteRenderer>(renderer => (renderer.Sprite, renderer.SortingOrder) = (Stage.Pictures.Get(picture), order));
        return child;
    }
}
