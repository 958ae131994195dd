namespace Tesmer.SavedGame;

/// <summary>A part of the account's data that has a file of its own and meets its copy on the server by itself.</summary>
internal abstract class UserDataGroup(string name, GroupFlags part, string globalTimeKey, string localTimeKey) : SaveData
{
    /// <summary>In the file: when this machine last sent something and heard nothing of it.</summary>
    private const string SentKey = "sent";

    private Dictionary<string, PropertyController>? _byKey;
    private Task<bool>? _saving;
    private DateTime? _globalTime;
    private DateTime? _localTime;
    private string _sent = "";

    public GroupFlags Part => part;

    /// <summary>Something has changed since it was last saved.</summary>
    public bool IsDirty { get; set; }

    /// <summary>Something has changed that the server should know.</summary>
    public bool IsCloudDirty { get; set; }

    public bool IsSaving => _saving is { IsCompleted: false };

    /// <summary>All keys that the server may have of this part, as far as this machine has to know them.</summary>
    public IEnumerable<string> Keys => [.. Items.SelectMany(KeysOf), globalTimeKey, localTimeKey, .. _sent == "" ? (string[])[] : [ReceiptKey]];

    /// <summary>On the server: what it last took of this machine's earnings. Other machines leave it alone, whatever they send meanwhile.</summary>
    private string ReceiptKey => $"{localTimeKey}_{Helper.DeviceID}";

    protected virtual IEnumerable<string> KeysOf(PropertyController item) => [item.Key];

    public PropertyController? Find(string key) => ByKey.GetValueOrDefault(key);

    private Dictionary<string, PropertyController> ByKey => _byKey ??= Watch();

    // The file

    /// <returns>Whether there was one.</returns>
    public bool Load(string folder)
    {
        _ = ByKey;
        var record = new KeyValueList();
        List<string>? texts = FileHelper.LoadBinary(FileIn(folder), SealedText.Split);
        foreach (string[] pair in texts?.Chunk(2) ?? [])
            record.Add(pair[0], pair[1]);
        Deserialize(record);
        (_globalTime, _localTime, _sent) = (record.GetDateTime(globalTimeKey), record.GetDateTime(localTimeKey), record.GetString(SentKey, ""));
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
        (_globalTime, _localTime) = (TimeHelper.GlobalDateTimeByStart, TimeHelper.CurrentDateTime);
        var record = new KeyValueList();
        Write(record);
        record.Add(globalTimeKey, _globalTime);
        record.Add(localTimeKey, _localTime);
        record.CheckAdd(SentKey, _sent);
        var texts = new List<string>();
        record.Traverse((key, value) => texts.AddRange([key, value ?? ""]));
        return [.. texts];
    }

    // The copy on the server

    /// <summary>Makes this part and its copy the same. What the copy gets has to be sent.</summary>
    public void Meet(KeyValueList copy)
    {
        // What was sent last had arrived, though nobody said so: it must not be counted once more.
        if (_sent != "" && copy.GetValue(ReceiptKey) == _sent)
            OnCloudStored();
        _sent = "";
        string before = copy.Serialize();
        SyncCloud(copy, IsLocalLater(copy));
        if (copy.Serialize() == before)
            return;
        copy.SetString(globalTimeKey, TimeHelper.GlobalDateTimeByStart?.ToSaveString());
        copy.SetString(localTimeKey, _sent = TimeHelper.CurrentDateTime.ToSaveString());
        if (Items.Any(static item => item is ResourceIntController { IsUnderWay: true }))
            copy.SetString(ReceiptKey, _sent);
        IsDirty = true;
    }

    /// <summary>What was sent has arrived.</summary>
    public void OnSent()
    {
        if (_sent == "")
            return;
        bool hasNews = IsCloudDirty;
        OnCloudStored();
        (_sent, IsDirty, IsCloudDirty) = ("", true, hasNews);
    }

    /// <summary>Counts nothing of this as news for the server.</summary>
    public void Agree()
    {
        WriteCloud(new KeyValueList());
        OnCloudStored();
    }

    /// <summary>Whether this machine saw the latest change. Clocks that a server has set count before others.</summary>
    private bool IsLocalLater(KeyValueList copy)
    {
        (DateTime? global, DateTime? local) = (copy.GetDateTime(globalTimeKey), copy.GetDateTime(localTimeKey));
        if (_globalTime != null && global != null)
            return _globalTime > global;
        if (_localTime != null && local != null)
            return _localTime > local;
        return _globalTime != null || global == null && (_localTime != null || local == null);
    }

    private Dictionary<string, PropertyController> Watch()
    {
        var byKey = new Dictionary<string, PropertyController>();
        foreach (PropertyController item in Items)
        {
            byKey[item.Key] = item;
            item.Changed = () => (IsDirty, IsCloudDirty) = (true, IsCloudDirty || !item.LocalOnly);
        }
        return byKey;
    }
}
