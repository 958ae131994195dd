namespace TootleTown.Engine.Synthesis;

/// <summary>Plays a score as people do: with swing, with weight on the first beat, and never quite evenly.</summary>
internal static class Performance
{
    private const double FirstBeatLevel = 0.8;
    private const double OffbeatLevel = -1.5;

    /// <summary>No player is later than this, in seconds, or off in strength by more than this, in decibels.</summary>
    private const double Latest = 0.006;
    private const double Unevenness = 0.6;

    public static Piece Of(Score score)
    {
        var notes = new List<Note>();
        Dictionary<int, Glide> pitches = score.Tones.Select(tone => tone.Pitch ?? 69).Distinct().ToDictionary(pitch => pitch, pitch => Glide.Constant(pitch));
        foreach (Tone tone in score.Tones)
        {
            // A number between 0 and 1 that looks like chance but is always the same.
            double chance = notes.Count * 7 % 11 / 10.0;
            double start = Seconds(score, tone.Beat), end = Seconds(score, tone.Beat + tone.Beats);
            notes.Add(new(
                score.Parts[tone.Part],
                pitches[tone.Pitch ?? 69],
                start + chance * Latest,
                Math.Round(end - start, 3),
                tone.Accent + Weight(score, tone.Beat) + (2 * chance - 1) * Unevenness,
                tone.Pitch == null ? notes.Count % Recipe.Variations : 0));
        }

        return new(notes, score.Loops ? Seconds(score, score.Bars * score.BeatsPerBar) : null, score.Room);
    }

    private static double Seconds(Score score, double beat)
    {
        double whole = Math.Floor(beat + 1e-9), part = Math.Max(0, beat - whole);
        double swung = part < 0.5 ? part * 2 * score.Swing : score.Swing + (part - 0.5) * 2 * (1 - score.Swing);
        return (whole + swung) * 60 / score.Tempo;
    }

    private static double Weight(Score score, double beat)
    {
        double inBar = beat % score.BeatsPerBar;
        return inBar < 0.01 ? FirstBeatLevel : Math.Abs(inBar - Math.Round(inBar)) < 0.01 ? 0 : OffbeatLevel;
    }
}
