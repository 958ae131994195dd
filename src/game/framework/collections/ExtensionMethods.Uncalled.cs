/*
 * Offers further helpers for lists and for dictionaries, many of them with text values. The list
 * helpers build on SafeAdd and the comparer-based Insert; the typed dictionary Add overloads turn
 * a value into text before storing it. Several accept null and treat it as empty, while those that
 * change a collection mostly work on the caller's own instance.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tesmer;

// What nothing in the game calls today. Whatever gets a caller moves to its kin in this room.
public static partial class ExtensionMethods
{
    // Collections

    [return: NotNullIfNotNull(nameof(list))]
    public static List<T>? GetCopy<T>(this List<T>? list) => list == null ? null : [.. list];

    public static void AddIfNotContains<T>(this List<T> list, List<T> subList)
    {
        // SafeAdd looks at the list as it grows, so repeats within subList go in once too: [1]
        // with [2, 2] becomes [1, 2].
        foreach (T item in subList)
            list.SafeAdd(item);
    }

    /// <summary>Makes a list hold the same items as another.</summary>
    public static void Copy<T>(this List<T> list, List<T> other)
    {
        // Without this check, clearing the list would also empty the source before it is copied.
        if (ReferenceEquals(list, other))
            return;
        list.Clear();
        list.AddRange(other);
    }

    /// <summary>Takes out what the test selects; none when that was nothing.</summary>
    public static List<T>? RemoveItems<T>(this List<T>? list, Predicate<T> removeFunc)
    {
        // Made only on the first hit, so null means that nothing was removed, or that there was no
        // list.
        List<T>? removed = null;
        list?.RemoveAll(item =>
        {
            // The test runs inside RemoveAll, so one pass both collects and removes, and both
            // lists keep their order.
            if (!removeFunc(item))
                return false;
            (removed ??= []).Add(item);
            return true;
        });
        return removed;
    }

    /// <summary>Inserts into a rising list, behind what is equal.</summary>
    public static void InsertAsc(this List<int> list, int value) => list.Insert(value, static (a, b) => a.CompareTo(b));

    /// <summary>
    /// The bound is Count + 1 so that the place behind the last item can be drawn too; an empty
    /// list leaves only index 0.
    /// </summary>
    public static void InsertRandom<T>(this List<T> list, T item) => list.Insert(Stage.Random.Range(0, list.Count + 1), item);

    public static bool HasItemInList<T>(this List<T>? list, List<T> otherList) => list?.Exists(otherList.Contains) ?? false;

    public static bool IsUnique<T>(this IReadOnlyCollection<T> items) => items.Distinct().Count() == items.Count;

    /// <summary>
    /// A null array gives an empty span, so null equals an empty array; otherwise order counts as
    /// well as content.
    /// </summary>
    public static bool IsEquals(this int[]? a1, int[]? a2) => a1.AsSpan().SequenceEqual(a2);

    /// <summary>
    /// Equal counts, with each key of d1 found in d2, mean that the key sets match. A null d2 is
    /// never read: the counts then agree only if d1 is null or empty.
    /// </summary>
    public static bool IsEquals<TKey, TValue>(this Dictionary<TKey, TValue>? d1, Dictionary<TKey, TValue>? d2, Func<TValue, TValue, bool> comparer)
        where TKey : notnull =>
        (d1?.Count ?? 0) == (d2?.Count ?? 0)
        && (d1 == null || d1.All(pair => d2!.TryGetValue(pair.Key, out TValue? other) && comparer(pair.Value, other)));

    /// <summary>Looks into a list that is sorted by character codes.</summary>
    public static bool Contains2(this List<string> sortedList, string item) => sortedList.BinarySearch(item, StringComparer.Ordinal) >= 0;

    // Dictionaries

    public static TKey? TryGetKey<TKey, TValue>(this Dictionary<TKey, TValue> dict, TValue value) where TKey : notnull
    {
        // Searches by value through the entries and stops at the first match. With no match a
        // value type gives its default, so an int key of 0 can also mean not found.
        foreach ((TKey key, TValue held) in dict)
            if (EqualityComparer<TValue>.Default.Equals(held, value))
                return key;
        return default;
    }

    public static void RenameKey<T>(this Dictionary<string, T> dict, string key, string newKey)
    {
        // Does nothing when the key is missing. Removing first allows a rename to the same name;
        // any other newKey must be free, as Add throws on a key already held.
        if (dict.Remove(key, out T? value))
            dict.Add(newKey, value);
    }

    public static bool TryRemove<T>(this Dictionary<string, T> dict, string key) => dict.Remove(key);

    public static void Add(this Dictionary<string, string> dict, string key, bool value) => dict.Add(key, JsonHelper.Serialize(value));

    public static void Add(this Dictionary<string, string> dict, string key, int value) => dict.Add(key, value.ToText());

    public static void Add(this Dictionary<string, string> dict, string key, long value) => dict.Add(key, value.ToText());

    public static void Add(this Dictionary<string, string> dict, string key, float value) => dict.Add(key, value.ToText());

    /// <summary>
    /// A key that is missing and one that holds null both give the default.
    /// </summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static string? Get(this Dictionary<string, string> dict, string key, string? defaultValue) => dict.GetValueOrDefault(key) ?? defaultValue;

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static string? GetString(this Dictionary<string, string> dict, string key, string? defaultValue) => dict.Get(key, defaultValue);

    public static DateTime? GetDateTime(this Dictionary<string, string> dict, string key, DateTime? defaultValue) =>
        dict.GetValueOrDefault(key).ToDateTime2() ?? defaultValue;
}
