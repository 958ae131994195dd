using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.RegularExpressions;
using System.Xml;

namespace TootleTown.Workshop.Checks;

/// <summary>Notes which files the checks read: so every fault names its file, and a file that nobody looks at is found.</summary>
internal static class Reading
{
    private static readonly ConcurrentDictionary<string, bool> _files = [];

    /// <summary>What was told in passing, not to the check that runs.</summary>
    private static readonly ConcurrentQueue<string> _told = [];

    /// <summary>What can't be read fails again whenever it is asked for, long after its file was read.</summary>
    private static readonly ConditionalWeakTable<Exception, string> _causes = [];

    [ThreadStatic]
    private static string? _last;

    /// <summary>All checks run, and none has ended early: whatever is left is left by all.</summary>
    private static bool _isWhole;

    /// <summary>The files that no check has looked at. Notes for people are read by people.</summary>
    public static IEnumerable<string> Missed =>
        !_isWhole ? [] : Assets.Files("").Where(static file => !file.EndsWith(".md") && !_files.ContainsKey(file));

    public static void Begin(bool isWhole)
    {
        _files.Clear();
        _isWhole = isWhole;
        Assets.Reading -= Note;
        Assets.Reading += Note;
        TableRow.ColumnMissing -= _told.Enqueue;
        TableRow.ColumnMissing += _told.Enqueue;
    }

    /// <summary>Hears what the game tells its log of damaged assets, and goes on without. Some checks open the stage anew: each listens once more.</summary>
    public static void Listen()
    {
        Stage.Log.Quiet = true;
        Stage.Log.Written -= NoteError;
        Stage.Log.Written += NoteError;
    }

    /// <summary>
    /// The errors that went to the log since the last time, and the columns that somebody has asked for and that aren't there: one line of
    /// each table is named.
    /// </summary>
    public static IEnumerable<string> TakeTold()
    {
        var told = new HashSet<string>();
        while (_told.TryDequeue(out string? fault))
            if (told.Add(Regex.Replace(fault, @":\d+", "")))
                yield return fault;
    }

    /// <summary>What has ended a piece of work, and the file from which it comes.</summary>
    /// <param name="place">Where it was met, if that is known better.</param>
    public static string Explain(Exception error, string place = "")
    {
        _isWhole = false;
        Exception cause = error.GetBaseException();
        string file = place != "" ? place : _causes.GetValue(cause, static _ => _last ?? "");
        int line = (int)((cause as JsonException)?.LineNumber + 1 ?? (cause as XmlException)?.LineNumber ?? 0);
        if (line > 0)
            file += $":{line}";
        string what = cause switch
        {
            FileNotFoundException or DirectoryNotFoundException => "is missing",
            FormatException or IOException or InvalidDataException or UnauthorizedAccessException or JsonException or XmlException => cause.Message,
            // It may also be about something that was read earlier.
            _ => $"can't be used, or what was read before: {cause.Message}",
        };
        return file == "" || _files.Keys.Any(what.Contains) ? what : $"{file}: {what}";
    }

    /// <summary>What a line of the log says is wrong, without the way that led there.</summary>
    public static string CauseOf(string line)
    {
        const string Sign = "Exception: ";
        string first = line.Split('\n')[0];
        return first[(first.LastIndexOf(Sign) is var end and > 0 ? end + Sign.Length : 0)..];
    }

    /// <summary>The first line in which a word stands: "art/ids.tsv:12". Only the file when it stands nowhere.</summary>
    /// <param name="others">Files in which it may stand as well.</param>
    public static string PlaceOf(string file, string word, params string[] others)
    {
        foreach (string candidate in others.Prepend(file).Where(Assets.Exists))
        {
            string text = File.ReadAllText(Assets.PathOf(candidate));
            Match found = Regex.Match(text, $@"(?<![\w-]){Regex.Escape(word)}(?![\w-])");
            if (word != "" && found.Success)
                return $"{candidate}:{text.AsSpan(0, found.Index).Count('\n') + 1}";
        }
        return file;
    }

    /// <summary>Takes a file for read. Who reads assets as such needn't tell.</summary>
    public static void Note(string file)
    {
        _last = file;
        _files[file] = true;
    }

    private static void NoteError(string line)
    {
        if (line.StartsWith("error"))
            _told.Enqueue(CauseOf(line));
    }
}
