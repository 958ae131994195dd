namespace Tesmer;

/// <summary>Counts what is under way. Once armed, it calls back when nothing is.</summary>
public sealed class WaitList
{
    private int _waitCount;
    private bool _isReady;
    private Callback? _doneCallback;

    public void Increase() => _waitCount++;

    public void Decrease()
    {
        if (--_waitCount == 0 && _isReady)
            Finish();
    }

    /// <summary>Takes a name for what begins, for whoever follows the list in a debugger. Only the count decides.</summary>
    public void Add(string name)
    {
    }

    /// <inheritdoc cref="Add"/>
    public void Remove(string name)
    {
    }

    /// <summary>Arms the list: it calls back once, now or when the count reaches 0.</summary>
    public void Check(Callback? doneCallback)
    {
        (_doneCallback, _isReady) = (doneCallback, true);
        if (_waitCount == 0)
            Finish();
    }

    public bool IsDone() => _waitCount == 0;

    public override string ToString() => _waitCount.ToText();

    private void Finish()
    {
        _isReady = false;
        _doneCallback?.Invoke();
    }
}
