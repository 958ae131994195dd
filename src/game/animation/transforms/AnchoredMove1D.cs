/*
 * Puts each number of a controller into one coordinate of the target's anchored position, which
 * the create methods choose through the inherited Construct.
 */
namespace Tesmer.Actions;

/// <summary>Moves a rectangle on a canvas along one axis, seen from its anchors.</summary>
public sealed class AnchoredMove1D : AxisAction
{
    public static AnchoredMove1D Create(StageObject subject, Dimension dimension, BaseController<float> controller)
    {
        var created = new AnchoredMove1D();
        created.Construct(subject, dimension, controller);
        return created;
    }

    public static AnchoredMove1D CreateMoveX(StageObject subject, BaseController<float> controller) => Create(subject, Dimension.X, controller);

    public static AnchoredMove1D CreateMoveY(StageObject subject, BaseController<float> controller) => Create(subject, Dimension.Y, controller);

    protected override void Write(float value)
    {
        // The position is read anew at each write, so the other coordinate keeps whatever
        // something else gave it meanwhile. Dimension.Z matches neither branch and leaves the
        // rectangle where it is.
        UIRect rect = _target!.Rect;
        if (_dimension == Dimension.X)
            rect.AnchoredPosition = rect.AnchoredPosition with { X = value };
        else if (_dimension == Dimension.Y)
            rect.AnchoredPosition = rect.AnchoredPosition with { Y = value };
    }
}
