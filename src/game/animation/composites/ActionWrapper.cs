/*
 * Forwards play, update, stop and reset to one inner action and takes over its finished state
 * after each step. The inner action is null until Construct has run, so that comes first.
 */
namespace Tesmer.Actions;

/// <summary>An action round another one: it is stopped, reset and aimed with it, and finished when it is.</summary>
public abstract class ActionWrapper : ActionX
{
    protected ActionX _action = null!;

    public override float Duration => _action.Duration;

    public override StageObject? Target { get => _action.Target; set => _action.Target = value; }

    public override void Play()
    {
        if (_isFinished)
            return;
        _action.Play();
        // Or-ed, not assigned: a finish set on this wrapper during the inner Play survives even if
        // the inner action is unfinished.
        _isFinished |= _action.Finished;
    }

    public override bool Update(float deltaTime)
    {
        if (_isFinished)
            return true;
        _action.Update(deltaTime);
        return _isFinished |= _action.Finished;
    }

    public override void Reset()
    {
        _action.Reset();
        base.Reset();
    }

    protected void Construct(ActionX action)
    {
        Construct();
        _action = action;
    }

    protected override void OnStop(bool forceEnd) => _action.Stop(forceEnd);
}
