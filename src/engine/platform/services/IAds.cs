namespace TootleTown.Engine;

/// <summary>Shows advertisements over the game.</summary>
public interface IAds
{
    /// <summary>Whether one covers the game now: it takes as long as it takes.</summary>
    bool IsOnScreen => false;

    /// <summary>Fetches the next one of a kind.</summary>
    /// <param name="then">Hears why it can't be shown; nothing when it can.</param>
    void Load(AdKind kind, Action<AdError?> then);

    bool IsLoaded(AdKind kind);

    /// <summary>Shows the one that was loaded.</summary>
    /// <param name="then">Called when the game is to be seen again: whether the player has earned the reward.</param>
    void Show(AdKind kind, Action<bool> then);
}
