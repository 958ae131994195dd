namespace Tesmer.SavedGame;

/// <summary>
/// The player's seasons. Each has a record of its own, which is found by the season's end; that of the season that runs is in view. So a season is always as
/// the player has left it, whatever a clock has shown meanwhile, and on several machines they meet one by one.
/// </summary>
public sealed class Seasons : PropertyController
{
    /// <summary>Older ones are forgotten.</summary>
    private const int MostOthers = 8;

    private readonly string _othersKey;
    private readonly List<SeasonSaveData> _all = [];

    /// <param name="key">That of the season in view.</param>
    /// <param name="othersKey">That of the list of all others.</param>
    public Seasons(string key, string othersKey) : base(key, localOnly: false)
    {
        _othersKey = othersKey;
        Current = Add(null);
    }

    public SeasonSaveData Current { get; private set; }

    /// <summary>The others, in the order of their ends.</summary>
    public IEnumerable<SeasonSaveData> Others =>
        _all.Where(season => season != Current).OrderBy(static season => season.EndTime.Value).TakeLast(MostOthers);

    public override bool IsDefault => _all.TrueForAll(static season => season.IsDefault);

    /// <summary>Brings the season that ends then into view. Where the player hasn't been yet, it begins with nothing.</summary>
    public void GoTo(DateTime end)
    {
        Current = Find(end);
        Current.EndTime.Value = end;
        OnChanged();
    }

    public override void SetDefault() => Read(new KeyValueList());

    public override void Write(KeyValueList record) => WriteCloud(record);

    public override void Read(KeyValueList record)
    {
        _all.Clear();
        Current = Add(record.GetValue(Key));
        JsonHelper.Deserialize2(record.GetValue(_othersKey), season => Add(season));
    }

    public override void WriteCloud(KeyValueList copy)
    {
        copy.SetString(Key, Current.Serialize());
        copy.SetString(_othersKey, JsonHelper.Serialize(Others, static season => season.Serialize()));
    }

    /// <summary>What was won, bought or handed out elsewhere was so here, too. Which season is in view is for each machine to say.</summary>
    /// <inheritdoc/>
    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        var there = new Seasons(Key, _othersKey);
        there.Read(copy);
        bool changed = false;
        foreach (SeasonSaveData season in there._all)
            changed |= Find(season.EndTime.Value).SyncCloud(KeyValueList.Deserialize(season.Serialize()), localLatest: false);
        WriteCloud(copy);
        return changed;
    }

    private SeasonSaveData Find(DateTime? end) => Current.IsSame(end) ? Current : _all.Find(season => season.IsSame(end)) ?? Add(null);

    private SeasonSaveData Add(string? text)
    {
        var season = new SeasonSaveData();
        season.Deserialize(text);
        season.ChangedCallback = OnChanged;
        _all.Add(season);
        return season;
    }
}
