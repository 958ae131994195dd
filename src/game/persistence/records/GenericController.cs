using System.Diagnostics.CodeAnalysis;

namespace Tesmer.SavedGame;

/// <summary>A single value.</summary>
/// <param name="merge">How it meets a copy; none for a value that stays on this machine.</param>
public abstract class GenericController<T>(string key, T defaultValue, Merge<T>? merge) : PropertyController(key, merge == null)
{
    private readonly T _default = defaultValue;
    private T _value = defaultValue;

    /// <summary>The value's key in the account's data on its server; none when it isn't there.</summary>
    public string? UserDataKey { get; init; }

    public T Value
    {
        get => Believe(_value);
        set
        {
            if (AreSame(_value, value) && AreSame(Value, value))
                return;
            _value = value;
            OnChanged();
        }
    }

    internal override bool IsLatest => merge == new Merge<T>(SyncFuncs.Latest);

    public override bool IsDefault => AreSame(_value, _default);

    public override void SetDefault() => Value = _default;

    public override void Write(KeyValueList record) => record.Add(Key, ToText(_value));

    public override void Read(KeyValueList record) => Value = Find(record, out T? value) ? value : _default;

    public override void WriteCloud(KeyValueList copy) => copy.SetString(Key, ToText(_value));

    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        if (!Find(copy, out T? other))
        {
            if (!IsDefault)
                WriteCloud(copy);
            return false;
        }
        // Nobody's name is no name. A date may have been taken away.
        T merged = _value is "" || _value is null && !localLatest ? other : merge!(_value, other, localLatest);
        bool changed = !AreSame(_value, merged);
        Value = merged;
        if (!AreSame(merged, other))
            WriteCloud(copy);
        return changed;
    }

    /// <summary>It may have become less, or nothing at all. Where the copy says nothing, the usual rule holds.</summary>
    public override bool TakeCloud(KeyValueList copy)
    {
        if (!copy.HasKey(Key))
            return SyncCloud(copy, localLatest: false);
        T before = _value;
        Read(copy);
        return !AreSame(before, _value);
    }

    public override void CopyTo(IUserData userData, bool keepsLarger = false)
    {
        if (UserDataKey != null && !(keepsLarger && Comparer<T>.Default.Compare(userData.Get<T>(UserDataKey), _value) > 0))
            userData.Set(UserDataKey, _value);
    }

    /// <summary>What counts of a value.</summary>
    internal virtual T Believe(T value) => value;

    /// <summary>What counts of the value that the account's data has.</summary>
    internal virtual T BelieveAccount(T value) => Believe(value);

    protected virtual bool AreSame(T a, T b) => EqualityComparer<T>.Default.Equals(a, b);

    protected abstract string ToText(T value);

    protected abstract bool TryParse(string text, [MaybeNullWhen(false)] out T value);

    private bool Find(KeyValueList record, [MaybeNullWhen(false)] out T value)
    {
        value = default;
        return record.GetValue(Key) is { Length: > 0 } text && TryParse(text, out value);
    }
}
