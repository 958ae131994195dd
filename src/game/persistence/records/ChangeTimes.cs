namespace Tesmer.SavedGame;

/// <summary>For values of which the latest counts: when each was last changed, on whichever of the player's machines.</summary>
public sealed class ChangeTimes(string key) : PropertyController(key, localOnly: false)
{
    private readonly Dictionary<string, long> _times = [];

    /// <summary>Now, as records count it. It is later than every time before it, also when a clock was ahead.</summary>
    public static long After(long last) => Math.Max(last + 1, TimeHelper.CurrentDateTime.Ticks / TimeSpan.TicksPerMillisecond);

    public override bool IsDefault => _times.Count == 0;

    public override void SetDefault() => _times.Clear();

    public void Note(PropertyController item) => _times[item.Key] = After(_times.GetValueOrDefault(item.Key));

    /// <summary>Above 0 when the value was changed here since, below 0 when it was changed elsewhere.</summary>
    public int Compare(PropertyController item, KeyValueList copy) => _times.GetValueOrDefault(item.Key).CompareTo(Find(item, copy));

    /// <summary>The value is now that of the copy.</summary>
    public void Take(PropertyController item, KeyValueList copy) => _times[item.Key] = Find(item, copy);

    public override void Write(KeyValueList record) => record.CheckAdd(Key, ToText());

    public override void Read(KeyValueList record)
    {
        _times.Clear();
        KeyValueList.Deserialize(record.GetValue(Key)).Traverse((item, time) =>
        {
            if (item.All(char.IsAsciiLetterOrDigit))
                _times[item] = time.ToLong(0);
        });
    }

    public override void WriteCloud(KeyValueList copy) => copy.SetString(Key, ToText());

    /// <summary>Each value has taken its time over with itself.</summary>
    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        if (!IsDefault)
            WriteCloud(copy);
        return false;
    }

    public override bool TakeCloud(KeyValueList copy)
    {
        Read(copy);
        return false;
    }

    private long Find(PropertyController item, KeyValueList copy) => KeyValueList.Deserialize(copy.GetValue(Key)).GetLong(item.Key, 0);

    private string ToText()
    {
        var times = new KeyValueList();
        foreach ((string item, long time) in _times.OrderBy(static noted => noted.Key, StringComparer.Ordinal))
            times.CheckAdd(item, time);
        return times.Serialize();
    }
}
