namespace Tesmer.Actions;

/// <summary>Switches an object on while a value is above 0, and off while it is not.</summary>
public sealed class ChangeActive : ControllerAction<float>
{
    public static ChangeActive Create(StageObject subject, BaseController<float> controller)
    {
        var created = new ChangeActive();
        created.Construct(subject, controller);
        return created;
    }

    public void Construct(StageObject subject, BaseController<float> controller)
    {
        Construct();
        (_target, _controller) = (subject, controller);
    }

    protected override void Write(float value) => _target!.SetActive(value > 0);
}
