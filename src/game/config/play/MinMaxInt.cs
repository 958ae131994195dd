namespace Tesmer;

/// <summary>A range of whole numbers, both ends included.</summary>
public sealed record MinMaxInt(int Min, int Max)
{
    public void Get(out int min, out int max) => (min, max) = (Min, Max);

    /// <summary>The value, or the end that it lies beyond. The lower end counts first in a range that is upside down.</summary>
    public int Clamp(int value) => value < Min ? Min : value > Max ? Max : value;

    public int GetRandom() => Stage.Random.Range(Min, Max + 1);

    public override string ToString() => $"min={Min.ToText()}, max={Max.ToText()}";
}
