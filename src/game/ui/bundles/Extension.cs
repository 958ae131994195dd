namespace Tesmer;

/// <summary>What an id can tell of the pictures that were fetched.</summary>
public static class Extension
{
    /// <summary>The fetched picture of an id; none before any have come.</summary>
    public static Sprite? GetSpriteInAssetBundle<T>(this T id) where T : struct, Enum => AssetBundleSpriteStorage<T>.Instance?.GetSprite(id);
}
