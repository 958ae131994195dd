namespace Tesmer.Actions;

/// <summary>Calls once and waits until the one it called tells that it is done.</summary>
public sealed class CallFuncTrigger : ActionX
{
    private Callback<Callback>? _callback;

    /// <summary>Whether the present run is done: a box of its own for each run, so that a late answer to an older one counts for nothing.</summary>
    private Answer _answer = new();

    public override float Duration => _answer.IsDone ? 0 : -1;

    /// <param name="callback">Gets what it has to call when it is done.</param>
    public static CallFuncTrigger Create(Callback<Callback>? callback)
    {
        var created = new CallFuncTrigger();
        created.Construct(callback);
        return created;
    }

    /// <inheritdoc cref="Create"/>
    public void Construct(Callback<Callback>? callback)
    {
        Construct();
        (_callback, _answer) = (callback, new Answer());
    }

    public override void Reset()
    {
        base.Reset();
        _answer = new Answer();
    }

    protected override bool OnPlay()
    {
        _callback?.Invoke(_answer.Give);
        return _answer.IsDone;
    }

    protected override bool OnUpdate(float deltaTime) => _answer.IsDone;

    protected override void OnStop(bool forceEnd)
    {
        if (forceEnd)
            _callback?.Invoke(_answer.Give);
    }

    private sealed class Answer
    {
        public bool IsDone { get; private set; }

        public void Give() => IsDone = true;
    }
}
