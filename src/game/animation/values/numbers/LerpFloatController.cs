/*
 * Moves a float in a straight line; progress of 1.1 overshoots the end by a tenth.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc/>
public sealed class LerpFloatController : LerpNumberController<LerpFloatController, float>
{
    protected override void Evaluate(float t) => _value = _start + (_end - _start) * t;
}
