/*
 * Hands each number of a controller to the local rotation as it is, so the angle counts from the
 * parent and is not added to the earlier one.
 */
namespace Tesmer.Actions;

/// <summary>Turns an object, in degrees against the clock.</summary>
public sealed class Rotate : ControllerAction<float>
{
    public static Rotate Create(StageObject subject, BaseController<float> controller)
    {
        var created = new Rotate();
        created.Construct(subject, controller);
        return created;
    }

    public void Construct(StageObject subject, BaseController<float> controller)
    {
        Construct();
        (_target, _controller) = (subject, controller);
    }

    protected override void Write(float value) => Transform.LocalRotation = value;
}
