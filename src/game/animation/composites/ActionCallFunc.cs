/*
 * Steps the wrapped action directly instead of through the base methods, so that both Play and
 * Update end in CheckFinished, which notices the finish and calls back.
 */
namespace Tesmer.Actions;

/// <summary>Calls back when an action has finished by itself; never when it is stopped, not even by force.</summary>
public sealed class ActionCallFunc : ActionWrapper
{
    private Callback? _callback;

    public static ActionCallFunc Create(ActionX action, Callback? callback)
    {
        var created = new ActionCallFunc();
        created.Construct(action, callback);
        return created;
    }

    public void Construct(ActionX action, Callback? callback)
    {
        base.Construct(action);
        _callback = callback;
    }

    public override void Play()
    {
        if (_isFinished)
            return;
        _action.Play();
        CheckFinished();
    }

    public override bool Update(float deltaTime)
    {
        if (_isFinished)
            return true;
        _action.Update(deltaTime);
        CheckFinished();
        return _isFinished;
    }

    private void CheckFinished()
    {
        // Tested again because a callback inside the wrapped action may have stopped this one
        // during the step.
        if (_isFinished || !_action.Finished)
            return;
        // Set before the call; set afterwards, it would overwrite the state left by a callback
        // that replays this action.
        _isFinished = true;
        _callback?.Invoke();
    }
}
