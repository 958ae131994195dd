/*
 * Moves a float in a straight line; progress outside 0 to 1 carries it past its ends: from 10 to
 * 20, 1.1 gives 21.
 */
namespace Tesmer.Actions;

/// <inheritdoc/>
public sealed class LerpControllerFloat : LerpController<float>
{
    public static LerpControllerFloat Create(float start, float end, float duration, Evaluator? evaluator = null)
    {
        var controller = new LerpControllerFloat();
        controller.Construct(start, end, duration, evaluator);
        return controller;
    }

    protected override void Evaluate(float t) => _value = _start + (_end - _start) * t;
}
