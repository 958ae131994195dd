namespace TootleTown.Engine.Synthesis;

/// <summary>A finished sound: samples for both ears.</summary>
internal sealed class Recording(float[] left, float[] right, bool loops)
{
    public const int Rate = 44100;

    public float[] Left { get; } = left;
    public float[] Right { get; } = right;

    /// <summary>True when the last sample leads back into the first.</summary>
    public bool Loops { get; } = loops;

    public int Length => Left.Length;
    public double Seconds => (double)Length / Rate;
}
