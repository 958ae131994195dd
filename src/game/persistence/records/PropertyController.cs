namespace Tesmer.SavedGame;

/// <summary>One value of a record, under its short key.</summary>
/// <param name="localOnly">It stays on this machine: copies elsewhere neither get nor give it.</param>
public abstract class PropertyController(string key, bool localOnly)
{
    public string Key { get; } = key;

    public bool LocalOnly { get; } = localOnly;

    public abstract bool IsDefault { get; }

    /// <summary>Of two values the one counts that was set last.</summary>
    internal virtual bool IsLatest => false;

    /// <summary>Called after every change.</summary>
    internal Callback? Changed { get; set; }

    public abstract void SetDefault();

    /// <summary>Adds the value to the record's text.</summary>
    public abstract void Write(KeyValueList record);

    /// <summary>Takes the value from a record or its copy; the default when it isn't there or can't be read.</summary>
    public abstract void Read(KeyValueList record);

    /// <summary>Puts the value into a copy.</summary>
    public abstract void WriteCloud(KeyValueList copy);

    /// <summary>Makes this value and that of a copy the same.</summary>
    /// <returns>Whether this one changed.</returns>
    public abstract bool SyncCloud(KeyValueList copy, bool localLatest);

    /// <summary>Takes the value of a copy that has seen everything that happened here.</summary>
    /// <returns>Whether this one changed.</returns>
    public virtual bool TakeCloud(KeyValueList copy) => SyncCloud(copy, localLatest: false);

    /// <summary>Puts the value into the account's data, if it has a place there.</summary>
    /// <param name="keepsLarger">Only when it is larger than the one that is there.</param>
    public virtual void CopyTo(IUserData userData, bool keepsLarger = false) { }

    protected virtual void OnChanged() => Changed?.Invoke();
}
