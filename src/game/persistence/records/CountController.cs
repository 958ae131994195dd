namespace Tesmer.SavedGame;

/// <summary>A count of the player's record. <see cref="Machines"/> knows how much of it each of their machines has counted, and meets the copy for it.</summary>
public sealed class CountController(string key) : ResourceIntController(key)
{
    internal override bool IsLatest => false;

    /// <summary>What this machine has counted itself.</summary>
    internal int Own => Value - Agreed;

    public override void WriteCloud(KeyValueList copy) { }

    public override bool SyncCloud(KeyValueList copy, bool localLatest) => false;

    public override bool TakeCloud(KeyValueList copy) => false;

    internal void Settle(int others, int own) => Set(others, Add(others, own));
}
