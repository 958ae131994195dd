namespace TootleTown.Engine;

/// <summary>Tells things when the mouse, or a finger that is down, comes over them and goes.</summary>
internal sealed class Hovering
{
    private List<Component> _now = [];
    private List<Component> _before = [];

    /// <param name="topmost">What lies under the pointer; none when nothing can be touched.</param>
    public void Update(StageObject? topmost)
    {
        (_now, _before) = (_before, _now);
        _now.Clear();
        for (Transform? place = topmost?.Transform; place != null; place = place.Parent)
            foreach (Component component in place.Object.Components)
                if (component is IHoverable && component.Running)
                    _now.Add(component);
        foreach (Component old in _before)
            if (old.Running && !_now.Contains(old))
                Stage.Guard(old, static component => ((IHoverable)component).OnPointerExit());
        foreach (Component now in _now)
            if (!_before.Contains(now))
                Stage.Guard(now, static component => ((IHoverable)component).OnPointerEnter());
    }
}
