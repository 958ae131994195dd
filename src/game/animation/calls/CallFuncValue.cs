namespace Tesmer.Actions;

/// <summary>Hands the values of a controller to a callback.</summary>
public abstract class CallFuncValue<T> : ControllerAction<T> where T : struct
{
    private Callback<T> _callback = null!;

    public override float Duration => _controller.Duration;

    public void Construct(BaseController<T> controller, Callback<T> callback)
    {
        Construct();
        (_controller, _callback) = (controller, callback);
    }

    protected override void Write(T value) => _callback(value);

    // Not its start: a controller may have come some way already.
    protected override bool OnPlay()
    {
        Write(_controller.Value);
        return _controller.Finished;
    }
}
