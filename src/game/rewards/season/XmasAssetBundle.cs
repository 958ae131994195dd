namespace Tesmer;

/// <summary>What Christmas wears this year, in place of the drawings that come with the game.</summary>
public sealed class XmasAssetBundle : BasePictureBundle<XmasAssetBundle>
{
    /// <inheritdoc cref="BaseAssetBundle{T}.Load"/>
    public static void Load(Callback<bool>? callback, float timeout) =>
        Load(RemoteConfig.XmasPath, RemoteConfig.XmasBundleVersion, nameof(XmasAssetBundle), callback, timeout);
}
