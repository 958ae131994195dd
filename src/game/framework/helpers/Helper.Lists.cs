namespace Tesmer;

public static partial class Helper
{
    /// <summary>Calls back with each item and its index, until the callback answers true.</summary>
    public static void Browse<T>(IReadOnlyList<T>? list, Func<T, int, bool> callback)
    {
        for (int i = 0; i < list?.Count && !callback(list[i], i); i++)
        {
        }
    }

    /// <summary>The same from the last item to the first.</summary>
    public static void BrowseReverse<T>(IReadOnlyList<T>? list, Func<T, int, bool> callback)
    {
        for (int i = (list?.Count ?? 0) - 1; i >= 0 && !callback(list![i], i); i--)
        {
        }
    }

    /// <summary>Makes an array longer, never shorter.</summary>
    public static void Expand<T>(ref T[] array, int newSize)
    {
        if (array.Length < newSize)
            Array.Resize(ref array, newSize);
    }

    public static T[]? CopyArray<T>(T[]? a) => a?.ToArray();

    public static T[] CreateArray<T>(T[]? a1, T[]? a2) => [.. a1 ?? [], .. a2 ?? []];

    /// <summary>How many names an enumeration has, a last one that only counts included.</summary>
    public static int GetEnumCount<T>() where T : struct, Enum => Enum.GetNames<T>().Length;
}
