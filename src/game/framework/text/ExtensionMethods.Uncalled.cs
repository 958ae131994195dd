using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Tesmer;

// What nothing in the game calls today. Whatever gets a caller moves to its kin in this room.
public static partial class ExtensionMethods
{
    // Lists

    /// <inheritdoc cref="ToString2{T}(List{T}, int)"/>
    public static string ToString2<T>(this T[]? a, int count = -1) => ToString(a, item => item, count);

    /// <summary>The same form of what the function gives for each index.</summary>
    public static string ToString<T>(this T[]? a, Func<int, object?> func, int count = -1) =>
        ToString(a == null ? null : Enumerable.Range(0, a.Length), index => func(index), count);

    public static string ToString<T>(this List<T>? list, Func<T, object?> func) => ToString(list, func, -1);

    /// <summary>The same with another separator.</summary>
    public static string ToString<T>(this T[]? a, string separator, int count = -1) => ToString(a, item => item, count, separator);

    /// <summary>The same with the current item between angle brackets.</summary>
    public static string ToString(this int[]? a, int currentIndex) =>
        a.ToString(index => index == currentIndex ? $"<{a![index].ToText()}>" : a![index]);

    public static string ToStringItems<T>(this List<T>? list) => list == null ? "" : string.Join(" | ", list);

    public static string ToString2<TKey, TValue>(this Dictionary<TKey, TValue> dict) where TKey : notnull =>
        dict.Count == 0 ? "{}" : $"{{ {string.Join(", ", dict.Select(pair => $"\"{pair.Key}\":{pair.Value}"))} }}";

    /// <summary>The whole and each key's share of it.</summary>
    public static string ToString2<T>(this List<KeyCount<T>> list)
    {
        int total = list.Sum(item => item.Count);
        string text = $"Total: {total.ToText()}";
        return total == 0 ? text : text + string.Concat(list.Select(item =>
            string.Create(CultureInfo.InvariantCulture, $"\n<b>{item.Key}</b>: {item.Count * 100.0 / total:0.000}%")));
    }

    /// <summary>The keys by their counts, the rarest first.</summary>
    public static List<KeyCount<T>> GetAscCountList<T>(this Dictionary<T, int> dict) where T : notnull =>
        [.. dict.Select(pair => new KeyCount<T>(pair.Key, pair.Value)).OrderBy(item => item.Count)];

    // Text

    public static bool ToBool(this int value) => value > 0;

    /// <summary>The next number that ends with 5 or 0. Negative numbers stay.</summary>
    public static int CeilTo5(this int n) => (n % 10) switch
    {
        <= 0 => n,
        <= 5 => n - n % 10 + 5,
        _ => n - n % 10 + 10,
    };

    /// <summary>Takes blanks from both ends; answers whether there were any.</summary>
    public static bool TryTrim(this string? s, [NotNullIfNotNull(nameof(s))] out string? s2)
    {
        s2 = s?.Trim(' ');
        return s2.GetLength() < s.GetLength();
    }

    public static List<string> ToParams(this string s) => [.. s.Split(',')];

    /// <summary>The lengths of the beginnings that end with a word; none for a text without blanks.</summary>
    public static List<int>? GetWordLengths(this string? s)
    {
        if (s?.Contains(' ') != true)
            return null;
        var lengths = new List<int>();
        for (int i = 0; i < s.Length; i++)
            if (s[i] == ' ')
                lengths.Add(i);
        lengths.Add(s.Length);
        return lengths;
    }

    public static string RemoveTags(this string s) => s.Contains("<b>") ? s.Replace("<b>", "").Replace("</b>", "") : s;

    /// <summary>The text with a line feed wherever its component would begin a new line, so that the lines stay while it is typed out.</summary>
    public static string GetTextWithLineEnding(this IText text, string s) =>
        text.Block.Box is { X: > 0, Y: > 0 } box ? text.Block.BreakLines(s, box) : s;

    public static void CopyToClipboard(this string s) => Stage.Device.Clipboard = s;
}
