using TootleTown.Engine.Synthesis;

namespace TootleTown.Workshop.Sounds;

/// <summary>Which frequencies a stretch of sound is made of.</summary>
internal static class Spectrum
{
    public const int Size = 2048;
    public const double BinWidth = (double)Recording.Rate / Size;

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
                values[i] = (recording.Left[at] + recording.Right[at]) * 0.5 * (0.5 - 0.5 * Math.Cos(Math.Tau * i / Size));
        }

        Transform(values);
        float[] power = into ?? new float[Size / 2];
        for (int i = 0; i < power.Length; i++)
            power[i] += (float)(values[i].Magnitude * values[i].Magnitude / (Size * Size / 16.0));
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
            Complex turn = Complex.FromPolarCoordinates(1, -Math.Tau / span);
            for (int start = 0; start < values.Length; start += span)
            {
                Complex factor = 1;
                for (int i = start; i < start + span / 2; i++)
                {
                    Complex odd = values[i + span / 2] * factor;
                    values[i + span / 2] = values[i] - odd;
                    values[i] += odd;
                    factor *= turn;
                }
            }
        }
    }
}
