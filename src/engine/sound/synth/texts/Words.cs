using System.Globalization;

namespace TootleTown.Engine.Synthesis;

/// <summary>Reads the lines, words and numbers that all sound texts are made of.</summary>
internal static class Words
{
    /// <summary>The lines that say something. A comment starts with a hash at the start of a line or after a space.</summary>
    public static IEnumerable<string> Lines(string text) => text
        .Split('\n')
        .Select(line => line.StartsWith('#') ? "" : line.Split(" #")[0].Trim())
        .Where(line => line.Length > 0);

    public static string[] Split(string line) => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The first word of a line, and what follows it.</summary>
    public static (string First, string After) SplitFirst(string line)
    {
        string[] parts = line.Split((char[]?)null, 2, StringSplitOptions.RemoveEmptyEntries);
        return (parts[0], parts.Length > 1 ? parts[1] : "");
    }

    public static double Number(string word) =>
        double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out double value)
            ? value
            : throw new FormatException($"'{word}' is no number");
}
