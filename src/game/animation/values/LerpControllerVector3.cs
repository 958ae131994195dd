/*
 * Moves x and y in a straight line while z stays at the start's, until the base class sets the
 * whole end on the last step.
 */
namespace Tesmer.Actions;

/// <inheritdoc/>
public sealed class LerpControllerVector3 : LerpController<Vector3>
{
    public static LerpControllerVector3 Create(Vector3 start, Vector3 end, float duration, Evaluator? evaluator = null)
    {
        var controller = new LerpControllerVector3();
        controller.Construct(start, end, duration, evaluator);
        return controller;
    }

    protected override void Evaluate(float t) => _value = (_start + (_end - _start) * t) with { Z = _start.Z };
}
