namespace Brenvik.Server;

/// <summary>What came of a gift code.</summary>
public enum GiftCodeResult
{
    /// <summary>The gift is the player's, once.</summary>
    Success,

    /// <summary>The player had it before.</summary>
    Consumed,

    /// <summary>There is no such code.</summary>
    NotAvailable,

    /// <summary>Others were faster.</summary>
    ReachedLimit,

    /// <summary>Nobody could tell: it may work another time.</summary>
    Failed,
}
