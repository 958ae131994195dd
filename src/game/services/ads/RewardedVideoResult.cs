namespace Tesmer;

/// <summary>How a film for a reward ended. Only <see cref="Rewarded"/> earns something.</summary>
public enum RewardedVideoResult
{
    NoInternet = 0,
    NotReady = 1,
    LoadFailed = 2,
    Rewarded = 3,

    /// <summary>The player left before its end.</summary>
    Closed = 4,
}
