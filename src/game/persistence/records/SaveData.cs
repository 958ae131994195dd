namespace Tesmer.SavedGame;

/// <summary>Values that are saved together as one text, [key:value,key:value]. A whole record can be a value of another one.</summary>
public abstract class SaveData
{
    private readonly List<PropertyController> _items = [];

    /// <summary>Called after every change of a value.</summary>
    public Callback? ChangedCallback { get; set; }

    public bool IsDefault => _items.TrueForAll(item => item.IsDefault);

    internal IReadOnlyList<PropertyController> Items => _items;

    public virtual void SetDefault() => _items.ForEach(item => item.SetDefault());

    public virtual string Serialize()
    {
        var record = new KeyValueList();
        Write(record);
        return record.Serialize();
    }

    /// <summary>Takes all values from a text. What isn't there, or can't be read, gets its default.</summary>
    public void Deserialize(string? text) => Deserialize(KeyValueList.Deserialize(text));

    public virtual void Deserialize(KeyValueList record) => _items.ForEach(item => item.Read(record));

    /// <summary>Takes all values from a copy. What stays on this machine begins anew: it belonged to what was here before.</summary>
    public virtual void ReadCloud(KeyValueList copy)
    {
        foreach (PropertyController item in _items)
        {
            if (item.LocalOnly)
                item.SetDefault();
            else
                item.Read(copy);
        }
    }

    /// <summary>Puts into a copy what this record knows better than nothing.</summary>
    /// <param name="replaces">The copy knows nothing better: what is as it was in the beginning again takes the place of what was there since.</param>
    public void WriteCloud(KeyValueList copy, bool replaces = false)
    {
        foreach (PropertyController item in _items)
            if (!item.LocalOnly && (!item.IsDefault || replaces && copy.HasKey(item.Key)))
                item.WriteCloud(copy);
    }

    /// <summary>Makes this record and a copy the same, each value by its own rule.</summary>
    /// <returns>Whether this record took something from the copy.</returns>
    public virtual bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        bool changed = false;
        foreach (PropertyController item in _items)
            if (!item.LocalOnly)
                changed |= item.SyncCloud(copy, localLatest);
        return changed;
    }

    protected virtual void Write(KeyValueList record)
    {
        foreach (PropertyController item in _items)
            if (!Omits(item))
                item.Write(record);
    }

    /// <summary>Whether a value needn't be written.</summary>
    protected virtual bool Omits(PropertyController item) => false;

    // The rows of a record's table, which is its constructor. Their order is that of the text.

    protected T Add<T>(T item) where T : PropertyController
    {
        item.Changed = OnChanged;
        _items.Add(item);
        return item;
    }

    /// <summary>What the player earns and spends, on several machines. The record needs <see cref="Machines"/> to bring it into copies.</summary>
    protected ResourceIntController Count(string key, string? userDataKey = null) =>
        Add(new ResourceIntController(key) { UserDataKey = userDataKey });

    protected IntController Number(string key, string? userDataKey = null, Merge<int>? merge = null, int otherwise = 0) =>
        Add(new IntController(key, otherwise, merge) { UserDataKey = userDataKey });

    protected DateTimeController Date(
        string key, string? userDataKey = null, Merge<DateTime?>? merge = null, DateMeaning meaning = DateMeaning.Wait) =>
        Add(new DateTimeController(key, merge, meaning) { UserDataKey = userDataKey });

    protected StringController Text(string key, string? userDataKey = null, Merge<string>? merge = null, string otherwise = "") =>
        Add(new StringController(key, otherwise, merge) { UserDataKey = userDataKey });

    protected BoolController Flag(string key, string? userDataKey = null, Merge<bool>? merge = null) =>
        Add(new BoolController(key, merge) { UserDataKey = userDataKey });

    protected IntArrayController Numbers(string key, string? userDataKey = null) => Add(new IntArrayController(key) { UserDataKey = userDataKey });

    protected T Record<T>(string key, T record) where T : SaveData
    {
        Add(new SaveDataController(key, record));
        return record;
    }

    private void OnChanged() => ChangedCallback?.Invoke();
}
