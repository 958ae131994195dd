namespace Tesmer.SavedGame;

/// <summary>A whole record as one value of another.</summary>
public sealed class SaveDataController : PropertyController
{
    private readonly SaveData _saveData;

    public SaveDataController(string key, SaveData saveData, bool localOnly) : base(key, localOnly)
    {
        _saveData = saveData;
        _saveData.ChangedCallback = OnChanged;
    }

    public override bool IsDefault => _saveData.IsDefault;

    public override void SetDefault() => _saveData.SetDefault();

    public override void Write(KeyValueList record) => record.Add(Key, _saveData.Serialize());

    public override void Read(KeyValueList record) => _saveData.Deserialize(record.GetValue(Key));

    public override void WriteCloud(KeyValueList copy) => copy.SetString(Key, _saveData.Serialize());

    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        var inner = KeyValueList.Deserialize(copy.GetValue(Key));
        bool changed = _saveData.SyncCloud(inner, localLatest);
        if (inner.Count > 0)
            copy.SetString(Key, inner.Serialize());
        return changed;
    }
}
