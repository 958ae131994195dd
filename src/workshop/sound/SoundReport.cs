using TootleTown.Engine.Synthesis;

namespace TootleTown.Workshop.Sounds;

/// <summary>What can be measured of a rendered sound, and what is wrong with it.</summary>
internal sealed class SoundReport
{
    private const double LoudnessTolerance = 1;
    private const double LongestOvertime = 0.02;
    private const double HighestCentre = 3200;
    private const double HarshAbove = 8000;
    private const double MostHarsh = -26;
    private const float LoudestEdge = 0.002f;
    private const double StrongestOffset = 0.0005;
    private const double LeastRise = 8;

    /// <summary>A sound counts as heard until it stays so many decibels under its loudest moment.</summary>
    private const double HeardDepth = -30;

    private readonly Recording _recording;

    /// <param name="music">The bands of the music that the sound has to rise over.</param>
    public SoundReport(Recording recording, SoundLine line, LoudnessClass loudness, double[] music)
    {
        _recording = recording;
        Loudness = Engine.Synthesis.Loudness.Of(recording);
        Peak = new[] { recording.Left, recording.Right }.Max(static side => MathF.Max(side.Max(), -side.Min()));
        (Centre, Harsh) = Brightness();
        Rise = Bands.Rise(Bands.Strength(recording, 0), music);
        Heard = recording.Loops ? recording.Seconds : HeardSeconds();

        Require(Math.Abs(Loudness - loudness.Loudness) < LoudnessTolerance, $"{Loudness - loudness.Loudness:+0.0;-0.0} dB off its class");
        Require(Peak <= Synth.Ceiling + 0.001, "too loud a peak");
        Require(Math.Abs(recording.Left.Average()) + Math.Abs(recording.Right.Average()) < StrongestOffset, "does not swing around zero");
        Require(recording.Loops || Edges().All(sample => Math.Abs(sample) < LoudestEdge), "starts or ends with a click");
        double? click = FindClick(recording.Left) ?? FindClick(recording.Right);
        Require(click == null, $"clicks at {click:0.000} s");
        Require(Centre < HighestCentre && Harsh < MostHarsh, "harsh");
        Require(recording.Loops || line.IsScore || Rise > LeastRise, "covered by the music");
        Require(recording.Loops ? Math.Abs(Heard - line.Seconds) < LongestOvertime : Heard < line.Seconds + LongestOvertime,
            $"{Heard:0.00} s instead of the {line.Seconds:0.##} s in clips.tsv");
        Require(line.Seconds <= loudness.Longest, "longer than its class allows");
    }

    public double Loudness { get; }
    public float Peak { get; }

    /// <summary>The average of all frequencies, weighted by their strength: bright sounds have a high one.</summary>
    public double Centre { get; }

    /// <summary>The strength above 8 kHz, in decibels under the whole.</summary>
    public double Harsh { get; }

    /// <summary>How far it rises over the level's music where it shows best, in decibels.</summary>
    public double Rise { get; }

    public double Heard { get; }
    public List<string> Problems { get; } = [];

    private void Require(bool isFine, string problem)
    {
        if (!isFine)
            Problems.Add(problem);
    }

    private IEnumerable<float> Edges() => [_recording.Left[0], _recording.Right[0], _recording.Left[^1], _recording.Right[^1]];

    private (double Centre, double Harsh) Brightness()
    {
        float[] power = Spectrum.Of(_recording);
        double all = 0, weighted = 0, high = 0;
        for (int bin = 1; bin < power.Length; bin++)
        {
            double hertz = bin * Spectrum.BinWidth;
            all += power[bin];
            weighted += power[bin] * hertz;
            high += hertz > HarshAbove ? power[bin] : 0;
        }

        return (weighted / all, 10 * Math.Log10(high / all + 1e-12));
    }

    private double HeardSeconds()
    {
        const int block = Recording.Rate / 100;
        double[] powers = [.. _recording.Left.Zip(_recording.Right, (left, right) => (double)left * left + right * right).Chunk(block).Select(part => part.Average())];
        double limit = powers.Max() * Math.Pow(10, HeardDepth / 10);
        return (Array.FindLastIndex(powers, power => power > limit) + 1) * (double)block / Recording.Rate;
    }

    /// <summary>A click is a bend that stands alone: far sharper than everything around it. In loops the seam is searched too.</summary>
    private double? FindClick(float[] samples)
    {
        const int around = 400;
        const double lonely = 14, audible = 0.003;
        float[] rest = new float[around + 1];
        float[] before = _recording.Loops ? samples[^(around + 1)..] : rest, after = _recording.Loops ? samples[..(around + 1)] : rest;
        float[] line = [.. before, .. samples, .. after];
        var bends = new double[line.Length - 2];
        for (int i = 0; i < bends.Length; i++)
            bends[i] = Math.Abs(line[i] - 2 * line[i + 1] + line[i + 2]);

        double power = bends.Take(2 * around).Sum(bend => bend * bend);
        for (int i = around; i + around < bends.Length; i++)
        {
            double bend = bends[i];
            if (bend > audible && bend > lonely * Math.Sqrt(power / (2 * around)))
                return (double)(i - around) / Recording.Rate;
            power += bends[i + around] * bends[i + around] - bends[i - around] * bends[i - around];
        }
        return null;
    }
}
