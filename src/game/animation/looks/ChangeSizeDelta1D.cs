/*
 * Sets one side of a canvas rectangle's SizeDelta to the value that a controller yields, and
 * leaves the other side as it is.
 */
namespace Tesmer.Actions;

/// <summary>Changes the width or the height of a rectangle on a canvas.</summary>
public sealed class ChangeSizeDelta1D : AxisAction
{
    public static ChangeSizeDelta1D Create(StageObject subject, Dimension dimension, BaseController<float> controller)
    {
        var created = new ChangeSizeDelta1D();
        created.Construct(subject, dimension, controller);
        return created;
    }

    public static ChangeSizeDelta1D CreateSizeDeltaX(StageObject subject, BaseController<float> controller) => Create(subject, Dimension.X, controller);

    public static ChangeSizeDelta1D CreateSizeDeltaY(StageObject subject, BaseController<float> controller) => Create(subject, Dimension.Y, controller);

    protected override void Write(float value)
    {
        UIRect rect = _target!.Rect;
        // The present size is copied with one part replaced: from (200, 50), a value of 80 gives
        // (80, 50) for X and (200, 80) for Y. Any other dimension writes nothing.
        if (_dimension == Dimension.X)
            rect.SizeDelta = rect.SizeDelta with { X = value };
        else if (_dimension == Dimension.Y)
            rect.SizeDelta = rect.SizeDelta with { Y = value };
    }
}
