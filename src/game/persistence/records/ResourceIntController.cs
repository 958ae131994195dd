namespace Tesmer.SavedGame;

/// <summary>
/// A number that several machines change, such as coins. Beside it stands what this machine and the copy last agreed on:
/// only the difference is carried over, so what was earned here and there adds up.
/// </summary>
/// <remarks>
/// It meets its copy by this rule of its own, never by the one that its base is given. On our server several machines can write over what another has
/// just sent. Each of them notes beside the sum how much of it it has counted itself: whoever finds less than its own adds the rest.
/// Two machines that begin an account in the same moment each write as if they were alone, and one of them is overlooked. It marks its name, so that the
/// other claims nothing that came from there. (Several that are overlooked one after the other within seconds can still be miscounted.)
/// </remarks>
public class ResourceIntController(string key) : IntController(key, 0, SyncFuncs.Latest)
{
    /// <summary>With this begins the name of a machine that the others didn't see when it began.</summary>
    public const string OverlookedMark = "!";

    private readonly string _deltaKey = "_" + key;
    private readonly string _sentKey = "~" + key;
    private readonly string _strangeKey = "?" + key;
    private int? _sent;

    /// <summary>What has come from the copy while this machine seemed to be the only one: from a machine that nobody saw yet, or as a present.</summary>
    private int _strange;

    /// <summary>What this machine and the copy last agreed on.</summary>
    protected int Agreed { get; private set; }

    /// <summary>In the copy: what each machine has counted, by its name.</summary>
    public string CountsKey { get; } = key + "_by";

    public override bool IsDefault => Value == 0 && Agreed == 0;

    public override void SetDefault() => Set(0, 0);

    public override void Write(KeyValueList record)
    {
        record.Add(Key, Agreed);
        record.Add(_deltaKey, Value - Agreed);
        if (_sent is { } sent)
            record.Add(_sentKey, sent);
        if (_strange != 0)
            record.Add(_strangeKey, _strange);
    }

    public override void Read(KeyValueList record)
    {
        int agreed = record.GetInt(Key, 0);
        Set(agreed, agreed + record.GetInt(_deltaKey, 0));
        _sent = record.HasKey(_sentKey) ? record.GetInt(_sentKey, 0) : null;
        _strange = record.GetInt(_strangeKey, 0);
    }

    public override void WriteCloud(KeyValueList copy)
    {
        copy.SetInt(Key, Value);
        _sent = Value;
    }

    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        if (copy is ServerCopy { Counter: { } machine } shared)
            return Share(shared, machine);
        bool isNews = Meet(copy);
        if (isNews)
            WriteCloud(copy);
        return isNews;
    }

    /// <summary>Other machines have come. All that this one has is its own count, whatever of it has reached the server by now.</summary>
    /// <param name="isOverlooked">What the copy has doesn't contain it.</param>
    internal void Claim(ServerCopy copy, bool isOverlooked)
    {
        if (!isOverlooked && !copy.HasKey(CountsKey))
            Meet(copy);
        bool isStrangeClaimed = isOverlooked || copy.GetValue(CountsKey)?.Contains(OverlookedMark) == true;
        Set(0, isStrangeClaimed ? Value - _strange : Value);
        _strange = 0;
    }

    /// <summary>Adds the difference to the copy's value.</summary>
    /// <returns>Whether the copy has to hear of it.</returns>
    private bool Meet(KeyValueList copy)
    {
        // A copy that never heard of it says nothing, and neither does one that has no number: that is no 0.
        bool isKnown = ExtensionMethods.TryParse(copy.GetValue(Key), out int there);
        // What was sent last had arrived, though nobody said so: it must not be counted once more.
        if (isKnown && there == _sent)
            OnCloudStored();
        _sent = null;
        int delta = Value - Agreed;
        if (isKnown)
        {
            if (copy is ServerCopy { HasMet: true })
                _strange += there - Agreed;
            Set(there, Add(there, delta));
        }
        return delta != 0 || !isKnown && !IsDefault;
    }

    /// <summary>Where several machines count, the difference is all that this one has ever counted, and the rest is that of the others.</summary>
    private bool Share(ServerCopy copy, string machine)
    {
        _sent = null;
        int own = Value - Agreed;
        KeyValueList counts = KeyValueList.Deserialize(copy.GetValue(CountsKey));
        int sum = copy.GetInt(Key, Sum(counts));
        // Until the first machine has claimed its own, the sum may be one that it sent before it knew of the others.
        bool isClaim = copy.IsFirst && !counts.HasKey(machine);
        int others = isClaim ? Sum(counts) : sum - counts.GetInt(machine, 0);
        Set(others, Add(others, own));
        if (!isClaim && counts.GetInt(machine, 0) == own)
            return false;
        counts.SetInt(machine, own);
        // They belong together, also when one of them is the same as before.
        copy.Send(Key, Value.ToText());
        copy.Send(CountsKey, counts.Serialize());
        return true;
    }

    private static int Sum(KeyValueList counts)
    {
        int sum = 0;
        counts.Traverse((_, count) => sum += count.ToInt(0));
        return sum;
    }

    /// <summary>Only now the difference is settled: a copy that got lost on its way must not take the player's coins with it.</summary>
    public override void OnCloudStored()
    {
        if (_sent is { } agreed)
            Set(agreed, Value);
        _sent = null;
    }

    /// <summary>Whoever has all that can be counted keeps it.</summary>
    internal static int Add(int stock, int change) => (int)Math.Clamp((long)stock + change, int.MinValue, int.MaxValue);

    protected void Set(int agreed, int value)
    {
        bool changed = agreed != Agreed;
        Agreed = agreed;
        Value = value;
        if (changed)
            OnChanged();
    }
}
