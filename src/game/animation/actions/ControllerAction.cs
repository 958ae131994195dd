namespace Tesmer.Actions;

/// <summary>Writes the values of a controller somewhere: its start when played, then each new one, its end when it is forced there.</summary>
public abstract class ControllerAction<T> : ActionX where T : struct
{
    protected BaseController<T> _controller = null!;

    public override void Reset()
    {
        base.Reset();
        _controller.Reset();
    }

    protected abstract void Write(T value);

    protected override bool OnPlay()
    {
        Write(_controller.Start);
        return _controller.Finished;
    }

    protected override bool OnUpdate(float deltaTime)
    {
        Write(_controller.Update(deltaTime));
        return _controller.Finished;
    }

    protected override void OnStop(bool forceEnd)
    {
        if (forceEnd && _controller.GetEnd(out T end))
            Write(end);
    }
}
