using System.Runtime.CompilerServices;

namespace TootleTown.Engine.Synthesis;

/// <summary>A string that is pulled aside and let go: one turn of its shape runs round and round and grows softer.</summary>
internal static class PluckedString
{
    public const double UsualFade = 1;

    /// <summary>Where the finger pulls, as a share of the string.</summary>
    private const double PluckedAt = 0.22;

    /// <param name="bright">0 for a thumb on nylon, 1 for a nail on steel.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Fill(float[] samples, double hertz, double fade, double bright)
    {
        double turn = Recording.Rate / hertz;
        float dull = (float)(0.5 - 0.45 * bright);
        int length = (int)(turn - dull - 0.2);
        float rest = (float)(turn - dull - length);
        float tuning = (1 - rest) / (1 + rest);
        float keep = (float)Math.Pow(0.001, turn / (fade * Recording.Rate));

        float[] shape = Pulled(length, bright);
        float lastRead = 0, lastDulled = 0, last = 0;
        for (int i = 0, at = 0; i < samples.Length; i++)
        {
            float read = shape[at];
            samples[i] = read;
            float dulled = keep * ((1 - dull) * read + dull * lastRead);
            last = tuning * (dulled - last) + lastDulled;
            (lastRead, lastDulled) = (read, dulled);
            shape[at] = last;
            at = at + 1 == length ? 0 : at + 1;
        }
    }

    /// <summary>The string's shape, built from as many overtones as its brightness allows.</summary>
    private static float[] Pulled(int length, double bright)
    {
        var shape = new float[length];
        int overtones = Math.Min(length / 3, (int)(4 + 20 * bright));
        for (int n = 1; n <= overtones; n++)
        {
            double strength = 1.6 * Math.Sin(Math.PI * n * PluckedAt) / Math.Pow(n, 1.6 - 0.5 * bright);
            for (int i = 0; i < length; i++)
                shape[i] += (float)(strength * Math.Sin(Math.Tau * n * i / length));
        }

        return shape;
    }
}
