/*
 * Lets one record sit in another's table by passing calls on to it and keeping its serialized text
 * under a single key.
 */
namespace Tesmer.SavedGame;

/// <summary>A whole record as one value of another. It stays on this machine.</summary>
public sealed class SaveDataController : PropertyController
{
    private readonly SaveData _saveData;

    public SaveDataController(string key, SaveData saveData) : base(key, localOnly: true)
    {
        _saveData = saveData;
        // Takes the only callback the inner record has, so that its changes reach the outer record
        // through Changed.
        _saveData.ChangedCallback = OnChanged;
    }

    public override bool IsDefault => _saveData.IsDefault;

    public override void SetDefault() => _saveData.SetDefault();

    public override void Write(KeyValueList record) => record.Add(Key, _saveData.Serialize());

    public override void Read(KeyValueList record) => _saveData.Deserialize(record.GetValue(Key));

    public override void WriteCloud(KeyValueList copy) { }

    public override bool SyncCloud(KeyValueList copy, bool localLatest) => false;
}
