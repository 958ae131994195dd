/*
 * Adds lookups, sorted insertion and in-place shuffling to arrays and lists. The lookups rest on
 * GetLength and GetCount, which count null as empty, and on the bounds checks in TryGet and Get,
 * so a missing collection or a bad index gives a default instead of an exception. The Swap
 * overloads all end in the private one that works on a span and changes the caller's own storage.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tesmer;

public static partial class ExtensionMethods
{
    public static int GetLength<T>(this T[]? a) => a?.Length ?? 0;

    public static int GetCount<T>(this List<T>? list) => list?.Count ?? 0;

    public static int GetRowCount<T>(this T[,] a) => a.GetLength(0);

    public static int GetColumnCount<T>(this T[,] a) => a.GetLength(1);

    public static T Get<T>(this T[]? a, int index, T defaultValue) => a.TryGet(index, out T? value) ? value : defaultValue;

    public static T? Get<T>(this List<T>? list, int index) => list != null && index >= 0 && index < list.Count ? list[index] : default;

    public static bool TryGet<T>(this T[]? a, int index, [MaybeNullWhen(false)] out T value)
    {
        // A null array has length 0 here, so no index passes and the array is only read when it
        // exists.
        bool found = index >= 0 && index < a.GetLength();
        value = found ? a![index] : default;
        return found;
    }

    /// <summary>The item at an index, or the nearest one.</summary>
    public static T ForceGet<T>(this T[] a, int index) => a[Math.Clamp(index, 0, a.Length - 1)];

    /// <inheritdoc cref="ForceGet{T}(T[], int)"/>
    public static T? ForceGet<T>(this List<T>? list, int index) => list.Get(Math.Clamp(index, 0, Math.Max(list.GetCount() - 1, 0)));

    /// <summary>
    /// An empty or null list asks for index -1, which Get answers with the default.
    /// </summary>
    public static T? GetLast<T>(this List<T>? list) => list.Get(list.GetCount() - 1);

    public static T? GetRandom<T>(this T[]? a) => a.TryGet(Stage.Random.Range(0, a.GetLength()), out T? value) ? value : default;

    public static T? GetRandom<T>(this List<T>? list) => list.Get(Stage.Random.Range(0, list.GetCount()));

    public static void Add<T>(this List<T> list, params ReadOnlySpan<T> items) => list.AddRange(items);

    public static void SafeAdd<T>(this List<T> list, T item)
    {
        if (!list.Contains(item))
            list.Add(item);
    }

    /// <inheritdoc cref="InsertAsc"/>
    public static void Insert<T>(this List<T> list, T item, Comparison<T> comparer)
    {
        // Finds the first item that is strictly greater, so equals stay in front: 2 into [1, 2, 3]
        // lands at index 2. When none is greater, FindIndex gives -1 and the item goes to the end.
        int place = list.FindIndex(other => comparer(item, other) < 0);
        list.Insert(place < 0 ? list.Count : place, item);
    }

    /// <summary>Shuffles the first items, all of them when the count is negative.</summary>
    public static void Swap<T>(this T[]? a, int count = -1) => Swap(a.AsSpan(0, count < 0 ? a.GetLength() : count));

    /// <inheritdoc cref="Swap{T}(T[], int)"/>
    public static void Swap<T>(this List<T> list, int count = -1) =>
        Swap(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list)[..(count < 0 ? list.Count : count)]);

    /// <summary>Shuffles anew; on demand what was last doesn't come first.</summary>
    public static void Swap(this int[]? a, bool makeFirstDifferenceLast)
    {
        if (a.GetLength() == 0)
            return;
        // Read before the shuffle, which overwrites the array in place.
        int last = a![^1];
        Swap(a.AsSpan());
        // The partner's index starts at 1, so the first item really moves: after [1, 2, 3], a
        // shuffle to [3, 1, 2] becomes [1, 3, 2] or [2, 1, 3]. Two items are left as shuffled, so
        // there the old last may come first.
        if (makeFirstDifferenceLast && a.Length > 2 && a[0] == last)
            Exchange(a, 0, Stage.Random.Range(1, a.Length));
    }

    private static void Swap<T>(Span<T> items)
    {
        // One draw settles a pair; a single item or none draws nothing.
        if (items.Length == 2)
        {
            if (Stage.Random.Value > 0.5f)
                Exchange(items, 0, 1);
            return;
        }
        for (int i = 0; i < items.Length && items.Length > 1; i++)
            Exchange(items, i, Stage.Random.Range(0, items.Length));
    }

    private static void Exchange<T>(Span<T> items, int i, int j) => (items[i], items[j]) = (items[j], items[i]);
}
