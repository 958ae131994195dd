/*
 * Hands the start, two control points and the end to Bezier.GetPoint, and leaves time, z and
 * finishing to the base class. Construct must come before Start or an update is used, since both
 * work out points from these fields.
 */
namespace Tesmer;

/// <inheritdoc/>
/// <remarks>Two points draw the way towards themselves, one after the other.</remarks>
public sealed class CubicBezierVector3Controller : BezierVector3Controller
{
    private Vector3 _control1;
    private Vector3 _control2;

    public static CubicBezierVector3Controller Create(
        Vector3 start, Vector3 control1, Vector3 control2, Vector3 end, float duration, Evaluator? evaluator = null)
    {
        var controller = new CubicBezierVector3Controller();
        controller.Construct(start, control1, control2, end, duration, evaluator);
        return controller;
    }

    public void Construct(Vector3 start, Vector3 control1, Vector3 control2, Vector3 end, float duration, Evaluator? evaluator = null)
    {
        Construct(start, end, duration, evaluator);
        (_control1, _control2) = (control1, control2);
    }

    /// <summary>
    /// Half way the weights are 1/8, 3/8, 3/8 and 1/8, so x of 0, 0, 8 and 8 gives 4.
    /// </summary>
    protected override Vector2 GetPoint(float t) => Bezier.GetPoint(_start, _control1, _control2, _end, t);
}
