using TootleTown.Engine.Synthesis;

namespace TootleTown.Workshop.Sounds;

/// <summary>Which frequencies a stretch of sound is made of.</summary>
internal static class Spectrum
{
    public const int Size = 2048;
    public const double BinWidth = (double)Recording.Rate / Size;

    /// <summary>Fades a stretch in and out. All are as long: this is worked out once, and so is each turn within the transformation.</summary>
    private static readonly double[] _window = [.. Enumerable.Range(0, Size).Select(static i => 0.25 - 0.25 * Math.Cos(Math.Tau * i / Size))];

    private static readonly Complex[] _turns = [.. Enumerable.Range(0, Size / 2).Select(static i => Complex.FromPolarCoordinates(1, -Math.Tau * i / Size))];

    /// <summary>The power of each frequency band around a sample; loops go on past their ends.</summary>
    public static float[] At(Recording recording, int centre, float[]? into = null)
    {
        var values = new Complex[Size];
        for (int i = 0; i < Size; i++)
        {
            int at = centre - Size / 2 + i;
            if (recording.Loops)
                at = (at % recording.Length + recording.Length) % recording.Length;
            if (at >= 0 && at < recording.Length)
                values[i] = (recording.Left[at] + recording.Right[at]) * _window[i];
        }

        Transform(values);
        float[] power = into ?? new float[Size / 2];
        for (int i = 0; i < power.Length; i++)
            power[i] += (float)((values[i].Real * values[i].Real + values[i].Imaginary * values[i].Imaginary) / (Size * Size / 16.0));
        return power;
    }

    /// <summary>The power of each frequency band over the whole recording.</summary>
    public static float[] Of(Recording recording)
    {
        var power = new float[Size / 2];
        int step = Math.Max(Size / 2, recording.Length / 500);
        for (int centre = 0; centre < recording.Length; centre += step)
            At(recording, centre, power);
        return power;
    }

    private static void Transform(Complex[] values)
    {
        for (int i = 1, j = 0; i < values.Length; i++)
        {
            int bit = values.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (values[i], values[j]) = (values[j], values[i]);
        }

        for (int span = 2; span <= values.Length; span <<= 1)
        {
            int step = values.Length / span;
            for (int start = 0; start < values.Length; start += span)
                for (int i = 0; i < span / 2; i++)
                {
                    Complex odd = values[start + i + span / 2] * _turns[i * step];
                    values[start + i + span / 2] = values[start + i] - odd;
                    values[start + i] += odd;
                }
        }
    }
}
