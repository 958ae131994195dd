namespace Tesmer;

/// <summary>What Thanksgiving wears this year, in place of the drawings that come with the game.</summary>
public sealed class ThanksgivingAssetBundle : BasePictureBundle<ThanksgivingAssetBundle>
{
    /// <inheritdoc cref="BaseAssetBundle{T}.Load"/>
    public static void Load(Callback<bool>? callback, float timeout) =>
        Load(RemoteConfig.ThanksgivingPath, RemoteConfig.ThanksgivingBundleVersion, nameof(ThanksgivingAssetBundle), callback, timeout);
}
