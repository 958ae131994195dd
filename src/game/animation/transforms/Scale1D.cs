/*
 * Replaces one component of an object's local scale with each number of a controller; the number
 * is the new scale itself, not a factor on the old one.
 */
namespace Tesmer.Actions;

/// <summary>Makes an object larger or smaller along one axis.</summary>
public sealed class Scale1D : AxisAction
{
    public override float Duration => _controller.Duration;

    public static Scale1D Create(StageObject subject, Dimension dimension, BaseController<float> controller)
    {
        var created = new Scale1D();
        created.Construct(subject, dimension, controller);
        return created;
    }

    public static Scale1D CreateScaleX(StageObject subject, BaseController<float> controller) => Create(subject, Dimension.X, controller);

    public static Scale1D CreateScaleY(StageObject subject, BaseController<float> controller) => Create(subject, Dimension.Y, controller);

    protected override void Write(float value)
    {
        Vector3 scale = Transform.LocalScale;
        // Dimension.Z, 2, reaches the depth through Create. The other two components go back as
        // they were just read.
        scale[(int)_dimension] = value;
        Transform.LocalScale = scale;
    }
}
