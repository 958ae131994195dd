namespace TootleTown.Engine;

/// <summary>A thing on the stage: a name, a place in the tree, and the components that make it what it is.</summary>
public sealed class StageObject
{
    private static int _lastId;

    private readonly List<Component> _components = [];
    private bool _activeSelf = true;
    private bool _wakesEarly;

    /// <summary>Makes an empty object below a parent, or at the root of the active scene.</summary>
    public StageObject(string name, Transform? parent = null) : this(name, parent, parent == null ? Stage.Scenes.Active : null)
    {
    }

    /// <summary>Makes an empty object at the root of a scene.</summary>
    public StageObject(string name, Scene scene) : this(name, null, scene)
    {
    }

    private StageObject(string name, Transform? parent, Scene? scene)
    {
        Name = name;
        Transform = new Transform(this);
        if (parent != null)
            Transform.SetParent(parent, worldPositionStays: false);
        else
            scene!.Add(this);
        RefreshActivity();
    }

    public string Name { get; set; }

    /// <summary>Its number among all objects of the process, in the order of creation.</summary>
    public int Id { get; } = NextId();

    public Transform Transform { get; }

    /// <summary>Its rectangle on a canvas; made on first use.</summary>
    public UIRect Rect => Transform.Rect ?? new UIRect(Transform);

    /// <summary>The recipe that built it, if one did.</summary>
    public Template? Template { get; internal set; }

    /// <summary>The scene whose tree it stands in.</summary>
    public Scene Scene => Transform.Root.Object.RootScene!;

    public Listing<Component> Components => new(_components);

    /// <summary>Its own switch, whatever its parents say.</summary>
    public bool ActiveSelf => _activeSelf;

    /// <summary>Whether it and all its parents are switched on.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>Whether time stands still for it.</summary>
    public bool Still { get; private set; }

    internal Scene? RootScene { get; set; }

    /// <summary>True while a recipe is still building it: nothing wakes before all of it stands.</summary>
    internal bool Dormant { get; private set; }

    internal bool Gone { get; private set; }

    /// <summary>Switches the object and all below it on or off.</summary>
    public void SetActive(bool active)
    {
        if (_activeSelf == active || Gone)
            return;
        _activeSelf = active;
        RefreshActivity();
    }

    /// <summary>Wakes an object without a parent while its scene is still being built: for what the others need then.</summary>
    public void WakeEarly()
    {
        _wakesEarly = true;
        RefreshActivity();
    }

    /// <summary>
    /// Lets time stand still, or go on, for the object and all that is below it now. It is still seen, but gets no frames, and its
    /// motions and routines wait.
    /// </summary>
    public void SetStill(bool still)
    {
        Still = still;
        foreach (Transform child in Transform.Children)
            child.Object.SetStill(still);
    }

    /// <summary>Adds a component. On an active object it is created and enabled before this returns.</summary>
    /// <param name="setUp">Sets it up before its <c>OnCreate</c> runs.</param>
    public T Add<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var component = new T();
        component.Attach(this);
        _components.Add(component);
        setUp?.Invoke(component);
        if (ActiveInTree)
        {
            component.Create();
            component.Refresh();
        }
        return component;
    }

    /// <summary>The first component of a class or interface on this object, or none.</summary>
    public T? Get<T>() where T : class
    {
        foreach (Component component in _components)
            if (component is T match)
                return match;
        return null;
    }

    /// <summary>The first component of a class or interface, added when there is none.</summary>
    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first match on the object itself, then on its active descendants, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (Transform child in Transform.Children)
            if ((includeInactive || child.Object.ActiveSelf) && child.Object.GetInChildren<T>(includeInactive) is { } match)
                return match;
        return null;
    }

    /// <summary>The first match on the object itself, then on its parents.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (Transform? place = Transform; place != null; place = place.Parent)
            if (place.Object.Get<T>() is { } match)
                return match;
        return null;
    }

    /// <summary>Collects every match in the tree, depth first, the object itself first.</summary>
    public void CollectInChildren<T>(List<T> matches, bool includeInactive = false) where T : class
    {
        foreach (Component component in _components)
            if (component is T match)
                matches.Add(match);
        foreach (Transform child in Transform.Children)
            if (includeInactive || child.Object.ActiveSelf)
                child.Object.CollectInChildren(matches, includeInactive);
    }

    /// <summary>A new object from the recipe that built this one, in this one's local place and switched on or off as it is.</summary>
    /// <exception cref="InvalidOperationException">No recipe built this object.</exception>
    public StageObject Copy(Transform? parent = null)
    {
        if (Template == null)
            throw new InvalidOperationException($"'{Name}' can't be copied: no template built it");
        StageObject copy = Template.Create(parent);
        copy.Transform.TakeLocalPlace(Transform);
        copy.SetActive(ActiveSelf);
        return copy;
    }

    /// <summary>Keeps the object when scenes change. Only for objects without a parent.</summary>
    public void Persist() => Stage.Scenes.Move(this, Stage.Scenes.Lasting);

    /// <summary>Destroys the object and all below it, at the end of the frame. Until then it stays usable.</summary>
    public void Destroy() => Stage.Doom(this);

    /// <summary>Destroys the object and all below it before this returns.</summary>
    public void DestroyNow()
    {
        if (Gone)
            return;
        EndTree();
        Transform.Leave();
        RootScene?.Remove(this);
    }

    public override string ToString() => Name;

    internal static int NextId() => ++_lastId;

    internal void Remove(Component component)
    {
        component.End();
        _components.Remove(component);
    }

    /// <summary>Builds onto this object without waking anything, then wakes all of it at once.</summary>
    internal void Build(Action<StageObject> build)
    {
        Dormant = true;
        RefreshActivity();
        try
        {
            build(this);
        }
        finally
        {
            Dormant = false;
            RefreshActivity();
        }
    }

    /// <summary>Brings the tree in line with its switches: first every new component is created, then they are enabled.</summary>
    internal void RefreshActivity()
    {
        bool parentActive = Transform.Parent?.Object.ActiveInTree ?? (_wakesEarly || RootScene is { Awake: true });
        if (!SpreadActivity(parentActive))
            return;
        if (ActiveInTree)
            CreateTree();
        EnableTree();
    }

    private bool SpreadActivity(bool parentActive)
    {
        bool active = _activeSelf && !Dormant && !Gone && parentActive;
        if (active == ActiveInTree)
            return false;
        ActiveInTree = active;
        foreach (Transform child in Transform.Children)
            child.Object.SpreadActivity(active);
        return true;
    }

    // The hooks may add, move and destroy: both walks go by index and look again each time.
    private void CreateTree()
    {
        for (int i = 0; i < _components.Count && ActiveInTree; i++)
            _components[i].Create();
        for (int i = 0; i < Transform.Children.Count && ActiveInTree; i++)
            if (Transform.Children[i].Object.ActiveInTree)
                Transform.Children[i].Object.CreateTree();
    }

    private void EnableTree()
    {
        for (int i = 0; i < _components.Count; i++)
            _components[i].Refresh();
        for (int i = 0; i < Transform.Children.Count; i++)
            Transform.Children[i].Object.EnableTree();
    }

    private void EndTree()
    {
        ActiveInTree = false;
        for (int i = Transform.Children.Count - 1; i >= 0; i--)
            Transform.Children[i].Object.EndTree();
        for (int i = _components.Count - 1; i >= 0; i--)
            _components[i].End();
        Gone = true;
    }
}
