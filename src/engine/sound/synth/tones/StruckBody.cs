using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace TootleTown.Engine.Synthesis;

/// <summary>Wood, metal and glass: a blow wakes a few tones, and each dies away in its own time.</summary>
internal static class StruckBody
{
    /// <summary>A tone is worked out for so many times the seconds in which it dies away; numbers much smaller than that slow the processor down.</summary>
    private const double Silent = 1.5;

    /// <summary>Small bodies sound higher and ring shorter. The seconds of a recipe are those of A4.</summary>
    public static double Shortening(double pitch) => Math.Pow(2, (69 - pitch) / 24);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Fill(float[] samples, List<(double Ratio, double Strength, double Seconds)> modes, Func<double, double> pitch)
    {
        double shortening = Shortening(pitch(0));
        foreach ((double ratio, double strength, double seconds) in modes)
        {
            double fall = Math.Pow(0.001, 1 / (seconds * shortening * Recording.Rate));
            int length = Math.Min(samples.Length, (int)(Silent * seconds * shortening * Recording.Rate));

            // A point that circles and falls inward; its height is the tone.
            Complex point = strength;
            for (int start = 0, end = 0; start < length; start = end)
            {
                double semitones = pitch((double)start / Recording.Rate);
                double step = ratio * Pitch.ToHertz(semitones) / Recording.Rate;
                if (step > 0.45)
                    break;

                // As long as the pitch stands still, one turn fits all.
                do
                    end = Math.Min(end + Voice.Block, length);
                while (end < length && pitch((double)end / Recording.Rate) == semitones);
                point = Circle(samples.AsSpan(start, end - start), point, Complex.FromPolarCoordinates(fall, Math.Tau * step));
            }
        }
    }

    /// <summary>Adds the heights of the circling point and returns where it has come to. Four samples are worked out at once.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static Complex Circle(Span<float> samples, Complex point, Complex turn)
    {
        Complex second = point * turn, third = second * turn, fourth = third * turn, four = turn * turn * turn * turn;
        var x = new Vector4((float)point.Real, (float)second.Real, (float)third.Real, (float)fourth.Real);
        var y = new Vector4((float)point.Imaginary, (float)second.Imaginary, (float)third.Imaginary, (float)fourth.Imaginary);
        float cos = (float)four.Real, sin = (float)four.Imaginary;
        Span<Vector4> groups = MemoryMarshal.Cast<float, Vector4>(samples);
        for (int i = 0; i < groups.Length; i++)
        {
            groups[i] += y;
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
        }

        return new Complex(x.X, y.X);
    }
}
