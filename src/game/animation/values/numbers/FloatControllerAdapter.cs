namespace Tesmer;

/// <summary>Shows the values of another controller as a function makes them.</summary>
public sealed class FloatControllerAdapter : FloatController
{
    private FloatController _controller = null!;
    private Func<float, float> _func = null!;

    public override float Start { get => _func(_controller.Start); set => _controller.Start = value; }

    public override float Value => _func(_controller.Value);

    public override float Duration => _controller.Duration;

    public override bool Finished => _controller.Finished;

    public static FloatControllerAdapter Create(FloatController controller, Func<float, float> func)
    {
        var adapter = new FloatControllerAdapter();
        adapter.Construct(controller, func);
        return adapter;
    }

    public void Construct(FloatController controller, Func<float, float> func) => (_controller, _func) = (controller, func);

    public override void SetDuration(float duration) => _controller.SetDuration(duration);

    public override bool GetEnd(out float end)
    {
        bool hasEnd = _controller.GetEnd(out end);
        if (hasEnd)
            end = _func(end);
        return hasEnd;
    }

    public override void Reset() => _controller.Reset();

    public override void Stop() => _controller.Stop();

    public override float Update(float deltaTime) => _func(_controller.Update(deltaTime));
}
