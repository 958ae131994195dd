namespace Tesmer.Actions;

/// <summary>Writes the numbers of a controller along one axis of an object.</summary>
public abstract class AxisAction : ControllerAction<float>
{
    protected Dimension _dimension;

    public void Construct(StageObject subject, Dimension dimension, BaseController<float> controller)
    {
        Construct();
        (_target, _dimension, _controller) = (subject, dimension, controller);
    }
}
