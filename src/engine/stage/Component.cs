namespace TootleTown.Engine;

/// <summary>
/// One behaviour or look of a stage object. The stage calls the hooks below; a class overrides those that it needs,
/// and only those cost time.
/// </summary>
/// <remarks>
/// Order of a life: <see cref="OnCreate"/> once, when the object is first active (for a component that is added to an
/// active object: inside the adding); <see cref="OnEnable"/> and <see cref="OnDisable"/> at every change of being active;
/// <see cref="OnFirstFrame"/> once, before the first frame; then the frames; <see cref="OnGone"/> at the end.
/// </remarks>
public abstract class Component
{
    internal static readonly Action<Component> FirstFrameCall = static c => c.OnFirstFrame();
    internal static readonly Action<Component> FixedStepCall = static c => c.OnFixedStep();
    internal static readonly Action<Component> FrameCall = static c => c.OnFrame();
    internal static readonly Action<Component> LateFrameCall = static c => c.OnLateFrame();

    private bool _enabled = true;

    /// <summary>The object that carries this component.</summary>
    public StageObject Object { get; private set; } = null!;

    public Transform Transform => Object.Transform;

    /// <summary>The object's rectangle on a canvas; made on first use.</summary>
    public UIRect Rect => Object.Rect;

    /// <summary>Its number among all components of the process, in the order of creation.</summary>
    public int Id { get; } = StageObject.NextId();

    /// <summary>A disabled component gets no frames and draws nothing.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            Refresh();
        }
    }

    /// <summary>Whether it is enabled and its object is active: the times in which it gets frames.</summary>
    public bool Running { get; private set; }

    /// <summary>Whether nothing can be played any more when one of its hooks or routines fails: see <see cref="Stage.Need"/>.</summary>
    protected internal virtual bool IsNeeded => false;

    /// <summary>Whether one of its hooks or routines has failed so far: it may lack something.</summary>
    public bool HasFailed { get; private set; }

    internal bool Created { get; private set; }
    internal bool Started { get; set; }
    internal bool Gone { get; private set; }

    /// <summary>The phases in whose lists it stands now.</summary>
    internal Phases Listed { get; set; }

    /// <summary>Destroys this component alone, at the end of the frame.</summary>
    public void Destroy() => Stage.Doom(this);

    /// <summary>Runs steps that rest between frames (see <see cref="Wait"/>). They end with this component or when its object is put to rest.</summary>
    public Routine StartRoutine(IEnumerator<Wait?> steps) => Stage.Routines.Start(this, steps);

    internal void Attach(StageObject carrier) => Object = carrier;

    internal void Create()
    {
        if (Created || Gone)
            return;
        Created = true;
        Stage.Guard(this, static c => c.OnCreate());
    }

    /// <summary>Brings <see cref="Running"/> in line with the flags it follows from, and tells the component.</summary>
    internal void Refresh()
    {
        bool running = _enabled && Created && !Gone && Object.ActiveInTree;
        if (running == Running)
            return;
        Running = running;
        if (running)
        {
            Stage.Enlist(this);
            Stage.Guard(this, static c => c.OnEnable());
        }
        else
        {
            Stage.Guard(this, static c => c.OnDisable());
        }
    }

    internal void End()
    {
        if (Gone)
            return;
        if (Running)
        {
            Running = false;
            Stage.Guard(this, static c => c.OnDisable());
        }
        Gone = true;
        if (Created)
            Stage.Guard(this, static c => c.OnGone());
    }

    /// <summary>A hook or routine of it has failed, which nobody may have to pay for: it lets go of the input.</summary>
    internal void Fail()
    {
        HasFailed = true;
        Stage.Pointers.Release(this);
        Stage.Guard(OnFailed);
    }

    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnFirstFrame() { }

    protected virtual void OnFixedStep() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    protected virtual void OnDisable() { }

    protected virtual void OnGone() { }

    /// <summary>One of the other hooks or a routine has failed: the place to let others go on who wait for it.</summary>
    protected virtual void OnFailed() { }
}
