/*
 * Moves a place along a quadratic Bézier curve: Construct hands the ends and the timing to the
 * base and keeps the control point here, for GetPoint to blend all three.
 */
namespace Tesmer;

/// <inheritdoc/>
/// <remarks>One point draws the way towards itself.</remarks>
public sealed class QuadBezierVector3Controller : BezierVector3Controller
{
    private Vector3 _control;

    public static QuadBezierVector3Controller Create(Vector3 start, Vector3 end, Vector3 control, float duration, Evaluator? evaluator = null)
    {
        var controller = new QuadBezierVector3Controller();
        controller.Construct(start, end, control, duration, evaluator);
        return controller;
    }

    public void Construct(Vector3 start, Vector3 end, Vector3 control, float duration, Evaluator? evaluator = null)
    {
        Construct(start, end, duration, evaluator);
        _control = control;
    }

    /// <summary>
    /// At t = 0.5 this gives a quarter of start, half of control and a quarter of end.
    /// </summary>
    protected override Vector2 GetPoint(float t) => Bezier.GetPoint(_start, _control, _end, t);
}
