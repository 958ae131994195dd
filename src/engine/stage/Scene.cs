namespace TootleTown.Engine;

/// <summary>A set of objects that come and go together.</summary>
public sealed class Scene
{
    private readonly List<StageObject> _roots = [];

    internal Scene(string name) => Name = name;

    public string Name { get; }

    /// <summary>The objects without a parent, in their order.</summary>
    public IReadOnlyList<StageObject> Roots => _roots;

    /// <summary>False while the scene is being built: its objects wake together.</summary>
    internal bool Awake { get; private set; }

    internal void Add(StageObject root)
    {
        _roots.Add(root);
        root.RootScene = this;
    }

    internal void Remove(StageObject root)
    {
        _roots.Remove(root);
        root.RootScene = null;
    }

    internal int IndexOf(StageObject root) => _roots.IndexOf(root);

    internal void Place(StageObject root, int index)
    {
        _roots.Remove(root);
        _roots.Insert(Math.Clamp(index, 0, _roots.Count), root);
    }

    internal void Wake()
    {
        Awake = true;
        foreach (StageObject root in _roots.ToArray())
            root.RefreshActivity();
    }

    internal void Clear()
    {
        while (_roots.Count > 0)
            _roots[^1].DestroyNow();
    }
}
