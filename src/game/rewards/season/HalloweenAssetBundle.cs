namespace Tesmer;

/// <summary>What Halloween wears this year, in place of the drawings that come with the game.</summary>
public sealed class HalloweenAssetBundle : BasePictureBundle<HalloweenAssetBundle>
{
    /// <summary>Pictures that are seen side by side, or one after the other.</summary>
    private static readonly string[] _sets =
    [
        "meta/halloween-cell-", "meta/halloween-flower-bed-", "meta/halloween-ambulance-", "meta/halloween-helicopter-rotor-", "meta/halloween-traffic-cone-",
    ];

    /// <inheritdoc cref="BaseAssetBundle{T}.Load"/>
    public static void Load(Callback<bool>? callback, float timeout) =>
        Load(RemoteConfig.HalloweenPath, RemoteConfig.HalloweenBundleVersion, nameof(HalloweenAssetBundle), callback, timeout);

    protected override void OnLoaded()
    {
        if (RemoteConfig.EventAssetBundleEnabled)
            Array.ForEach(_sets, CheckSprites);
        else
            Clear();
    }
}
