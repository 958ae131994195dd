namespace Tesmer.Actions;

/// <summary>
/// Something that happens over time: one change of one thing, or a tree of such. A runner moves it on
/// (<see cref="ExtensionMethods.PlayAction(StageObject, ActionX, UpdateType)"/>), or an owner that calls <see cref="Update"/> itself.
/// </summary>
/// <remarks>
/// It is ready once it is built, runs from <see cref="Play"/> on and then is finished: playing, moving on and stopping it do
/// nothing until it is reset. So a tree can be built once and replayed for ever. Whatever calls back may stop or replay the
/// tree that it is called from.
/// </remarks>
public abstract partial class ActionX
{
    protected StageObject? _target;
    protected bool _isFinished = true;

    public bool Finished => _isFinished;

    /// <summary>Seconds; less than 0 for what runs until it is stopped, 0 for much that can't tell.</summary>
    public virtual float Duration => 0;

    /// <summary>What it changes. Another one may take its place between two plays.</summary>
    public virtual StageObject? Target { get => _target; set => _target = value; }

    protected Transform Transform => _target!.Transform;

    /// <summary>Makes it ready.</summary>
    public void Construct() => _isFinished = false;

    /// <summary>Shows its first moment. What takes no time is finished when this returns.</summary>
    public virtual void Play()
    {
        if (!_isFinished && OnPlay())
            _isFinished = true;
    }

    /// <summary>Lets time pass; answers whether it is finished.</summary>
    public virtual bool Update(float deltaTime)
    {
        if (!_isFinished && OnUpdate(deltaTime))
            _isFinished = true;
        return _isFinished;
    }

    /// <summary>Ends it where it is.</summary>
    public void Stop() => Stop(false);

    /// <param name="forceEnd">Jumps to its end: last values are shown, what still had to be called is called.</param>
    public virtual void Stop(bool forceEnd)
    {
        if (_isFinished)
            return;
        // First, so that a last callback that stops everything again finds nothing left to stop.
        _isFinished = true;
        OnStop(forceEnd);
    }

    /// <summary>Makes it ready again, with its clocks at the beginning.</summary>
    public virtual void Reset() => _isFinished = false;

    public virtual void Replay()
    {
        Reset();
        Play();
    }

    /// <returns>Whether it is finished.</returns>
    protected virtual bool OnPlay() => true;

    /// <inheritdoc cref="OnPlay"/>
    protected virtual bool OnUpdate(float deltaTime) => true;

    protected virtual void OnStop(bool forceEnd) { }
}
