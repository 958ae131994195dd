namespace Tesmer;

// How lists look in logs and in views for developers.
public static partial class ExtensionMethods
{
    /// <summary>[a, b, c]; the first items only when the count isn't negative.</summary>
    public static string ToString2<T>(this List<T>? list, int count = -1) => ToString(list, item => item, count);

    private static string ToString<T>(IEnumerable<T>? items, Func<T, object?> func, int count, string separator = ", ")
    {
        if (items == null)
            return "(null)";
        IEnumerable<T> shown = count < 0 ? items : items.Take(count);
        return $"[{string.Join(separator, shown.Select(item => func(item) is IFormattable number ? number.ToText() : func(item)?.ToString()))}]";
    }
}
