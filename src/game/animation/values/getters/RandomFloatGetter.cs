namespace Tesmer;

/// <summary>A number between two, drawn when it is first needed and again at every reset.</summary>
public sealed class RandomFloatGetter(float minValue, float maxValue) : FloatGetter
{
    private float? _value;

    public float Value => _value ??= Stage.Random.Range(minValue, maxValue);

    public override void OnConstruct(ref float value) => value = Value;

    public override void OnReset(ref float value)
    {
        _value = null;
        value = Value;
    }

    public override void OnPlay(ref float value) => value = Value;
}
