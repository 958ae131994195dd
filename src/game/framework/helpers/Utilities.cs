namespace Tesmer;

/// <summary>Helpers of the screens.</summary>
public static partial class Utilities
{
    public static float Random(float min, float max) => Stage.Random.Range(min, max);

    /// <summary>Calls back with each item and its index.</summary>
    public static void Browse<T>(IReadOnlyList<T>? list, Action<T, int> callback)
    {
        for (int i = 0; i < list?.Count; i++)
            callback(list[i], i);
    }

    /// <summary>The same from the last item to the first.</summary>
    public static void BrowseReverse<T>(IReadOnlyList<T>? list, Action<T, int> callback)
    {
        for (int i = (list?.Count ?? 0) - 1; i >= 0; i--)
            callback(list![i], i);
    }

    /// <summary>Fills a list on the screen. Rows that are there are used again, missing ones are made, all others hide.</summary>
    /// <param name="itemList">Keeps the rows from one time to the next.</param>
    /// <param name="resultValue">Fills a row and shows it.</param>
    public static void CacheFromList<T>(int numberItem, List<T> itemList, Template baseItem, Transform parent, Action<int, T> resultValue)
        where T : class =>
        Fill(numberItem, itemList, index =>
        {
            StageObject created = baseItem.Create(parent);
            created.Name = $"{baseItem.Name}{index}";
            return created;
        }, resultValue);

    /// <summary>The same with copies of a row that stands on the screen; that one itself hides.</summary>
    /// <param name="parent">Where new rows go; none for the place of the first one.</param>
    public static void CacheFromList<T>(int numberItem, List<T> itemList, StageObject baseItem, Transform? parent, Action<int, T> resultValue)
        where T : class
    {
        if (!baseItem.IsBlueprint())
            baseItem.SetActive(false);
        Fill(numberItem, itemList, index =>
        {
            StageObject created = baseItem.Copy(parent ?? baseItem.Transform.Parent);
            created.Name = $"{baseItem.Name}{index}";
            return created;
        }, resultValue);
    }

    private static void Fill<T>(int count, List<T> rows, Func<int, StageObject> create, Action<int, T> fill) where T : class
    {
        foreach (T row in rows)
            (row as Component).SetShow(false);
        for (int i = 0; i < count; i++)
        {
            if (i == rows.Count)
                rows.Add(create(i).Get<T>()!);
            fill(i, rows[i]);
        }
    }
}
