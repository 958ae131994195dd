using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc/>
public sealed class LerpIntController : LerpNumberController<LerpIntController, int>
{
    // Halves go to the even neighbour.
    protected override void Evaluate(float t) => _value = _start + (int)MathF.Round(t * (_end - _start));
}
