/*
 * Wraps another controller and passes its values through a function on their way out. Time,
 * progress and finish live in the wrapped controller, so Update, Reset, Stop and SetDuration act
 * on it and show for whoever else holds it. Construct must come before any other use, as the
 * members here lean on both fields.
 */
namespace Tesmer.Actions;

/// <summary>Shows the values of another controller as a function makes them.</summary>
/// <typeparam name="TSelf">The kind of controller itself.</typeparam>
public abstract class MappedController<TSelf, T> : BaseController<T>
    where TSelf : MappedController<TSelf, T>, new()
    where T : struct
{
    private BaseController<T> _controller = null!;
    private Func<T, T> _func = null!;

    /// <summary>
    /// Only reading goes through the function: over a plain controller with a doubling function,
    /// setting 3 reads back as 6.
    /// </summary>
    public override T Start { get => _func(_controller.Start); set => _controller.Start = value; }

    public override T Value => _func(_controller.Value);

    public override float Duration => _controller.Duration;

    public override bool Finished => _controller.Finished;

    public static TSelf Create(BaseController<T> controller, Func<T, T> func)
    {
        var adapter = new TSelf();
        adapter.Construct(controller, func);
        return adapter;
    }

    public void Construct(BaseController<T> controller, Func<T, T> func) => (_controller, _func) = (controller, func);

    public override void SetDuration(float duration) => _controller.SetDuration(duration);

    public override bool GetEnd(out T end)
    {
        // Without an end the function isn't called, and the wrapped controller's own output goes
        // out with false.
        bool hasEnd = _controller.GetEnd(out end);
        if (hasEnd)
            end = _func(end);
        return hasEnd;
    }

    public override void Reset() => _controller.Reset();

    public override void Stop() => _controller.Stop();

    public override T Update(float deltaTime) => _func(_controller.Update(deltaTime));
}
