using System.Runtime.CompilerServices;

namespace TootleTown.Engine.Synthesis;

/// <summary>All frequencies at once; filters choose from them.</summary>
internal static class Noise
{
    private const float Strength = 0.35f;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Fill(float[] samples, int seed)
    {
        uint state = (uint)seed * 2654435761 + 1;
        for (int i = 0; i < samples.Length; i++)
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            samples[i] = (int)state * (1f / int.MaxValue);
        }
    }

    /// <summary>Makes noise as strong as a tone, however little of it the filters have left.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Even(float[] samples)
    {
        double power = 1e-9;
        foreach (float sample in samples)
            power += sample * sample;

        float gain = Strength / (float)Math.Sqrt(power / samples.Length);
        for (int i = 0; i < samples.Length; i++)
            samples[i] *= gain;
    }
}
