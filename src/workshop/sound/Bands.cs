using TootleTown.Engine.Synthesis;

namespace TootleTown.Workshop.Sounds;

/// <summary>How strong a sound is in each third of an octave, to see which of two sounds covers the other.</summary>
internal static class Bands
{
    private const double Lowest = 200;
    private const int Count = 15;

    public static double[] Silence { get; } = new double[Count];

    /// <summary>The power that each band reaches in its strongest moments; <paramref name="share"/> of all moments are stronger still.</summary>
    public static double[] Strength(Recording recording, double share)
    {
        int step = Math.Max(Spectrum.Size / 2, recording.Length / 300);
        List<double[]> moments = [];
        for (int centre = 0; centre < recording.Length; centre += step)
            moments.Add(Split(Spectrum.At(recording, centre)));
        return [.. Enumerable.Range(0, Count).Select(band => moments.Select(moment => moment[band]).OrderDescending().ElementAt((int)(share * moments.Count)))];
    }

    /// <summary>The decibels by which a sound rises over another in the band where it shows best.</summary>
    public static double Rise(double[] sound, double[] other) =>
        sound.Zip(other, (first, second) => 10 * Math.Log10((first + 1e-12) / (second + 1e-10))).Max();

    private static double[] Split(float[] power)
    {
        var bands = new double[Count];
        for (int bin = 1; bin < power.Length; bin++)
        {
            int band = (int)Math.Floor(3 * Math.Log2(bin * Spectrum.BinWidth / Lowest));
            if (band is >= 0 and < Count)
                bands[band] += power[bin];
        }

        return bands;
    }
}
