/*
 * Adds a wave to a buffer once per unison voice. Pitch, vibrato and FM depth are read at the start
 * of each block and held through it, while the phases run on across blocks so that no seam clicks.
 */
using System.Runtime.CompilerServices;

namespace TootleTown.Engine.Synthesis;

/// <summary>Plays a wave, alone or in unison, and bends its phase when the layer asks for FM.</summary>
internal static class Oscillator
{
    /// <summary>Players let a note settle for so long before they begin to sway.</summary>
    private const double VibratoDelay = 0.35;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Fill(float[] samples, Func<float, float, float> wave, Layer layer, Func<double, double> pitch)
    {
        double length = (double)samples.Length / Recording.Rate;
        // Detuned voices add up in power, not height: four play at 0.5 each.
        float gain = 1 / MathF.Sqrt(layer.Unison);
        for (int voice = 0; voice < layer.Unison; voice++)
        {
            // Cents is the whole spread: 20 over three voices gives -0.1, 0 and 0.1 semitones. A
            // lone voice would divide 0 by 0.
            double detune = layer.Unison == 1 ? 0 : layer.Cents / 100 * (voice / (layer.Unison - 1.0) - 0.5);

            // Voices that start almost together do not cancel each other.
            float phase = voice * 0.11f % 1, turn = 0;
            for (int start = 0; start < samples.Length; start += Voice.Block)
            {
                double time = (double)start / Recording.Rate;
                float step = (float)(Pitch.ToHertz(pitch(time) + detune + Vibrato(layer, time)) / Recording.Rate);
                float turnStep = step * (float)layer.FmRatio;
                // From radians to turns, the unit of phase.
                float depth = (float)(layer.FmDepth?.At(time, length) ?? 0) / MathF.Tau;
                int end = Math.Min(start + Voice.Block, samples.Length);
                for (int i = start; i < end; i++)
                {
                    float at = phase;
                    if (depth != 0)
                    {
                        at += depth * Wave.Sine(turn);
                        // Floor also lifts negative phases back into 0 to 1.
                        at -= MathF.Floor(at);
                        turn += turnStep;
                        turn -= MathF.Floor(turn);
                    }

                    samples[i] += gain * wave(at, step);
                    phase += step;
                    // One subtraction is enough only while step stays below 1.
                    if (phase >= 1)
                        phase -= 1;
                }
            }
        }
    }

    /// <summary>
    /// Semitones; the sway grows from time 0, with half its depth at 0.175 seconds.
    /// </summary>
    private static double Vibrato(Layer layer, double time) => layer.VibratoDepth == 0
        ? 0
        : layer.VibratoDepth * Math.Min(1, time / VibratoDelay) * Math.Sin(Math.Tau * layer.VibratoRate * time);
}
