namespace TootleTown.Engine;

/// <summary>
/// A recipe for an object: a method that fills an empty one. Nothing in the new tree wakes before all of it stands, so
/// the order of the recipe's lines does not matter to the components.
/// </summary>
public sealed class Template(string name, Action<StageObject> build)
{
    public string Name => name;

    /// <summary>Builds an object below a parent, or at the root of the active scene.</summary>
    /// <param name="setUp">Changes the new object before anything in it wakes.</param>
    public StageObject Create(Transform? parent = null, Action<StageObject>? setUp = null)
    {
        var created = new StageObject(name, parent) { Template = this };
        created.Build(root =>
        {
            build(root);
            setUp?.Invoke(root);
        });
        return created;
    }

    public override string ToString() => name;
}
