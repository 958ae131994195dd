namespace Tesmer;

/// <summary>How an advertisement between two screens ended. Only <see cref="Closed"/> counts as shown.</summary>
public enum InterstitialResult
{
    NoInternet = 0,
    NotReady = 1,
    LoadFailed = 2,
    Closed = 3,

    /// <summary>The player has bought something: they see none any more.</summary>
    Removed = 4,
}
