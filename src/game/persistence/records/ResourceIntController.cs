namespace Tesmer.SavedGame;

/// <summary>
/// A number that several machines change, such as coins. Beside it stands what this machine and the copy last agreed on:
/// only the difference is carried over, so what was earned here and there adds up.
/// </summary>
/// <remarks>
/// It meets its copy by this rule of its own, never by the one that its base is given. Where several machines send at the same time, one can write
/// over what another has just sent. There the copy also notes how much of it each of them has counted: whoever finds less than its own adds the rest.
/// </remarks>
public sealed class ResourceIntController(string key) : IntController(key, 0, SyncFuncs.Latest)
{
    private readonly string _deltaKey = "_" + key;
    private readonly string _sentKey = "~" + key;
    private int _agreed;
    private int? _sent;

    /// <summary>A copy was given the value, and nobody knows yet whether it is safe there.</summary>
    public bool IsUnderWay => _sent != null;

    /// <summary>In the copy: what each machine has counted, by its name.</summary>
    public string CountsKey { get; } = key + "_by";

    public override bool IsDefault => Value == 0 && _agreed == 0;

    public override void SetDefault() => Set(0, 0);

    public override void Write(KeyValueList record)
    {
        record.Add(Key, _agreed);
        record.Add(_deltaKey, Value - _agreed);
        if (_sent is { } sent)
            record.Add(_sentKey, sent);
    }

    public override void Read(KeyValueList record)
    {
        int agreed = record.GetInt(Key, 0);
        Set(agreed, agreed + record.GetInt(_deltaKey, 0));
        _sent = record.HasKey(_sentKey) ? record.GetInt(_sentKey, 0) : null;
    }

    public override void WriteCloud(KeyValueList copy)
    {
        copy.SetInt(Key, Value);
        _sent = Value;
    }

    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        _sent = null;
        int delta = Value - _agreed;
        string? counter = (copy as ServerCopy)?.Counter;
        KeyValueList? counts = counter == null ? null : KeyValueList.Deserialize(copy.GetValue(CountsKey));
        int counted = counts?.GetInt(counter!, 0) ?? 0;
        // A copy that never heard of it says nothing: that is no 0.
        if (copy.HasKey(Key))
            Set(copy.GetInt(Key, 0) - counted, copy.GetInt(Key, 0) - counted + delta);
        if (delta == counted && (copy.HasKey(Key) || IsDefault))
            return false;
        WriteCloud(copy);
        if (counts == null)
            return true;
        counts.SetInt(counter!, delta);
        copy.SetString(CountsKey, counts.Serialize());
        // The copy's own notes say what has arrived.
        _sent = null;
        return true;
    }

    /// <summary>Only now the difference is settled: a copy that got lost on its way must not take the player's coins with it.</summary>
    public override void OnCloudStored()
    {
        if (_sent is { } agreed)
            Set(agreed, Value);
        _sent = null;
    }

    private void Set(int agreed, int value)
    {
        bool changed = agreed != _agreed;
        _agreed = agreed;
        Value = value;
        if (changed)
            OnChanged();
    }
}
