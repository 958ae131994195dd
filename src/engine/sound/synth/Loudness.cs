using System.Runtime.CompilerServices;

namespace TootleTown.Engine.Synthesis;

/// <summary>How loud the ear finds a sound: ITU-R BS.1770 weighting, in LUFS.</summary>
internal static class Loudness
{
    /// <summary>The ear sums up about so many seconds, so a short sound is judged by its loudest moment of that length.</summary>
    private const double Moment = 0.2;

    /// <summary>Music is judged by blocks of this length, a quarter apart.</summary>
    private const double MusicBlock = 0.4;

    private const double Silence = -70;

    /// <summary>Loops and music: the average of all that is not a pause. Other sounds: the loudest moment.</summary>
    public static double Of(Recording recording)
    {
        float[] power = Power(recording);
        return recording.Loops ? Average(power) : Loudest(power);
    }

    private static double Loudest(float[] power)
    {
        int moment = (int)(Moment * Recording.Rate);
        double sum = 0, loudest = 0;
        for (int i = 0; i < power.Length; i++)
        {
            sum += power[i] - (i < moment ? 0 : power[i - moment]);
            loudest = Math.Max(loudest, sum);
        }

        return ToLufs(loudest / moment);
    }

    private static double Average(float[] power)
    {
        int block = (int)(MusicBlock * Recording.Rate);
        var blocks = new List<double>();
        for (int start = 0; start == 0 || start + block <= power.Length; start += block / 4)
        {
            double sum = 0;
            for (int i = start; i < start + block; i++)
                sum += power[i % power.Length];
            blocks.Add(sum / block);
        }

        double Mean(double threshold) => blocks.Where(value => ToLufs(value) > threshold).DefaultIfEmpty().Average();
        return ToLufs(Mean(ToLufs(Mean(Silence)) - 10));
    }

    private static double ToLufs(double power) => -0.691 + 10 * Math.Log10(Math.Max(power, 1e-12));

    private static float[] Power(Recording recording)
    {
        var power = new float[recording.Length];
        AddPower(power, recording.Left);
        AddPower(power, recording.Right);
        return power;
    }

    /// <summary>The standard's two filters: the head lifts high tones, deep ones are hardly heard.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void AddPower(float[] power, float[] samples)
    {
        double k = Math.Tan(Math.PI * 1681.974450955533 / Recording.Rate), q = 0.7071752369554196;
        double top = Math.Pow(10, 3.999843853973347 / 20), middle = Math.Pow(top, 0.4996667741545416);
        double a0 = 1 + k / q + k * k;
        double b0 = (top + middle * k / q + k * k) / a0, b1 = 2 * (k * k - top) / a0, b2 = (top - middle * k / q + k * k) / a0;
        double a1 = 2 * (k * k - 1) / a0, a2 = (1 - k / q + k * k) / a0;

        k = Math.Tan(Math.PI * 38.13547087602444 / Recording.Rate);
        q = 0.5003270373238773;
        a0 = 1 + k / q + k * k;
        double c1 = 2 * (k * k - 1) / a0, c2 = (1 - k / q + k * k) / a0;

        double s1 = 0, s2 = 0, t1 = 0, t2 = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            double x = samples[i];
            double head = b0 * x + s1;
            s1 = b1 * x - a1 * head + s2;
            s2 = b2 * x - a2 * head;

            double heard = head + t1;
            t1 = -2 * head - c1 * heard + t2;
            t2 = head - c2 * heard;
            power[i] += (float)(heard * heard);
        }
    }
}
