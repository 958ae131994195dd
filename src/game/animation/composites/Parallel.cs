namespace Tesmer.Actions;

/// <summary>Runs actions side by side, until all have finished or until the first one has.</summary>
/// <remarks>When the first one ends it, the others stay where they are. Of nothing, it is finished at once.</remarks>
public sealed class Parallel : ActionX
{
    private ActionX[] _actions = null!;
    private bool _isOne;

    /// <summary>The longest duration, or the shortest when the first one ends it; less than 0 when one has no end.</summary>
    public override float Duration
    {
        get
        {
            float result = _actions.Length == 0 ? 0 : _actions[0].Duration;
            for (int i = 1; i < _actions.Length && result >= 0; i++)
            {
                float duration = _actions[i].Duration;
                result = duration < 0 || _isOne ? MathF.Min(result, duration) : MathF.Max(result, duration);
            }
            return result;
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

    /// <summary>Runs until all have finished.</summary>
    public static Parallel Create(params ActionX[] actions) => Create(actions, isOne: false);

    /// <summary>Runs until the first one has finished.</summary>
    public static Parallel CreateOne(params ActionX[] actions) => Create(actions, isOne: true);

    /// <summary>The same of a list; a single action comes back as it is.</summary>
    public static ActionX Create(List<ActionX> actions, bool isOne = false) =>
        actions.Count == 1 ? actions[0] : Create(actions.ToArray(), isOne);

    public static Parallel Create(ActionX action1, ActionX action2, bool isOne) => Create(new[] { action1, action2 }, isOne);

    /// <param name="isOne">Ends with the first action that finishes.</param>
    public static Parallel Create(ActionX[] actions, bool isOne)
    {
        var parallel = new Parallel();
        parallel.Construct(actions, isOne);
        return parallel;
    }

    public void Construct(ActionX[] actions, bool isOne)
    {
        Construct();
        (_actions, _isOne) = (actions, isOne);
    }

    public override void Play()
    {
        if (_isFinished)
            return;
        foreach (ActionX action in _actions)
            action.Play();
        CheckFinished();
    }

    public override bool Update(float deltaTime)
    {
        if (_isFinished)
            return true;
        foreach (ActionX action in _actions)
            action.Update(deltaTime);
        CheckFinished();
        return _isFinished;
    }

    public override void Reset()
    {
        base.Reset();
        foreach (ActionX action in _actions)
            action.Reset();
    }

    protected override void OnStop(bool forceEnd)
    {
        foreach (ActionX action in _actions)
            action.Stop(forceEnd);
    }

    private void CheckFinished()
    {
        int finished = 0;
        foreach (ActionX action in _actions)
            if (action.Finished)
                finished++;
        if (finished == _actions.Length || (_isOne && finished > 0))
            _isFinished = true;
    }
}
