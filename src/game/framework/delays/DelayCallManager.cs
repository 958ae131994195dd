namespace Tesmer;

/// <summary>A list of delayed calls, moved on once a frame by whoever owns it. It runs on scaled time.</summary>
public sealed class DelayCallManager
{
    /// <summary>The delay of a call for the next frame.</summary>
    public const float Epsilon = 0.001f;

    private readonly PoolList<DelayedCall> _list = new();
    private readonly Func<DelayedCall, bool> _update = static call => call.Update(Stage.Time.Delta);

    /// <summary>Whether no call waits.</summary>
    public bool IsEmpty => _list.IsEmpty();

    /// <summary>Calls back after so many seconds. Without a delay it calls at once and answers none.</summary>
    /// <param name="repeat">How often: a negative number means until it is stopped, 0 means once.</param>
    public DelayCallController? DelayCall(float delay, Callback? callback, int repeat = 1)
    {
        if (delay <= 0)
        {
            callback?.Invoke();
            return null;
        }
        LinkedNode<DelayedCall> node = _list.Get();
        node.Value.Construct(delay, callback, repeat);
        _list.Add(node);
        return new DelayCallController(node.Value);
    }

    /// <inheritdoc cref="DelayCall(float, Callback, int)"/>
    public DelayCallController? DelayCall<T>(float delay, Callback<T>? callback, T value, int repeat = 1) =>
        DelayCall(delay, () => callback?.Invoke(value), repeat);

    /// <summary>Calls back in the next frame.</summary>
    public DelayCallController? CallOnUpdate(Callback? callback) => DelayCall(Epsilon, callback);

    /// <inheritdoc cref="CallOnUpdate(Callback)"/>
    public DelayCallController? CallOnUpdate<T>(Callback<T>? callback, T value) => DelayCall(Epsilon, callback, value);

    /// <summary>Lets a frame pass. What is added meanwhile waits for the next one.</summary>
    public void OnUpdate()
    {
        if (!IsEmpty)
            _list.Traverse(_update);
    }
}
