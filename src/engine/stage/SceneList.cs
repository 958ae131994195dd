namespace TootleTown.Engine;

/// <summary>The scenes that can be shown, each known by its name, and the one that is.</summary>
public sealed class SceneList
{
    private readonly Dictionary<string, (Action Build, string[] Pictures)> _known = [];
    private string? _next;

    /// <summary>The old scene and the loading of the new one have left things behind.</summary>
    private bool _littered;

    internal SceneList()
    {
        Active = new Scene("");
        Lasting = new Scene("Lasting");
        Active.Wake();
        Lasting.Wake();
    }

    /// <summary>The scene on show. New objects without a parent go here.</summary>
    public Scene Active { get; private set; }

    /// <summary>Holds what outlives every scene.</summary>
    public Scene Lasting { get; }

    /// <summary>A scene was cleared away; the next one does not stand yet.</summary>
    public event Action<Scene>? Unloaded;

    /// <summary>Makes a scene known. Its builder puts objects into the active scene; they wake when it is done.</summary>
    /// <param name="pictures">How the names of the pictures begin that it shows at once, such as "board/".</param>
    public void Register(string name, Action build, params string[] pictures) => _known[name] = (build, pictures);

    public bool Knows(string name) => _known.ContainsKey(name);

    /// <summary>The first active component of a class in the scene on show, then in what outlives scenes; none when there is none.</summary>
    public T? Find<T>() where T : class
    {
        foreach (Scene scene in new[] { Active, Lasting })
            foreach (StageObject root in scene.Roots)
                if (root.ActiveSelf && root.GetInChildren<T>() is { } found)
                    return found;
        return null;
    }

    /// <summary>Changes to another scene at the end of this frame. The last call in a frame holds.</summary>
    /// <exception cref="ArgumentException">Nobody registered that scene.</exception>
    public void Load(string name)
    {
        if (!Knows(name))
            throw new ArgumentException($"there is no scene '{name}'");
        _next = name;
    }

    /// <summary>Builds the first scene at once: then the first picture that the player sees is that of a scene.</summary>
    /// <inheritdoc cref="Load"/>
    public void Begin(string name)
    {
        Load(name);
        ChangeIfAsked();
    }

    /// <summary>Loads the pictures of a scene while this one goes on, then changes to it.</summary>
    /// <inheritdoc cref="Load"/>
    public void LoadInBackground(string name)
    {
        if (!Knows(name))
            throw new ArgumentException($"there is no scene '{name}'");
        Stage.Pictures.Preload(Stage.Pictures.Names.Where(picture => _known[name].Pictures.Any(picture.StartsWith)), () => Load(name));
    }

    /// <summary>Moves an object without a parent into another scene.</summary>
    internal void Move(StageObject root, Scene scene)
    {
        if (root.Transform.Parent != null)
            throw new InvalidOperationException($"'{root}' has a parent: it stays with it");
        root.RootScene?.Remove(root);
        scene.Add(root);
        root.RefreshActivity();
    }

    internal void ChangeIfAsked()
    {
        if (_next is not { } name)
        {
            SweepWhenReady();
            return;
        }
        _next = null;
        Scene old = Active;
        old.Clear();
        Unloaded?.Invoke(old);
        Stage.Pictures.ChangeScene();
        Active = new Scene(name);
        Stage.Need(_known[name].Build);
        Active.Wake();
        // A canvas may have woken before the camera that it fills.
        Stage.Scenery.FitCanvases();
        _littered = true;
    }

    internal void Clear()
    {
        Active.Clear();
        Lasting.Clear();
    }

    /// <summary>Once all pictures of a new scene are there, nothing moves yet: the right moment. A run without a window has no need.</summary>
    private void SweepWhenReady()
    {
        if (!_littered || !Stage.Pictures.Live || !Stage.Pictures.Ready)
            return;
        _littered = false;
        NativeMemory.Sweep();
    }
}
