using TootleTown.Engine.Synthesis;

namespace TootleTown.Workshop.Sounds;

/// <summary>Renders and measures every sound: its loudness, length, clicks, seam, harshness, and whether the music covers it.</summary>
internal static class SoundCheck
{
    /// <summary>The music that every effect has to rise over.</summary>
    private const string Ground = "MainGameBGM";

    public static IEnumerable<string> Run()
    {
        var book = new SoundBook();
        if (book.Clips.Count == 0)
            return book.Faults;
        double[] music = MusicOf(book);
        return [
            .. book.Faults,
            .. UnusedFiles(book),
            .. book.Clips.AsParallel().AsOrdered().SelectMany(clip => Faults(book, clip, music)),
        ];
    }

    /// <summary>How strong the bands of the level's music are.</summary>
    public static double[] MusicOf(SoundBook book) => Bands.Strength(book.Record(book.Find(Ground)[0]), 0.2);

    /// <summary>What is wrong with the text of a sound.</summary>
    public static IEnumerable<string> TextFaults(SoundClip clip) => clip.Line.IsScore
        ? new ScoreReport(new Score(clip.Text)).Problems
        : Words.Lines(clip.Text)
            .SelectMany(line => line.Split(' ', '+', '>', '@'))
            .Where(word => char.IsAsciiLetterUpper(word[0]) && !Pitch.IsTown(Pitch.Note(word)))
            .Select(note => $"{note} is none of the town's five notes");

    private static IEnumerable<string> Faults(SoundBook book, SoundClip clip, double[] music)
    {
        IEnumerable<string> faults;
        try
        {
            faults = new SoundReport(book.Record(clip), clip.Line, book.ClassOf(clip), music).Problems;
            if (clip.Step == 0)
                faults = faults.Concat(TextFaults(clip));
        }
        catch (FormatException error)
        {
            faults = [error.Message];
        }
        return faults.Select(fault => $"{clip.Line.File}{(clip.Step == 0 ? "" : $", step {clip.Step + 1}")}: {fault}");
    }

    private static IEnumerable<string> UnusedFiles(SoundBook book) => Assets.Files("sound", "*.txt")
        .Select(file => file["sound/".Length..])
        .Except(book.Clips.Select(clip => clip.Line.File))
        .Except(["palette.txt"])
        .Select(file => $"{file}: clips.tsv has no line for it");
}
