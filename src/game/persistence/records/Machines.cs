namespace Tesmer.SavedGame;

/// <summary>How much each of the player's machines has counted of what is earned and spent. The player has the sum.</summary>
/// <remarks>
/// The list lies in the record and in its copy. When they meet, the later numbers of each machine count, and this machine adds to its own what it has earned
/// and spent since the last time. So a copy may come late, be an old one, or be written by two at once: no coin gets lost, and none counts twice.
/// </remarks>
public sealed class Machines : PropertyController
{
    /// <summary>
    /// Under this name stands what two who had played alone had both: they may find each other's copies at the same moment, and it counts once all the same.
    /// </summary>
    private const string Both = "both";

    /// <summary>Nobody has more. The copy may lie where others write, too.</summary>
    private const int MostMachines = 1000;

    private readonly IReadOnlyList<ResourceIntController> _counts;
    private Dictionary<string, Machine> _all = [];

    public Machines(string key, IReadOnlyList<ResourceIntController> counts) : base(key, localOnly: false)
    {
        _counts = counts;
        foreach (ResourceIntController count in counts)
            count.Changed += OnChanged;
    }

    public override bool IsDefault => _all.Count == 0 && _counts.All(static count => count.IsDefault);

    /// <summary>The name of this machine. Where somebody goes on with a copy of the player's folder, that counts as another one.</summary>
    private static string Own => Stage.Device.Place;

    public override void SetDefault() => _all.Clear();

    public override void Write(KeyValueList record) => record.CheckAdd(Key, ToText());

    /// <summary>Takes the counts, too: from a copy they come only together.</summary>
    /// <inheritdoc/>
    public override void Read(KeyValueList record)
    {
        foreach (ResourceIntController count in _counts)
            count.Read(record);
        _all = ReadAll(record);
    }

    public override void WriteCloud(KeyValueList copy)
    {
        CountChanges(Own);
        foreach (ResourceIntController count in _counts)
            if (count.Value != 0 || copy.HasKey(count.Key))
                copy.SetInt(count.Key, count.Value);
        copy.SetString(Key, ToText());
    }

    /// <summary>Makes all counts here and in a copy the same.</summary>
    /// <inheritdoc/>
    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        Learn(copy);
        bool changed = false;
        foreach (ResourceIntController count in _counts)
        {
            // Older games have no list, only sums.
            long counted = _all.Count > 0 ? Sum(count) : copy.GetInt(count.Key, count.Agreed);
            int before = count.Value;
            // Who has spent the same coins on two machines owes nothing.
            count.Value = (int)Math.Clamp(counted + count.Change, 0, int.MaxValue);
            changed |= count.Value != before;
        }
        if (!IsDefault)
            WriteCloud(copy);
        return changed;
    }

    /// <summary>Whether one of the player's machines wrote a copy: they have met before.</summary>
    public bool Knows(KeyValueList copy) => ReadAll(copy).Keys.Any(_all.ContainsKey);

    /// <summary>Whether the copy has seen something that this record hasn't, and the other way round.</summary>
    public (bool There, bool Here) FindNews(KeyValueList copy)
    {
        Dictionary<string, Machine> others = ReadAll(copy);
        return (HasNews(others, _all), HasNews(_all, others));

        // Nobody knows what those without a list have seen.
        static bool HasNews(Dictionary<string, Machine> machines, Dictionary<string, Machine> known) =>
            machines.Count == 0 || machines.Any(machine => machine.Value.Time > TimeOf(known, machine.Key));
    }

    /// <summary>Notes that this machine has changed the copy.</summary>
    public void Sign(KeyValueList copy)
    {
        Machine own = Find(Own);
        own.Time = ChangeTimes.After(own.Time);
        copy.SetString(Key, ToText());
    }

    /// <summary>Takes in what the same player has counted without this record: of each purse the fuller one counts.</summary>
    public void Join(KeyValueList other)
    {
        CountChanges(Own);
        Learn(other);
        foreach (ResourceIntController count in _counts)
            count.Value = Math.Max(count.Value, other.GetInt(count.Key, 0));
        CountChanges(Both);
    }

    /// <summary>Counts nothing of this as earned here: it came from elsewhere, and a copy will know better.</summary>
    public void Disown()
    {
        foreach (ResourceIntController count in _counts)
            count.Agree();
    }

    private static long TimeOf(Dictionary<string, Machine> machines, string name) => machines.GetValueOrDefault(name)?.Time ?? 0;

    private long Sum(ResourceIntController count) => _all.Values.Sum(machine => (long)machine.Counts.GetValueOrDefault(count.Key));

    private Machine Find(string name)
    {
        _all.TryAdd(name, new Machine());
        return _all[name];
    }

    /// <summary>What nobody has counted yet counts under this name.</summary>
    private void CountChanges(string name)
    {
        foreach (ResourceIntController count in _counts)
        {
            count.Agree();
            long change = count.Value - Sum(count);
            if (change == 0)
                continue;
            Machine machine = Find(name);
            machine.Counts[count.Key] = (int)Math.Clamp(machine.Counts.GetValueOrDefault(count.Key) + change, int.MinValue, int.MaxValue);
            machine.Time = ChangeTimes.After(machine.Time);
        }
    }

    /// <summary>Takes over what is later in a copy. That can be this machine's own numbers, when an older record has come back.</summary>
    private void Learn(KeyValueList copy)
    {
        foreach ((string name, Machine machine) in ReadAll(copy))
            if (machine.Time > TimeOf(_all, name))
                _all[name] = machine;
    }

    private Dictionary<string, Machine> ReadAll(KeyValueList list)
    {
        var all = new Dictionary<string, Machine>();
        KeyValueList.Deserialize(list.GetValue(Key)).Traverse((name, text) =>
        {
            if (name.All(char.IsAsciiLetterOrDigit) && all.Count < MostMachines)
                all.TryAdd(name, new Machine(text ?? ""));
        });
        return all;
    }

    private string ToText()
    {
        var all = new KeyValueList();
        foreach ((string name, Machine machine) in _all.OrderBy(static machine => machine.Key, StringComparer.Ordinal))
            all.Add(name, machine.Serialize());
        return all.Serialize();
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

        /// <summary>When it last told a copy anything.</summary>
        public long Time { get; set; }

        public string Serialize() => string.Join(
            JsonHelper.ItemSeparator,
            Counts.Where(static count => count.Value != 0).OrderBy(static count => count.Key, StringComparer.Ordinal)
                .Select(static count => $"{count.Key}{JsonHelper.ParamSeparator}{count.Value.ToText()}").Prepend(Time.ToText()));
    }
}
