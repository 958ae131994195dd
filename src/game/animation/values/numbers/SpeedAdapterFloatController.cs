/*
 * Adds up a number whose speed is the value of a second controller. Each step first moves the
 * speed on, then lets SpeedFloatController add speed times time and look for the end. When the
 * speed controller has finished, its last speed stays in force. It is held by reference and
 * stepped and reset from here, so another owner stepping it too would make the speed run ahead.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Moves a number at a speed that another controller leads: counts that grow faster and faster.</summary>
public sealed class SpeedAdapterFloatController : SpeedFloatController
{
    private BaseController<float> _speedController = null!;

    public static SpeedAdapterFloatController Create(float start, BaseController<float> speedController)
    {
        var controller = new SpeedAdapterFloatController();
        controller.Construct(start, speedController);
        return controller;
    }

    public static SpeedAdapterFloatController Create(float start, BaseController<float> speedController, float end, bool fixEnd)
    {
        var controller = new SpeedAdapterFloatController();
        controller.Construct(start, speedController, end, fixEnd);
        return controller;
    }

    /// <param name="acc">How much faster it gets in a second.</param>
    public static SpeedAdapterFloatController Create(float start, float speed, float acc, float end, bool fixEnd)
    {
        // OnUpdate takes the speed as the controller gives it, sign included, so the direction
        // must be built in: from 10 down to 0 with speed 2 and acc 3, it is -2 at first and -5
        // after a second.
        float sign = start < end ? 1 : -1;
        return Create(start, SpeedFloatController.Create(sign * speed, sign * acc), end, fixEnd);
    }

    /// <param name="speedEnd">The speed that it gets to and keeps.</param>
    /// <inheritdoc cref="Create(float, float, float, float, bool)"/>
    public static SpeedAdapterFloatController Create(float start, float speed, float acc, float speedEnd, float end, bool fixEnd)
    {
        float sign = start < end ? 1 : -1;
        // Landing on the end speed finishes the speed controller, which holds it there: from 2 to
        // 8 at 3 a second takes two seconds.
        return Create(start, SpeedFloatController.Create(sign * speed, sign * acc, sign * speedEnd, fixEnd: true), end, fixEnd);
    }

    public override void Construct(float start, float speed) => Construct(start, FixedFloatController.Create(speed, isLoop: false));

    public override void Construct(float start, float speed, float end, bool fixEnd) =>
        Construct(start, FixedFloatController.Create(speed, isLoop: false), end, fixEnd);

    public void Construct(float start, BaseController<float> speedController)
    {
        // Called through base, since the override with these parameters would lead back here
        // without end.
        base.Construct(start, speedController.Value);
        _speedController = speedController;
    }

    public void Construct(float start, BaseController<float> speedController, float end, bool fixEnd)
    {
        base.Construct(start, speedController.Value, end, fixEnd);
        _speedController = speedController;
    }

    public override void Reset()
    {
        base.Reset();
        // Lets the next step fetch the speed anew; otherwise a second run would begin with the
        // last speed of the first.
        _speedController.Reset();
    }

    protected override void OnUpdate(float deltaTime)
    {
        // The new speed counts for the whole step: at speed 2 growing by 3 a second, a step of one
        // second adds 5.
        if (!_speedController.Finished)
            _speed = _speedController.Update(deltaTime);
        base.OnUpdate(deltaTime);
    }
}
