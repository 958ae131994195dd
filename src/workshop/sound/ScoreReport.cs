using TootleTown.Engine.Synthesis;

namespace TootleTown.Workshop.Sounds;

/// <summary>What can be measured of a written piece of music, and what is wrong with it.</summary>
internal sealed class ScoreReport
{
    /// <summary>The parts that carry the tune.</summary>
    private static readonly string[] _tuneParts = ["lead", "song"];

    private readonly Score _score;

    public ScoreReport(Score score)
    {
        _score = score;
        List<Tone> tune = [.. score.Tones.Where(tone => _tuneParts.Contains(tone.Part) && tone.Pitch != null).OrderBy(tone => tone.Beat)];
        double seconds = score.Bars * score.BeatsPerBar * 60 / score.Tempo;
        TuneDensity = tune.Count / seconds;
        Density = score.Tones.Select(tone => Math.Round(tone.Beat, 3)).Distinct().Count() / seconds;
        Range = tune.Max(tone => tone.Pitch!.Value) - tune.Min(tone => tone.Pitch!.Value);

        int[] steps = [.. tune.Zip(tune.Skip(1), (first, next) => Math.Abs(next.Pitch!.Value - first.Pitch!.Value))];
        Stepwise = steps.Count(step => step <= 4) / (double)steps.Length;
        Repeated = RepeatedShare(tune);

        Problems.AddRange(Clashes());
        if (!score.Loops)
            return;

        Require(TuneDensity is > 0.5 and < 3.2, "the tune is too busy or too empty");
        Require(Density < 6, "too busy");
        Require(Range is >= 9 and <= 22, "the tune is too narrow or too wide");
        Require(Stepwise > 0.6, "the tune leaps too much");
        Require(Repeated is > 0.35 and < 0.85, "the tune repeats itself too much or too little");
    }

    /// <summary>Notes of the tune, and moments at which anything is struck, in a second.</summary>
    public double TuneDensity { get; }
    public double Density { get; }

    /// <summary>Semitones from the lowest to the highest note of the tune.</summary>
    public int Range { get; }

    /// <summary>The share of the tune's moves that are no wider than a third.</summary>
    public double Stepwise { get; }

    /// <summary>The share of the tune's bars whose rhythm and ups and downs were heard before. The others are its surprises.</summary>
    public double Repeated { get; }

    public List<string> Problems { get; } = [];

    public override string ToString() =>
        $"{TuneDensity:0.0} notes of the tune a second, {Density:0.0} strokes; range {Range}; {Stepwise:0%} small steps; {Repeated:0%} of the bars repeat a shape";

    private void Require(bool isFine, string problem)
    {
        if (!isFine)
            Problems.Add(problem);
    }

    private double RepeatedShare(List<Tone> tune)
    {
        string[] shapes = [.. tune
            .GroupBy(tone => (int)(tone.Beat / _score.BeatsPerBar + 1e-6))
            .Select(bar => bar.ToList())
            .Select(bar => string.Join(' ', bar.Select((tone, i) => $"{tone.Beat % _score.BeatsPerBar:0.00}{(i == 0 ? 0 : Math.Sign(tone.Pitch!.Value - bar[i - 1].Pitch!.Value)):up;down;same}")))];
        return 1 - shapes.Distinct().Count() / (double)shapes.Length;
    }

    /// <summary>Notes a semitone apart (or that and whole octaves) on a strong beat; a major seventh is welcome.</summary>
    private IEnumerable<string> Clashes()
    {
        int stride = _score.BeatsPerBar % 2 == 0 ? 2 : _score.BeatsPerBar;
        for (int beat = 0; beat < _score.Bars * _score.BeatsPerBar; beat += stride)
        {
            List<Tone> heard = [.. _score.Tones.Where(tone => tone.Pitch != null && tone.Beat < beat + 0.01 && tone.Beat + tone.Beats > beat + 0.01)];
            foreach (Tone low in heard)
            {
                foreach (Tone high in heard.Where(tone => tone.Pitch > low.Pitch && (tone.Pitch - low.Pitch) % 12 == 1))
                    yield return $"bar {beat / _score.BeatsPerBar + 1}: {low.Part} and {high.Part} clash";
            }
        }
    }
}
