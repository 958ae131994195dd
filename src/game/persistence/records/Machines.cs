namespace Tesmer.SavedGame;

/// <summary>How much each of the player's machines has counted of what is earned and spent. The player has the sum.</summary>
/// <remarks>
/// The list lies in the record and in each copy. A machine changes only its own numbers, and takes over those of the others where a copy knows better. So a
/// copy may come late, be an old one, or be written by two at once: no coin gets lost, and none counts twice.
/// </remarks>
public sealed class Machines : PropertyController
{
    /// <summary>The name for what no machine has counted: what came without a list, was forgiven, or taken off.</summary>
    private const string Nobody = "nobody";

    /// <summary>Nobody has more. The copy may lie where others write, too.</summary>
    private const int MostMachines = 1000;

    private readonly IReadOnlyList<ResourceIntController> _counts;
    private readonly string _newsKey;
    private Dictionary<string, Machine> _all = [];

    /// <summary>When a count has last changed here that the copy doesn't know; 1 when only something else has.</summary>
    private long _news;

    public Machines(string key, IReadOnlyList<ResourceIntController> counts) : base(key, localOnly: false)
    {
        (_counts, _newsKey) = (counts, "_" + key);
        foreach (ResourceIntController count in counts)
            count.Changed += OnCountChanged;
    }

    public override bool IsDefault => _all.Count == 0 && _counts.All(static count => count.IsDefault);

    /// <summary>Whether something has changed here that the copy doesn't know. Who has just met it has nothing new.</summary>
    public bool HasNews { get => _news > 0; set => _news = value ? Math.Max(_news, 1) : 0; }

    /// <summary>The name of this machine. In a copy of the player's folder elsewhere it is another one.</summary>
    private static string Own => Stage.Device.Place;

    public override void SetDefault()
    {
        _all.Clear();
        HasNews = false;
    }

    public override void Write(KeyValueList record)
    {
        CountOwn();
        record.CheckAdd(Key, ToText());
        record.CheckAdd(_newsKey, _news);
    }

    /// <summary>Takes the counts, too: from a copy they come only together.</summary>
    /// <inheritdoc/>
    public override void Read(KeyValueList record)
    {
        foreach (ResourceIntController count in _counts)
            count.Read(record);
        _all = ReadAll(record);
        // An older game didn't know whether there was any.
        _news = record.GetLong(_newsKey, defaultValue: record.HasKey(Key) ? 0 : 1);
    }

    public override void WriteCloud(KeyValueList copy)
    {
        CountOwn();
        Settle();
        // The list stands before the sums: of a copy that was cut it is there, or they aren't.
        if (!copy.HasKey(Key))
            copy.Add(Key, "");
        foreach (ResourceIntController count in _counts)
            if (count.Value != 0 || copy.HasKey(count.Key))
                copy.SetInt(count.Key, count.Value);
        copy.SetString(Key, ToText());
    }

    /// <summary>Makes all counts here and in a copy the same.</summary>
    /// <inheritdoc/>
    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        int[] before = [.. _counts.Select(static count => count.Value)];
        CountOwn();
        Dictionary<string, Machine> others = ReadAll(copy);
        // What came without a list came from a copy, which knows better by now whose it is.
        if (others.Count > 0 && _all.Keys.All(static name => name == Nobody || name == Own))
            _all.Remove(Nobody);
        (long here, long there) = (TimeOf(_all, Own), TimeOf(others, Own));
        // What is sent gets its true time.
        if (here > there)
            _all[Own].Time = ChangeTimes.After(here);
        // An older record has come back to this machine. What has changed in it since then is new.
        else if (here < there && there < _news)
            foreach (ResourceIntController count in _counts)
                Add(others, Own, count, count.Change);
        Learn(others);
        Settle();
        WriteCloud(copy);
        return !_counts.Select(static count => count.Value).SequenceEqual(before);
    }

    /// <summary>Whether one of the player's machines wrote a copy: they have met before.</summary>
    public bool Knows(KeyValueList copy) => ReadAll(copy).Keys.Any(name => name != Nobody && _all.ContainsKey(name));

    /// <summary>Whether the copy has something that this record hasn't seen, and the other way round. Nobody knows what a copy without a list has.</summary>
    public (bool There, bool Here) FindNews(KeyValueList copy)
    {
        Dictionary<string, Machine> others = ReadAll(copy);
        return (!copy.HasKey(Key) || others.Any(other => IsNews(other, _all)), HasNews || _all.Any(own => IsNews(own, others)));
    }

    /// <summary>Notes the time of this machine's last change, here and in the copy that gets it.</summary>
    public void Sign(KeyValueList copy, long time)
    {
        Find(_all, Own).Time = Math.Max(time, TimeOf(_all, Own) + 1);
        copy.SetString(Key, ToText());
        HasNews = false;
    }

    /// <summary>Takes in what the same player has counted without this record: of each purse the fuller one counts.</summary>
    public void Join(KeyValueList other)
    {
        CountOwn();
        Dictionary<string, Machine> others = ReadAll(other);
        long[] fuller = [.. _counts.Select(count => Math.Max(Sum(_all, count), Sum(others, count)))];
        Learn(others);
        // Two may do so at once: both find the same.
        foreach ((ResourceIntController count, long sum) in _counts.Zip(fuller))
            Add(_all, Nobody, count, sum - Sum(_all, count));
        Settle();
    }

    /// <summary>Counts nothing of this as earned here: it came from elsewhere, and a copy will know better.</summary>
    public void Disown()
    {
        var sums = new KeyValueList();
        foreach (ResourceIntController count in _counts)
            sums.Add(count.Key, count.Value);
        Read(sums);
    }

    private static Machine Find(Dictionary<string, Machine> machines, string name)
    {
        machines.TryAdd(name, new Machine());
        return machines[name];
    }

    private static void Add(Dictionary<string, Machine> machines, string name, ResourceIntController count, long change)
    {
        if (change == 0)
            return;
        Machine machine = Find(machines, name);
        machine.Counts[count.Key] = (int)Math.Clamp(machine.Counts.GetValueOrDefault(count.Key) + change, int.MinValue, int.MaxValue);
        machine.Time = ChangeTimes.After(machine.Time);
    }

    private static long Sum(Dictionary<string, Machine> machines, ResourceIntController count) =>
        machines.Values.Sum(machine => (long)machine.Counts.GetValueOrDefault(count.Key));

    private static long TimeOf(Dictionary<string, Machine> machines, string name) => machines.GetValueOrDefault(name)?.Time ?? 0;

    private static bool IsNews(KeyValuePair<string, Machine> machine, Dictionary<string, Machine> known) => machine.Value.Time > TimeOf(known, machine.Key);

    private void OnCountChanged()
    {
        _news = ChangeTimes.After(0);
        OnChanged();
    }

    /// <summary>What none of the others has counted, this machine has.</summary>
    private void CountOwn()
    {
        long time = TimeOf(_all, Own);
        foreach (ResourceIntController count in _counts)
            Add(_all, Own, count, count.Value - Sum(_all, count));
        // It gets its true time when it is sent. Should this record come back one day, all that was sent since is later.
        if (_all.TryGetValue(Own, out Machine? own))
            own.Time = Math.Min(own.Time, time + 1);
    }

    /// <summary>Takes over what others know better.</summary>
    private void Learn(Dictionary<string, Machine> others)
    {
        foreach (KeyValuePair<string, Machine> other in others)
            if (IsNews(other, _all))
                _all[other.Key] = other.Value;
    }

    /// <summary>Gives all counts the sum. Who has spent the same coins on two machines owes nothing.</summary>
    private void Settle()
    {
        foreach (ResourceIntController count in _counts)
        {
            Add(_all, Nobody, count, Math.Max(-Sum(_all, count), 0));
            count.Agree((int)Math.Min(Sum(_all, count), int.MaxValue));
        }
    }

    private string ToText()
    {
        var all = new KeyValueList();
        foreach ((string name, Machine machine) in _all.OrderBy(static machine => machine.Key, StringComparer.Ordinal))
            all.Add(name, machine.Serialize());
        return all.Serialize();
    }

    /// <summary>The machines of a record or a copy. An older one has only sums.</summary>
    private Dictionary<string, Machine> ReadAll(KeyValueList list)
    {
        var all = new Dictionary<string, Machine>();
        KeyValueList.Deserialize(list.GetValue(Key)).Traverse((name, text) =>
        {
            if (name.All(char.IsAsciiLetterOrDigit) && all.Count < MostMachines)
                all.TryAdd(name, new Machine(text ?? ""));
        });
        if (all.Count == 0)
            foreach (ResourceIntController count in _counts)
                Add(all, Nobody, count, list.GetInt(count.Key, 0));
        return all;
    }

    private sealed class Machine
    {
        public Machine() { }

        public Machine(string text)
        {
            foreach (string item in JsonHelper.SplitItems(text, JsonHelper.ItemSeparator))
                if (item.Split(JsonHelper.ParamSeparator) is [var count, var number])
                    Counts[count] = number.ToInt(0);
                else
                    Time = item.ToLong(0);
        }

        public Dictionary<string, int> Counts { get; } = [];

        /// <summary>When it last changed anything. The later state is the better one.</summary>
        public long Time { get; set; }

        public string Serialize() => string.Join(
            JsonHelper.ItemSeparator,
            Counts.Where(static count => count.Value != 0).OrderBy(static count => count.Key, StringComparer.Ordinal)
                .Select(static count => $"{count.Key}{JsonHelper.ParamSeparator}{count.Value.ToText()}").Prepend(Time.ToText()));
    }
}
