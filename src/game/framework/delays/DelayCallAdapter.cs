namespace Tesmer;

/// <summary>Holds one pending call of the pump for its owner. Stop it before the next one: it holds only the last.</summary>
public sealed class DelayCallAdapter
{
    private DelayCallController? _controller;

    public void DelayCall(float delay, Callback? callback, int repeat = 1) =>
        _controller = Manager.Instance.DelayCallReturn(delay, () =>
        {
            _controller = null;
            callback?.Invoke();
        }, repeat);

    public void DelayCall<T>(float delay, Callback<T>? callback, T value, int repeat = 1) =>
        DelayCall(delay, () => callback?.Invoke(value), repeat);

    public void Stop() => Manager.StopDelayCall(ref _controller);
}
