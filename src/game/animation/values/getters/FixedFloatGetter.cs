/*
 * Writes its number over the caller's at set-up, reset and play alike, so a number given to Set
 * shows from the next such call.
 */
namespace Tesmer;

/// <summary>Always the same number, until another is set.</summary>
public sealed class FixedFloatGetter(float value) : FloatGetter
{
    private float _value = value;

    public override void OnConstruct(ref float value) => value = _value;

    public override void OnReset(ref float value) => value = _value;

    public override void OnPlay(ref float value) => value = _value;

    public override bool Set(float value)
    {
        _value = value;
        return true;
    }
}
