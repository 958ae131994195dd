namespace Tesmer.Actions;

/// <summary>Calls once: when it is played, or when it is forced to its end before that.</summary>
public sealed class CallFunc : ActionX
{
    private Callback? _callback;

    public static CallFunc Create(Callback? callback)
    {
        var created = new CallFunc();
        created.Construct(callback);
        return created;
    }

    public void Construct(Callback? callback)
    {
        Construct();
        _callback = callback;
    }

    public override void Play()
    {
        if (_isFinished)
            return;
        // First: the callback may replay the tree in which this stands.
        _isFinished = true;
        _callback?.Invoke();
    }

    protected override void OnStop(bool forceEnd)
    {
        if (forceEnd)
            _callback?.Invoke();
    }
}
