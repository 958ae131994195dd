using System.Text.RegularExpressions;
using TootleTown.Engine.Synthesis;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Sounds;

/// <summary>Renders and measures every sound: its loudness, length, clicks, seam, harshness, and whether the music covers it.</summary>
internal static partial class SoundCheck
{
    /// <summary>The music that every effect has to rise over.</summary>
    private const string Ground = "MainGameBGM";

    private static readonly string[] _shared = ["sound/clips.tsv", "sound/palette.txt"];

    public static IEnumerable<string> Run()
    {
        var book = new SoundBook(Assets.PathOf("sound"));
        foreach (string file in book.Clips.Select(clip => $"sound/{clip.Line.File}").Concat(_shared))
            Reading.Note(file);
        if (book.Clips.Count == 0)
            return book.Faults.DefaultIfEmpty("there are no sounds").Select(Place);
        double[] music = MusicOf(book);
        return [
            .. book.Faults.Select(Place),
            .. UnusedFiles(book),
            .. book.Clips.Select(clip => clip.Line).Distinct().GroupBy(line => (line.Name, line.File)).Where(lines => lines.Count() > 1)
                .Select(lines => $"{Reading.PlaceOf("sound/clips.tsv", lines.Key.Name)}: there are two lines for {lines.Key.File}"),
            .. book.Clips.AsParallel().AsOrdered().SelectMany(clip => Faults(book, clip, music)),
        ];
    }

    /// <summary>How strong the bands of the level's music are. When it can't be played, that is told with its own faults.</summary>
    public static double[] MusicOf(SoundBook book)
    {
        try
        {
            return Bands.Strength(book.Record(book.Find(Ground)[0]), 0.2);
        }
        catch (Exception error) when (error is FormatException or ArgumentOutOfRangeException)
        {
            return Bands.Silence;
        }
    }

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
        // A number that is none of its kind may lead anywhere.
        catch (Exception error)
        {
            faults = [error.Message];
        }
        return faults.Select(fault =>
            $"{PlaceOf(clip.Line, Named().Match(fault).Value)}{(clip.Step == 0 ? "" : $", step {clip.Step + 1}")}: {fault}");
    }

    /// <summary>Where a word of a sound stands: in its text, else in its line of the table, else in what all share.</summary>
    private static string PlaceOf(SoundLine line, string word) => word == line.Class
        ? Reading.PlaceOf(_shared[0], line.File)
        : Reading.PlaceOf($"sound/{line.File}", word, _shared);

    /// <summary>Says where a fault of the whole book is: it names files from the folder of sounds, or only what is wrong.</summary>
    private static string Place(string fault) => fault.Split(": ", 2) is [var file, var what] && Assets.Exists($"sound/{file}")
        ? $"{Reading.PlaceOf($"sound/{file}", Named().Match(what).Value)}: {what}"
        : Assets.Exists($"sound/{fault.Split(':')[0]}") ? $"sound/{fault}"
        : $"{Reading.PlaceOf(_shared[0], Named().Match(fault).Value, _shared)}: {fault}";

    private static IEnumerable<string> UnusedFiles(SoundBook book) => Assets.Files("sound", "*.txt")
        .Except(book.Clips.Select(clip => $"sound/{clip.Line.File}"))
        .Except(_shared)
        .Select(file => $"{file}: clips.tsv has no line for it");

    /// <summary>What a fault is about: a word between quotes, or the note with which it begins.</summary>
    [GeneratedRegex("(?<=')[^']+(?=')|^[A-H][#b]?[0-9]")]
    private static partial Regex Named();
}
