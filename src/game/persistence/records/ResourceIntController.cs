namespace Tesmer.SavedGame;

/// <summary>
/// A number that several machines change, such as coins. It stands in two parts: what it was when this machine last met a copy, and what has changed here
/// since. <see cref="Machines"/> meets copies for it.
/// </summary>
public sealed class ResourceIntController(string key) : IntController(key, 0, merge: null)
{
    private readonly string _changeKey = "_" + key;
    private int _agreed;

    /// <summary>What has been earned or spent here since this machine last met a copy.</summary>
    public int Change => Value - _agreed;

    public override bool IsDefault => Value == 0 && _agreed == 0;

    public override void SetDefault() => Agree(0);

    public override void Write(KeyValueList record)
    {
        record.Add(Key, _agreed);
        record.Add(_changeKey, Change);
    }

    public override void Read(KeyValueList record)
    {
        Agree(record.GetInt(Key, 0));
        Value += record.GetInt(_changeKey, 0);
    }

    /// <summary>This machine and a copy have the same.</summary>
    public void Agree(int value)
    {
        bool changed = value != _agreed;
        _agreed = value;
        Value = value;
        if (changed)
            OnChanged();
    }

    /// <summary>Whoever has all that can be counted keeps it.</summary>
    internal static int Add(int stock, int change) => (int)Math.Clamp((long)stock + change, int.MinValue, int.MaxValue);
}
