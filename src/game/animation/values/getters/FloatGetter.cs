namespace Tesmer;

/// <summary>Supplies a number, asked for when its owner is set up, reset and played. What it has no number for it leaves as it is.</summary>
public abstract class FloatGetter
{
    public static FloatGetter Create(float value) => new FixedFloatGetter(value);

    /// <summary>Draws a number between two; a new one at every reset.</summary>
    public static FloatGetter Create(float minValue, float maxValue) => new RandomFloatGetter(minValue, maxValue);

    /// <summary>Asks at every play. Until the first one the number is -1.</summary>
    public static FloatGetter Create(Func<float>? func) => new RuntimeFloatGetter(func);

    public virtual void OnConstruct(ref float value) { }

    public virtual void OnReset(ref float value) { }

    public virtual void OnPlay(ref float value) { }

    /// <summary>Offers another number; answers whether it is taken.</summary>
    public virtual bool Set(float value) => false;
}
