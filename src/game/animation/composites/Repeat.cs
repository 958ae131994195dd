namespace Tesmer.Actions;

/// <summary>Plays an action again and again.</summary>
public sealed class Repeat : ActionWrapper
{
    private int _repeat;
    private int _remaining;

    public override float Duration => _repeat < 0 ? -1 : _action.Duration * _repeat;

    /// <param name="repeat">How often; less than 0 for ever.</param>
    public static Repeat Create(ActionX action, int repeat = -1)
    {
        var created = new Repeat();
        created.Construct(action, repeat);
        return created;
    }

    /// <inheritdoc cref="Create"/>
    public void Construct(ActionX action, int repeat = -1)
    {
        base.Construct(action);
        _repeat = repeat;
    }

    public override void Play()
    {
        if (_isFinished)
            return;
        _remaining = _repeat;
        _action.Play();
        // What takes no time is done at once as often as it should. For ever, that is once a step.
        while (_remaining > 0 && !_isFinished && _action.Finished)
            GoOn();
    }

    public override bool Update(float deltaTime)
    {
        if (_isFinished)
            return true;
        _action.Update(deltaTime);
        if (!_isFinished && _action.Finished)
            GoOn();
        return _isFinished;
    }

    private void GoOn()
    {
        if (_repeat >= 0 && --_remaining < 1)
            _isFinished = true;
        else
            _action.Replay();
    }
}
