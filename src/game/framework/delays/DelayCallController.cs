namespace Tesmer;

/// <summary>The handle of a delayed call. Once the call is over, it does nothing.</summary>
public readonly struct DelayCallController
{
    private readonly DelayedCall _call;
    private readonly int _use;

    internal DelayCallController(DelayedCall call) => (_call, _use) = (call, call.Use);

    public void Stop()
    {
        if (_call.Use == _use)
            _call.Stop();
    }
}
