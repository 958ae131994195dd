/*
 * Runs a state-variable filter over samples in place. The static Run cuts a tone into blocks and
 * calls Tune and then the other Run for each, so the frequency moves in small steps while the two
 * states carry on from block to block. Tune has to come first, because the coefficients start at
 * zero.
 */
using System.Runtime.CompilerServices;

namespace TootleTown.Engine.Synthesis;

/// <summary>Keeps what lies below, around or above a frequency. It may be retuned while it runs.</summary>
internal sealed class Filter(FilterKind kind, double q)
{
    private readonly float _damping = (float)(1 / q);
    private float _a1, _a2, _a3, _state1, _state2;

    /// <summary>Filters a tone with a frequency that may move; no frequency leaves it as it is.</summary>
    public static void Run(float[] samples, FilterKind kind, Glide? frequency, double q, Func<double, double> pitch)
    {
        if (frequency == null)
            return;

        double length = (double)samples.Length / Recording.Rate;
        var filter = new Filter(kind, q);
        for (int start = 0; start < samples.Length; start += Voice.Block)
        {
            double time = (double)start / Recording.Rate;
            // A relative frequency is a distance in semitones, so it is added to the tone's pitch
            // at that moment: "x2" is 12, and above pitch 69 it gives 81, or 880 Hertz.
            filter.Tune(Pitch.ToHertz(frequency.At(time, length) + (frequency.IsRelative ? pitch(time) : 0)));
            filter.Run(samples.AsSpan(start, Math.Min(Voice.Block, samples.Length - start)));
        }
    }

    public void Tune(double hertz)
    {
        // The tangent grows without bound towards half the sample rate; the upper limit keeps g
        // below about 6.4.
        float g = (float)Math.Tan(Math.PI * Math.Clamp(hertz, 10, 0.45 * Recording.Rate) / Recording.Rate);
        _a1 = 1 / (1 + g * (g + _damping));
        _a2 = g * _a1;
        _a3 = g * _a2;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Run(Span<float> samples)
    {
        float state1 = _state1, state2 = _state2;
        for (int i = 0; i < samples.Length; i++)
        {
            float input = samples[i];
            float change = input - state2;
            float band = _a1 * state1 + _a2 * change;
            float low = state2 + _a2 * state1 + _a3 * change;
            state1 = 2 * band - state1;
            state2 = 2 * low - state2;
            // Damping scales the band to full strength at its centre, and the high part is what
            // remains of the input without band and low.
            samples[i] = kind switch
            {
                FilterKind.Low => low,
                FilterKind.Band => _damping * band,
                _ => input - _damping * band - low,
            };
        }

        // Without this the next block would start from old states and could click at the seam.
        _state1 = state1;
        _state2 = state2;
    }
}
