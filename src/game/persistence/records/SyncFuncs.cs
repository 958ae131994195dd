namespace Tesmer.SavedGame;

/// <summary>The rules by which values meet their copies.</summary>
public static class SyncFuncs
{
    /// <summary>The larger number, the later date.</summary>
    public static T Larger<T>(T local, T other, bool localLatest) => Comparer<T>.Default.Compare(local, other) >= 0 ? local : other;

    /// <summary>The smaller number, the earlier date. 0 is no number.</summary>
    public static T Smaller<T>(T local, T other, bool localLatest)
    {
        if (EqualityComparer<T>.Default.Equals(local, default))
            return other;
        return EqualityComparer<T>.Default.Equals(other, default) || Comparer<T>.Default.Compare(local, other) <= 0 ? local : other;
    }

    /// <summary>The later of two dates that have been. One that is yet to come was noted by a clock that was ahead.</summary>
    public static DateTime? LaterPast(DateTime? local, DateTime? other, bool localLatest)
    {
        DateTime now = TimeHelper.CurrentDateTime;
        return local > now == other > now ? Larger(local, other, localLatest) : local > now ? other : local;
    }

    /// <summary>Every bit that is on in either.</summary>
    public static T Union<T>(T local, T other, bool localLatest) where T : IBinaryInteger<T> => local | other;

    /// <summary>That of the side which saw the latest change.</summary>
    public static T Latest<T>(T local, T other, bool localLatest) => localLatest ? local : other;

    public static T Local<T>(T local, T other, bool localLatest) => local;

    /// <summary>Of two lists in one text every item that is in either, as often as it is there.</summary>
    public static string AllItems(string local, string other, bool localLatest)
    {
        List<string> items = JsonHelper.SplitItems(other, JsonHelper.ItemSeparator);
        List<string> left = [.. items];
        foreach (string item in JsonHelper.SplitItems(local, JsonHelper.ItemSeparator))
            if (!left.Remove(item))
                items.Add(item);
        return string.Join(JsonHelper.ItemSeparator, items);
    }
}
