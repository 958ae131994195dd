namespace TootleTown.Engine;

public enum AdKind
{
    /// <summary>Stands between two screens.</summary>
    Interstitial,

    /// <summary>Is watched to its end for a reward.</summary>
    RewardedVideo,
}
