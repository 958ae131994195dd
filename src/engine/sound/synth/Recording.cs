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

    /// <summary>The sound as it is played: left and right in turn.</summary>
    public short[] ToSamples()
    {
        var samples = new short[2 * Length];
        for (int i = 0; i < Length; i++)
        {
            samples[2 * i] = (short)MathF.Round(Left[i] * short.MaxValue);
            samples[2 * i + 1] = (short)MathF.Round(Right[i] * short.MaxValue);
        }
        return samples;
    }
}
