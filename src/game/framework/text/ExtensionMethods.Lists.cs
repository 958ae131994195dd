using System.Globalization;

namespace Tesmer;

// How lists look in logs and in views for developers.
public static partial class ExtensionMethods
{
    /// <summary>[a, b, c]; the first items only when the count isn't negative.</summary>
    public static string ToString2<T>(this List<T>? list, int count = -1) => ToString(list, item => item, count);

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

    private static string ToString<T>(IEnumerable<T>? items, Func<T, object?> func, int count, string separator = ", ")
    {
        if (items == null)
            return "(null)";
        IEnumerable<T> shown = count < 0 ? items : items.Take(count);
        return $"[{string.Join(separator, shown.Select(item => func(item) is IFormattable number ? number.ToText() : func(item)?.ToString()))}]";
    }
}
