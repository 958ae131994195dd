namespace Tesmer;

/// <inheritdoc cref="FloatControllerAdapter"/>
public sealed class FuncIntController : IntController
{
    private IntController _controller = null!;
    private Func<int, int> _func = null!;

    public override int Start { get => _func(_controller.Start); set => _controller.Start = value; }

    public override int Value => _func(_controller.Value);

    public override float Duration => _controller.Duration;

    public override bool Finished => _controller.Finished;

    public static FuncIntController Create(IntController controller, Func<int, int> func)
    {
        var adapter = new FuncIntController();
        adapter.Construct(controller, func);
        return adapter;
    }

    public void Construct(IntController controller, Func<int, int> func) => (_controller, _func) = (controller, func);

    public override void SetDuration(float duration) => _controller.SetDuration(duration);

    public override bool GetEnd(out int end)
    {
        bool hasEnd = _controller.GetEnd(out end);
        if (hasEnd)
            end = _func(end);
        return hasEnd;
    }

    public override void Reset() => _controller.Reset();

    public override void Stop() => _controller.Stop();

    public override int Update(float deltaTime) => _func(_controller.Update(deltaTime));
}
