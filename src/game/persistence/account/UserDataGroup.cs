namespace Tesmer.SavedGame;

/// <summary>A part of the account's data that has a file of its own and meets its copy on the server by itself.</summary>
internal abstract class UserDataGroup(string name, GroupFlags part, string globalTimeKey, string localTimeKey) : SaveData
{
    /// <summary>In the file: this data has met the server's copy.</summary>
    private const string MetKey = "met";

    /// <summary>In the file: when this machine told the server last, as the copy there says it.</summary>
    private const string SentKey = "sent";

    private Dictionary<string, PropertyController>? _byKey;
    private Task<bool>? _saving;
    private string _globalTime = "";
    private string _localTime = "";
    private string _lastSent = "";
    private bool _hasMet;

    public GroupFlags Part => part;

    /// <summary>Something has changed since it was last saved.</summary>
    public bool IsDirty { get; set; }

    /// <summary>Something has changed that the server should know.</summary>
    public bool IsCloudDirty { get; set; }

    public bool IsSaving => _saving is { IsCompleted: false };

    /// <summary>All keys that the server may have of this part, as far as this machine has to know them.</summary>
    public IEnumerable<string> Keys => [.. Items.SelectMany(KeysOf), globalTimeKey, localTimeKey];

    protected virtual IEnumerable<string> KeysOf(PropertyController item) => [item.Key];

    public PropertyController? Find(string key) => ByKey.GetValueOrDefault(key);

    private Dictionary<string, PropertyController> ByKey => _byKey ??= Watch();

    // The file

    /// <returns>Whether there was one.</returns>
    public bool Load(string folder)
    {
        _ = ByKey;
        var record = new KeyValueList();
        // The files of the other parts look alike, and may have got into its place.
        List<string>? texts = FileHelper.LoadBinary(FileIn(folder), text => SealedText.Split(text) is { } found && found.Contains(globalTimeKey) ? found : null);
        foreach (string[] pair in texts?.Chunk(2) ?? [])
            record.Add(pair[0], pair[1]);
        Deserialize(record);
        (_globalTime, _localTime) = (record.GetString(globalTimeKey, ""), record.GetString(localTimeKey, ""));
        _hasMet = record.GetBool(MetKey, false);
        _lastSent = record.GetString(SentKey, "");
        (IsDirty, IsCloudDirty) = (false, false);
        return texts != null;
    }

    public void SaveLater(string folder)
    {
        string[] texts = Collect();
        _saving = FileHelper.SaveBinaryLater(() => SealedText.Join(texts), FileIn(folder));
    }

    /// <summary>Saves what has changed, or couldn't be saved before.</summary>
    public void Save(string folder)
    {
        if (IsDirty || _saving is { Result: false })
            IsDirty = !FileHelper.SaveBinary(SealedText.Join(Collect()), FileIn(folder));
        _saving = null;
    }

    private string FileIn(string folder) => $"{folder}/{name}.data";

    private string[] Collect()
    {
        IsDirty = false;
        (_globalTime, _localTime) = (GlobalNow, TimeHelper.CurrentDateTime.ToString2());
        var record = new KeyValueList();
        Write(record);
        record.Add(globalTimeKey, _globalTime);
        record.Add(localTimeKey, _localTime);
        record.CheckAdd(MetKey, _hasMet.ToInt());
        record.CheckAdd(SentKey, _lastSent);
        var texts = new List<string>();
        record.Traverse((key, value) => texts.AddRange([key, value ?? ""]));
        return [.. texts];
    }

    // The copy on the server

    /// <summary>Makes this part and its copy the same. What the copy gets has to be sent.</summary>
    public void Meet(ServerCopy copy)
    {
        int known = copy.News.Count;
        SyncCloud(copy, IsLocalLater(copy));
        IsDirty |= !_hasMet;
        _hasMet = true;
        if (copy.News.Count == known)
            return;
        _lastSent = TimeHelper.CurrentDateTime.ToString2();
        copy.SetString(globalTimeKey, GlobalNow);
        copy.SetString(localTimeKey, _lastSent);
        IsDirty = true;
    }

    /// <summary>Counts nothing of this as earned here.</summary>
    public virtual void Disown() { }

    private static string GlobalNow => TimeHelper.GlobalDateTimeByStart?.ToString2() ?? "";

    /// <summary>Whether this machine saw the latest change. Clocks that a server has set count before others.</summary>
    private bool IsLocalLater(KeyValueList copy)
    {
        // A new machine has nothing yet but what everybody begins with.
        if (!_hasMet)
            return false;
        // Nobody else has been there since, and much can change within a second.
        if (_lastSent != "" && copy.GetValue(localTimeKey) == _lastSent)
            return true;
        (DateTime? ownGlobal, DateTime? ownLocal) = (_globalTime.ToDateTime2(), _localTime.ToDateTime2());
        (DateTime? global, DateTime? local) = (copy.GetValue(globalTimeKey).ToDateTime2(), copy.GetValue(localTimeKey).ToDateTime2());
        if (ownGlobal != null && global != null)
            return ownGlobal > global;
        if (ownLocal != null && local != null)
            return ownLocal > local;
        return ownGlobal != null || global == null && (ownLocal != null || local == null);
    }

    private Dictionary<string, PropertyController> Watch()
    {
        var byKey = new Dictionary<string, PropertyController>();
        foreach (PropertyController item in Items)
        {
            byKey[item.Key] = item;
            item.Changed += () => (IsDirty, IsCloudDirty) = (true, IsCloudDirty || !item.LocalOnly);
        }
        return byKey;
    }
}
