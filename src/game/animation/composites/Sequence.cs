namespace Tesmer.Actions;

/// <summary>Runs actions one after another.</summary>
/// <remarks>
/// The next one is played in the step in which the last one finished, and gets its first time in the following step: what is
/// left of a step is lost.
/// </remarks>
public sealed class Sequence : ActionX
{
    private ActionX[] _actions = null!;
    private int _currentIdx;

    /// <summary>All durations together; less than 0 when one has no end.</summary>
    public override float Duration
    {
        get
        {
            float sum = 0;
            foreach (ActionX action in _actions)
            {
                float duration = action.Duration;
                if (duration < 0)
                    return duration;
                sum += duration;
            }
            return sum;
        }
    }

    public override StageObject? Target
    {
        set
        {
            base.Target = value;
            foreach (ActionX action in _actions)
                action.Target = value;
        }
    }

    /// <summary>A sequence; a single action comes back as it is.</summary>
    public static ActionX Create(params ActionX[] actions)
    {
        if (actions.Length == 1)
            return actions[0];
        var sequence = new Sequence();
        sequence.Construct(actions);
        return sequence;
    }

    public static ActionX Create(List<ActionX> actions) => Create(actions.ToArray());

    /// <summary>The same without the missing ones; none when all are missing.</summary>
    public static ActionX? SafeCreate(params ActionX?[] actions)
    {
        ActionX[] present = [.. actions.OfType<ActionX>()];
        return present.Length == 0 ? null : Create(present);
    }

    /// <summary>Calls back after an action. A forced stop calls too.</summary>
    public static ActionX Create(ActionX action, Callback? callback) =>
        callback == null ? action : Create(action, CallFunc.Create(callback));

    /// <inheritdoc cref="Create(ActionX, Callback?)"/>
    public static ActionX Create(ActionX action1, ActionX action2, Callback? callback) =>
        callback == null ? Create(action1, action2) : Create(action1, action2, CallFunc.Create(callback));

    /// <inheritdoc cref="Create(ActionX, Callback?)"/>
    public static ActionX Create(ActionX action1, ActionX action2, ActionX action3, Callback? callback) =>
        callback == null ? Create(action1, action2, action3) : Create(action1, action2, action3, CallFunc.Create(callback));

    public static ActionX Create(float delay, Callback? callback) => Create(delay, CallFunc.Create(callback));

    public static ActionX Create<T>(float delay, Callback<T> callback, T value) => Create(delay, () => callback(value));

    public static ActionX Create(float delay, ActionX action) => Create(Delay.Create(delay), action);

    public static ActionX Create(ActionX action, float delay) => Create(action, Delay.Create(delay));

    /// <exception cref="ArgumentException">There is no action.</exception>
    public void Construct(ActionX[] actions)
    {
        if (actions.Length == 0)
            throw new ArgumentException("a sequence needs an action");
        Construct();
        (_actions, _currentIdx) = (actions, 0);
    }

    public override void Play()
    {
        if (_isFinished)
            return;
        _currentIdx = 0;
        _actions[0].Play();
        GoOn();
    }

    public override bool Update(float deltaTime)
    {
        if (_isFinished)
            return true;
        _actions[_currentIdx].Update(deltaTime);
        GoOn();
        return _isFinished;
    }

    // Backwards, so that the start of the first action is what remains.
    public override void Reset()
    {
        for (int i = Math.Min(_currentIdx, _actions.Length - 1); i >= 0; i--)
            _actions[i].Reset();
        _currentIdx = 0;
        base.Reset();
    }

    /// <remarks>By force, all later actions come to their ends too, in their order.</remarks>
    protected override void OnStop(bool forceEnd)
    {
        _actions[_currentIdx].Stop(forceEnd);
        while (forceEnd && _isFinished && ++_currentIdx < _actions.Length)
            _actions[_currentIdx].Stop(true);
    }

    /// <summary>Plays what comes next until something takes time. A callback may have stopped or replayed the sequence meanwhile.</summary>
    private void GoOn()
    {
        while (!_isFinished && _actions[_currentIdx].Finished)
        {
            if (++_currentIdx == _actions.Length)
                _isFinished = true;
            else
                _actions[_currentIdx].Play();
        }
    }
}
