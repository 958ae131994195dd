namespace TootleTown.Engine;

/// <summary>The components that are called in one phase of the frame, in the order in which they came.</summary>
internal sealed class PhaseList(Phases phase, Action<Component> call)
{
    private readonly List<Component> _components = [];

    public void Add(Component component)
    {
        if ((component.Listed & phase) != 0)
            return;
        component.Listed |= phase;
        _components.Add(component);
    }

    /// <summary>Calls everyone who was there when the pass began. Who rests leaves the list.</summary>
    public void Run()
    {
        int count = _components.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            Component component = _components[i];
            if (!component.Running)
            {
                component.Listed &= ~phase;
                continue;
            }
            _components[kept++] = component;
            if (component.Started && !component.Object.Still)
                Stage.Guard(component, call);
        }
        _components.RemoveRange(kept, count - kept);
    }
}
