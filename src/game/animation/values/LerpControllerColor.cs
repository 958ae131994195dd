/*
 * Blends two colours by the progress that LerpController hands to Evaluate; the last step skips
 * Evaluate, as the base class sets the exact end itself.
 */
namespace Tesmer.Actions;

/// <inheritdoc/>
/// <remarks>A colour never passes its ends.</remarks>
public sealed class LerpControllerColor : LerpController<Color>
{
    public static LerpControllerColor Create(Color start, Color end, float duration, Evaluator? evaluator = null)
    {
        var controller = new LerpControllerColor();
        controller.Construct(start, end, duration, evaluator);
        return controller;
    }

    protected override void Evaluate(float t) => _value = Color.Lerp(_start, _end, t);
}
