namespace Tesmer;

/// <summary>A range of numbers.</summary>
public sealed record MinMaxFloat(float Min, float Max)
{
    /// <summary>The value, or the end that it lies beyond. The lower end counts first in a range that is upside down.</summary>
    public float Clamp(float value) => value < Min ? Min : value > Max ? Max : value;

    public float GetRandom() => Stage.Random.Range(Min, Max);
}
