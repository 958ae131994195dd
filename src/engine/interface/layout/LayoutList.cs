namespace TootleTown.Engine;

/// <summary>All layouts that are on show. Outer ones came first, so they are looked at last.</summary>
internal sealed class LayoutList
{
    /// <summary>Layouts that never agree go on in the next frame.</summary>
    private const int MostRounds = 6;

    private readonly List<LayoutGroup> _groups = [];

    public void Add(LayoutGroup group) => _groups.Add(group);

    public void Remove(LayoutGroup group) => _groups.Remove(group);

    public void Update()
    {
        // What one arranges may change what another one has seen: a list grows, a text breaks at another place.
        for (int round = 0; round < MostRounds; round++)
        {
            bool changed = false;
            for (int i = _groups.Count - 1; i >= 0; i--)
                changed |= _groups[i].Update();
            if (!changed)
                return;
        }
    }
}
