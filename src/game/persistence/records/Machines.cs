namespace Tesmer.SavedGame;

/// <summary>The player's machines: how much each has counted of what is earned and spent, and when it last changed anything.</summary>
/// <remarks>
/// Each writes only about itself, and passes on what it knows of the others. So a copy may come late, be an old one, or be written by two at once:
/// whoever meets it knows whether there is news in it, no coin gets lost, and none is counted twice.
/// </remarks>
public sealed class Machines(string key, IReadOnlyList<CountController> counts) : PropertyController(key, localOnly: false)
{
    /// <summary>In the record: which of them this one is.</summary>
    private const string OwnKey = "me";

    /// <summary>In the record: something has changed here since it last met the copy.</summary>
    private const string NewsKey = "news";

    /// <summary>In the record: the game began, and hasn't met the copy since.</summary>
    private const string AloneKey = "alone";

    /// <summary>With this begins what a game has counted that knew nothing of machines. Behind it stands the account.</summary>
    private const char OlderMark = '=';

    /// <summary>With this begins a correction, which no machine has counted: whoever makes the same one finds the same, and the larger number counts.</summary>
    private const char CorrectionMark = '+';

    private const string VersionKey = "v2", AccountKey = "id";
    private const int NameLength = 8;

    /// <summary>Nobody has more. The copy may lie where others write, too.</summary>
    private const int MostMachines = 1000;

    private readonly Dictionary<string, Machine> _all = [];
    private string _own = "";

    /// <summary>
    /// The game has begun since it last met the copy, perhaps often. <see cref="_all"/> keeps what this machine had counted at the first of these starts:
    /// what has come since, nobody else can know.
    /// </summary>
    private bool _isAlone;

    public override bool IsDefault => _all.Count == 0 && counts.All(static count => count.IsDefault);

    /// <summary>Whether something has changed here that the copy doesn't know. Who has just met it has nothing new.</summary>
    public bool HasNews
    {
        get;
        set
        {
            field = value;
            _isAlone &= value;
        }
    }

    public override void SetDefault()
    {
        _all.Clear();
        _own = "";
        HasNews = false;
    }

    public override void Write(KeyValueList record)
    {
        if (_own == "")
            NoteOwn();
        // A copy of the player's folder tells others what was counted here: each state has a time of its own.
        if (HasNews && _own != "")
            _all[_own].Time++;
        KeyValueList all = ToList();
        all.CheckAdd(OwnKey, _own);
        all.CheckAdd(NewsKey, HasNews.ToInt());
        all.CheckAdd(AloneKey, _isAlone.ToInt());
        record.CheckAdd(Key, all.Serialize());
    }

    public override void Read(KeyValueList record)
    {
        SetDefault();
        var written = KeyValueList.Deserialize(record.GetValue(Key));
        _own = written.GetString(OwnKey, "");
        // An older game didn't know whether there was any.
        HasNews = written.GetBool(NewsKey, defaultValue: written.Count == 0);
        foreach ((string name, Machine machine) in ReadAll(record, _own))
            _all[name] = machine;
        if (!_all.ContainsKey(_own))
            _own = "";
        else if (!IsOfThisPlace(_own))
            LeaveName();
        else if (!written.GetBool(AloneKey, defaultValue: false))
            NoteOwn();
        _isAlone = record.GetLong(VersionKey, 0) > 0;
    }

    public override void WriteCloud(KeyValueList copy)
    {
        NoteOwn();
        // They stand before the sums: of a copy that was cut they are there, or the sums aren't.
        if (!copy.HasKey(Key))
            foreach (CountController count in counts)
                copy.Remove(count.Key);
        copy.SetString(Key, ToList().Serialize());
        foreach (CountController count in counts)
            if (count.Value != 0 || copy.HasKey(count.Key))
                copy.SetInt(count.Key, count.Value);
    }

    /// <summary>Makes all counts here and in a copy the same.</summary>
    /// <inheritdoc/>
    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        int[] before = [.. counts.Select(static count => count.Value)];
        Dictionary<string, Machine> others = ReadAll(copy);
        ForgetOldSum(others);
        Learn(others);
        Settle();
        WriteCloud(copy);
        return !counts.Select(static count => count.Value).SequenceEqual(before);
    }

    /// <summary>Whether one of the player's machines wrote a copy: they have met before.</summary>
    public bool Knows(KeyValueList copy) => ReadAll(copy).Keys.Any(name => name[0] != CorrectionMark && _all.ContainsKey(name));

    /// <summary>Whether the copy has something that this record hasn't seen, and the other way round.</summary>
    public (bool There, bool Here) FindNews(KeyValueList copy)
    {
        Dictionary<string, Machine> others = ReadAll(copy);
        return (others.Any(other => IsNews(other.Key, other.Value, _all)), HasNews || _all.Any(own => IsNews(own.Key, own.Value, others)));
    }

    /// <summary>Notes the time of this machine's last change, here and in the copy that gets it.</summary>
    public void Sign(KeyValueList copy, long time)
    {
        if (_own == "")
            BeginOwn();
        NoteOwn();
        _all[_own].Time = Math.Max(time, _all[_own].Time + 1);
        copy.SetString(Key, ToList().Serialize());
        HasNews = false;
    }

    /// <summary>Takes in what the same player has counted without this record: of each purse the fuller one counts.</summary>
    public void Join(KeyValueList other)
    {
        NoteOwn();
        Dictionary<string, Machine> others = ReadAll(other);
        string[] names = [FirstName(_all), FirstName(others)];
        Array.Sort(names, StringComparer.Ordinal);
        var correction = new Machine();
        foreach (CountController count in counts)
            correction.Counts[count.Key] = (int)-Math.Clamp(Math.Min(Sum(_all, count.Key), Sum(others, count.Key)), 0, int.MaxValue);
        Learn(others);
        if (correction.Counts.Values.Any(static count => count != 0))
            _all[CorrectionMark + string.Concat(names)] = correction;
        Settle();
    }

    /// <summary>Anything else would harm the record in which it stands.</summary>
    private static bool IsName(string name) =>
        name is not ("" or OwnKey or NewsKey or AloneKey) && name.All(static c => char.IsAsciiLetterOrDigit(c) || c is OlderMark or CorrectionMark);

    private static bool IsOfThisPlace(string name) => name.StartsWith(Stage.Device.Place, StringComparison.Ordinal);

    private static string FirstName(Dictionary<string, Machine> machines) =>
        machines.Keys.Where(static name => name[0] != CorrectionMark).Min(StringComparer.Ordinal) ?? "";

    private static long Sum(Dictionary<string, Machine> machines, string count) => machines.Values.Sum(machine => (long)machine.Counts.GetValueOrDefault(count));

    /// <summary>What older games have written has no order in time: another number is news on both sides.</summary>
    private static bool IsNews(string name, Machine machine, Dictionary<string, Machine> known) => name[0] != CorrectionMark
        && (!known.TryGetValue(name, out Machine? other) || (name[0] == OlderMark ? machine.Time != other.Time : machine.Time > other.Time));

    /// <summary>An older game's record has one sum of what all machines had counted. A copy that is no older knows who of them it was.</summary>
    private void ForgetOldSum(Dictionary<string, Machine> others)
    {
        string? older = _all.Keys.FirstOrDefault(static name => name[0] == OlderMark);
        if (older != null && _all.Keys.All(name => name == older || name == _own) && others.Keys.Any(static name => name[0] != OlderMark)
            && others.Values.Max(static machine => machine.Time) >= _all[older].Time)
            _all.Remove(older);
    }

    /// <summary>Takes over what others know better.</summary>
    private void Learn(Dictionary<string, Machine> others)
    {
        if (others.TryGetValue(_own, out Machine? own) && own.Time > _all[_own].Time)
            BeginAnew();
        foreach ((string name, Machine other) in others)
            if (!_all.TryGetValue(name, out Machine? known))
                _all[name] = other;
            else if (name[0] == CorrectionMark)
                known.Raise(other);
            else if (other.Time > known.Time)
                _all[name] = other;
    }

    /// <summary>
    /// An older record has come back to this machine, or somebody has copied the record to another one. What it has counted since goes on under a name
    /// of its own.
    /// </summary>
    private void BeginAnew()
    {
        Machine known = _all[_own];
        _own = "";
        foreach (CountController count in counts)
            count.Settle(0, count.Own - known.Counts.GetValueOrDefault(count.Key));
    }

    /// <summary>
    /// Somebody has copied the player's folder to this machine. What was counted there stays under the name from there, under which that machine may go on.
    /// A machine that is called otherwise in another network finds its own name again.
    /// </summary>
    private void LeaveName()
    {
        NoteOwn();
        _own = _all.Keys.FirstOrDefault(IsOfThisPlace) ?? "";
        Machine? before = _all.GetValueOrDefault(_own);
        foreach (CountController count in counts)
        {
            int own = before?.Counts.GetValueOrDefault(count.Key) ?? 0;
            count.Settle(ResourceIntController.Add(count.Value, -own), own);
        }
    }

    private void BeginOwn()
    {
        _own = Stage.Device.Place + Guid.NewGuid().ToString("N")[..NameLength];
        _all[_own] = new Machine();
    }

    /// <summary>Brings what this machine has counted up to date. It needs no name as long as that is nothing.</summary>
    private void NoteOwn()
    {
        if (_own == "" && counts.All(static count => count.Own == 0))
            return;
        if (_own == "")
            BeginOwn();
        foreach (CountController count in counts)
            _all[_own].Counts[count.Key] = count.Own;
    }

    /// <summary>Gives all counts the sum of all machines. Nobody owes anything: what was spent twice is forgiven.</summary>
    private void Settle()
    {
        NoteOwn();
        foreach (CountController count in counts)
        {
            long sum = Sum(_all, count.Key);
            if (sum < 0)
            {
                string name = CorrectionMark.ToString();
                if (!_all.TryGetValue(name, out Machine? forgiven))
                    _all[name] = forgiven = new Machine();
                forgiven.Counts[count.Key] = (int)Math.Min(forgiven.Counts.GetValueOrDefault(count.Key) - sum, int.MaxValue);
                sum = 0;
            }
            count.Settle((int)Math.Clamp(sum - count.Own, int.MinValue, int.MaxValue), count.Own);
        }
    }

    private KeyValueList ToList()
    {
        var all = new KeyValueList();
        foreach ((string name, Machine machine) in _all.OrderBy(static machine => machine.Key, StringComparer.Ordinal))
            all.Add(name, machine.Serialize());
        return all;
    }

    /// <summary>The machines of a record or a copy. What nobody of them has counted, an older game has.</summary>
    /// <param name="own">The machine whose counts stand for themselves.</param>
    private Dictionary<string, Machine> ReadAll(KeyValueList list, string own = "")
    {
        var all = new Dictionary<string, Machine>();
        KeyValueList.Deserialize(list.GetValue(Key)).Traverse((name, text) =>
        {
            if (IsName(name) && all.Count < MostMachines)
                all.TryAdd(name, new Machine(text ?? ""));
        });
        string older = OlderMark + string.Concat(list.GetString(AccountKey, "").Where(char.IsAsciiLetterOrDigit));
        var rest = new Machine { Time = list.GetLong(VersionKey, 0) };
        foreach (CountController count in counts)
            if (ExtensionMethods.TryParse(list.GetValue(count.Key), out int number)
                && number - all.Sum(machine => machine.Key == own ? 0L : machine.Value.Counts.GetValueOrDefault(count.Key)) is var strange and not 0)
                rest.Counts[count.Key] = (int)Math.Clamp(strange + (all.GetValueOrDefault(older)?.Counts.GetValueOrDefault(count.Key) ?? 0), int.MinValue, int.MaxValue);
        if (rest.Counts.Count > 0 || rest.Time > all.Values.Select(static machine => machine.Time).DefaultIfEmpty().Max())
        {
            foreach ((string count, int number) in all.GetValueOrDefault(older)?.Counts ?? [])
                rest.Counts.TryAdd(count, number);
            all[older] = rest;
        }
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

        public long Time { get; set; }

        /// <summary>Takes the larger of both numbers.</summary>
        public void Raise(Machine other)
        {
            foreach ((string count, int number) in other.Counts)
                Counts[count] = Math.Max(number, Counts.GetValueOrDefault(count, int.MinValue));
        }

        public string Serialize() => string.Join(
            JsonHelper.ItemSeparator,
            Counts.Where(static count => count.Value != 0).OrderBy(static count => count.Key, StringComparer.Ordinal)
                .Select(static count => $"{count.Key}{JsonHelper.ParamSeparator}{count.Value.ToText()}").Prepend(Time.ToText()));
    }
}
