using System.Globalization;

namespace TootleTown.Workshop.Journeys;

/// <summary>Reads the words of a line.</summary>
internal static class JourneyWords
{
    private static readonly string[] _dateForms = ["yyyy-MM-dd HH:mm", "yyyy-MM-dd HH:mm:ss", "yyyy-MM-dd"];

    /// <summary>The words of a line. One in quotes may hold blanks; its quote ends it only before a blank or the end.</summary>
    public static string[] Split(string line)
    {
        var words = new List<string>();
        for (int at = 0; at < line.Length;)
        {
            if (char.IsWhiteSpace(line[at]))
            {
                at++;
                continue;
            }
            int end = at + 1;
            if (line[at] == '"')
            {
                while (end < line.Length && (line[end] != '"' || end + 1 < line.Length && !char.IsWhiteSpace(line[end + 1])))
                    end++;
                words.Add(line[(at + 1)..end]);
                at = end + 1;
                continue;
            }
            while (end < line.Length && !char.IsWhiteSpace(line[end]))
                end++;
            words.Add(line[at..end]);
            at = end;
        }
        return [.. words];
    }

    public static int Number(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : throw new JourneyException($"'{text}' is no whole number");

    /// <summary>A day, or a day and a time with a blank or a T between them; none for any other text.</summary>
    public static DateTime? Date(string text) =>
        DateTime.TryParseExact(text.Replace('T', ' '), _dateForms, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date) ? date : null;

    public static T Named<T>(string name) where T : struct, Enum =>
        Enum.TryParse(name, ignoreCase: true, out T value) && Enum.IsDefined(value) && !char.IsDigit(name[0])
            ? value
            : throw new JourneyException($"'{name}' is none of {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}");
}
