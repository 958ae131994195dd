namespace Tesmer;

/// <summary>Pictures that are fetched, one for each of some ids. Their files have the ids' names.</summary>
/// <typeparam name="T">The enumeration of the ids, such as <see cref="SpriteID"/>.</typeparam>
public sealed class AssetBundleSpriteStorage<T> : BaseAssetBundle<AssetBundleSpriteStorage<T>>, IGetSprite<T> where T : struct, Enum
{
    private readonly Dictionary<T, Sprite> _sprites = [];

    public bool HasInstance => Active;

    public static IEnumerator<Wait?> LoadStepwork(string url, Callback<bool>? callback) =>
        LoadStepwork(url, 0, DefaultTimeout, callback, nameof(AssetBundleSpriteStorage<>));

    /// <summary>None for an id whose picture didn't come along.</summary>
    public Sprite? GetSprite(T id)
    {
        if (_sprites.TryGetValue(id, out Sprite? sprite))
            return sprite;
        Stage.Log.Warn($"{id} is missing");
        return null;
    }

    protected override bool Take(string name, byte[] content)
    {
        if (!Enum.TryParse(name, out T id) || Texture.FromFile(name, content) is not { } texture)
            return false;
        _sprites[id] = Sprite.Whole(texture);
        return true;
    }
}
