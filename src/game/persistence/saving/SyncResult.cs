namespace Tesmer.SavedGame;

/// <summary>What came of bringing the player's record and its copy elsewhere together.</summary>
public enum SyncResult
{
    /// <summary>Nothing that the player must know.</summary>
    None = 0,

    /// <summary>A newer version of the game wrote the copy: nothing was touched.</summary>
    UnknownVersion = 1,

    /// <summary>The player's record took something from the copy.</summary>
    DataChanged = 2,

    /// <summary>The record is now that of another account.</summary>
    AccountChanged = 3,

    /// <summary>A player who had only just begun got an older record back.</summary>
    CloudSaveFound = 4,
}
