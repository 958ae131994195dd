namespace Tesmer.SavedGame;

/// <summary>
/// A number that several machines change, such as coins. It is written in two parts: what this machine and the copy last agreed on, and what has changed
/// here since. <see cref="Machines"/> meets copies for it.
/// </summary>
public sealed class ResourceIntController(string key) : IntController(key, 0, merge: null)
{
    private readonly string _changeKey = "_" + key;

    /// <summary>What this machine and a copy had when they last met.</summary>
    public int Agreed { get; private set; }

    /// <summary>What has been earned or spent here since then.</summary>
    public int Change => Value - Agreed;

    public override bool IsDefault => Value == 0 && Agreed == 0;

    public override void SetDefault() => (Agreed, Value) = (0, 0);

    public override void Write(KeyValueList record)
    {
        record.Add(Key, Agreed);
        record.Add(_changeKey, Change);
    }

    public override void Read(KeyValueList record)
    {
        Agreed = record.GetInt(Key, 0);
        Value = Add(Agreed, record.GetInt(_changeKey, 0));
    }

    /// <summary>The copy has the same now, or knows better.</summary>
    public void Agree() => Agreed = Value;

    /// <summary>Whoever has all that can be counted keeps it.</summary>
    internal static int Add(int stock, int change) => (int)Math.Clamp((long)stock + change, int.MinValue, int.MaxValue);
}
