using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Tesmer;

public static partial class ExtensionMethods
{
    private const string SpriteIndexFormat = "<sprite index={0}>";
    private const char LineSeparator = '\n';

    /// <summary>In letters.</summary>
    private const int MostShown = 1000;

    /// <summary>The value as every machine writes and reads it.</summary>
    public static string ToText(this IFormattable value) => value.ToString(null, CultureInfo.InvariantCulture);

    public static int ToInt(this string? s, int defaultValue) => TryParse(s, out int value) ? value : defaultValue;

    public static long ToLong(this string? s, long defaultValue) => TryParse(s, out long value) ? value : defaultValue;

    public static float ToFloat(this string? s, float defaultValue) => TryParse(s, out float value) ? value : defaultValue;

    /// <summary>One character is true unless it is 0; longer texts must say true or false.</summary>
    public static bool ToBool(this string? s, bool defaultValue) => s switch
    {
        null or "" => defaultValue,
        { Length: 1 } => s[0] != '0',
        _ => bool.TryParse(s, out bool value) ? value : defaultValue,
    };

    /// <summary>The value of a name or number; that of number 0 for any other text.</summary>
    public static T ToEnum<T>(this string? s) where T : struct, Enum => Enum.TryParse(s, out T value) ? value : default;

    public static int ToInt(this bool value) => value ? 1 : 0;

    /// <summary>Two digits as a number; nobody checks that they are digits.</summary>
    public static int GetInt2(this string s, int index) => (s[index] - '0') * 10 + s[index + 1] - '0';

    /// <summary>Four digits as a number; nobody checks that they are digits.</summary>
    public static int GetInt4(this string s, int index) => s.GetInt2(index) * 100 + s.GetInt2(index + 2);

    public static int GetLength(this string? s) => s?.Length ?? 0;

    /// <summary>12345 as "12 345".</summary>
    public static string ToScoresString(this int scores) => scores switch
    {
        < 1000 => scores.ToText(),
        < 1_000_000 => $"{(scores / 1000).ToText()} {scores % 1000:000}",
        _ => $"{(scores / 1_000_000).ToText()} {scores / 1000 % 1000:000} {scores % 1000:000}",
    };

    public static bool IsSame(this string? s1, string? s2) => (s1 ?? "") == (s2 ?? "");

    /// <summary>
    /// Whether a letter means something in our text forms, or can't be seen. Those forms know no escapes, so names, codes and
    /// whatever else comes from outside must be free of them before they are stored or sent.
    /// </summary>
    public static bool IsMark(this char c) => char.IsControl(c) || "[]{}\",\\".Contains(c);

    public static string WithoutMarks(this string s) => string.Concat(s.Where(c => !c.IsMark()));

    /// <summary>The beginning of a text, in whole letters: one emoji may take several characters.</summary>
    /// <param name="length">The most characters that it may have.</param>
    public static string Cut(this string s, int length)
    {
        int end = 0;
        for (int next = 0; next <= length && end < s.Length; next = end + StringInfo.GetNextTextElementLength(s.AsSpan(end)))
            end = next;
        return s[..end];
    }

    /// <summary>
    /// Words from outside, to be shown: no more than a popup can have room for, and what looks like a tag of ours stays a word. A joint that nobody
    /// sees breaks it.
    /// </summary>
    public static string WithoutTags(this string s) => s.Cut(MostShown).Replace("<", "<\u2060");

    public static List<string> ToLines(this string s) => [.. s.Split(LineSeparator, StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>Puts the picture that the first [name] asks for into the text.</summary>
    public static bool GetTextWithSpriteIndex(this string? s, [NotNullWhen(true)] out string? s2) => s.GetTextWithSpriteIndex(out s2, out _);

    /// <summary>The same, with the lengths at which a typewriter may stop: it never shows half a picture's tag.</summary>
    public static bool GetTextWithSpriteIndex(this string? s, [NotNullWhen(true)] out string? s2, [NotNullWhen(true)] out List<int>? lengths)
    {
        (s2, lengths) = (null, null);
        int open = s?.IndexOf('[') ?? -1;
        int close = open < 0 ? -1 : s!.IndexOf(']', open + 1);
        if (close < 0)
            return false;
        string tag = string.Format(CultureInfo.InvariantCulture, SpriteIndexFormat, s![(open + 1)..close]);
        s2 = s[..open] + tag + s[(close + 1)..];
        lengths = [.. Enumerable.Range(1, open), .. Enumerable.Range(open + tag.Length, s2.Length - open - tag.Length + 1)];
        return true;
    }

    /// <summary>The same for a box of another size.</summary>
    public static string GetTextWithLineEnding(this IText text, string s, float width, float height) =>
        text.Block.BreakLines(s, new Vector2(width, height));

    internal static bool TryParse(string? s, out int value) => int.TryParse(s, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    internal static bool TryParse(string? s, out long value) => long.TryParse(s, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    // No group separators: "2,5" is a text, not 25.
    internal static bool TryParse(string? s, out float value) => float.TryParse(s, NumberStyles.Float, CultureInfo.InvariantCulture, out value);
}
