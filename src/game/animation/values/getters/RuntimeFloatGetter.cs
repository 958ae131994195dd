namespace Tesmer;

/// <summary>A number that is only known when it is played.</summary>
public sealed class RuntimeFloatGetter(Func<float>? func) : FloatGetter
{
    private const float Unknown = -1;

    public override void OnConstruct(ref float value) => value = Unknown;

    public override void OnReset(ref float value) => value = Unknown;

    public override void OnPlay(ref float value) => value = func?.Invoke() ?? value;
}
