namespace TootleTown.Engine;

/// <summary>All layouts that are on show. Outer ones came first, so they are looked at last.</summary>
internal sealed class LayoutList
{
    private readonly List<LayoutGroup> _groups = [];

    public void Add(LayoutGroup group) => _groups.Add(group);

    public void Remove(LayoutGroup group) => _groups.Remove(group);

    public void Update()
    {
        for (int i = _groups.Count - 1; i >= 0; i--)
            _groups[i].Update();
    }
}
