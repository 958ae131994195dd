/*
 * Multiplies the samples in place by one curve after another: volume and tremolo, attack, fade,
 * and release at the very end. The steps multiply, so in a short tone attack and release may
 * overlap and both take effect.
 */
using System.Runtime.CompilerServices;

namespace TootleTown.Engine.Synthesis;

/// <summary>Shapes the loudness of a tone: rise, dying away, its own curve, trembling and release. Every ramp is round, so nothing clicks.</summary>
internal static class Envelope
{
    public const double UsualAttack = 0.002;
    public const double UsualRelease = 0.03;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Shape(float[] samples, Layer layer, double release)
    {
        if (layer.Volume != null || layer.TremoloDepth > 0)
            FollowVolume(samples, layer);

        // The added one gives even an attack of zero a first step, which silences the first
        // sample.
        int attack = Math.Min(samples.Length, (int)((layer.Attack ?? UsualAttack) * Recording.Rate) + 1);
        for (int i = 0; i < attack; i++)
            samples[i] *= Ramp(i, attack);

        // A string dies away by itself.
        if (layer.Fade is { } fade && layer.Source != "string")
        {
            // The factor for one sample, chosen so that after the fade's seconds a thousandth is
            // left, which is 60 decibels down. Counting starts where the attack ends.
            float factor = (float)Math.Pow(0.001, 1 / (fade * Recording.Rate));
            float strength = 1;
            for (int i = attack; i < samples.Length; i++)
                samples[i] *= strength *= factor;
        }

        // Runs backwards from the last sample, which becomes zero.
        int end = Math.Min(samples.Length, (int)(release * Recording.Rate) + 1);
        for (int i = 0; i < end; i++)
            samples[^(i + 1)] *= Ramp(i, end);
    }

    private static float Ramp(int step, int steps) => 0.5f - 0.5f * MathF.Cos(MathF.PI * step / steps);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void FollowVolume(float[] samples, Layer layer)
    {
        double length = (double)samples.Length / Recording.Rate;
        float volume = VolumeAt(layer, 0, length);
        for (int start = 0; start < samples.Length; start += Voice.Block)
        {
            // The curve is read once a block and joined by straight lines; volume carries over, so
            // there is no jump between blocks.
            float step = (VolumeAt(layer, (double)(start + Voice.Block) / Recording.Rate, length) - volume) / Voice.Block;
            for (int i = start; i < Math.Min(start + Voice.Block, samples.Length); i++)
                samples[i] *= volume += step;
        }
    }

    private static float VolumeAt(Layer layer, double time, double length)
    {
        // Starts at full volume and only dips: a depth of 0.4 swings between 1 and 0.6.
        double trembling = layer.TremoloDepth * (0.5 - 0.5 * Math.Cos(Math.Tau * layer.TremoloRate * time));
        return (float)((layer.Volume?.At(time, length) ?? 1) * (1 - trembling));
    }
}
