namespace Tesmer;

/// <summary>Pictures that are shown in place of the game's own. Each has the name of the one that it replaces: "meta/halloween-helipad".</summary>
public abstract class BasePictureBundle<T> : BaseAssetBundle<T> where T : BasePictureBundle<T>, new()
{
    private readonly Dictionary<string, Sprite> _pictures = [];

    public IReadOnlyDictionary<string, Sprite> Pictures => _pictures;

    /// <summary>Drops a set that isn't whole: a single one by another hand would look like a mistake.</summary>
    /// <param name="beginning">What the names of the set have in common.</param>
    protected void CheckSprites(string beginning)
    {
        string[] set = [.. Stage.Pictures.Names.Where(name => name.StartsWith(beginning, StringComparison.Ordinal))];
        if (!Array.TrueForAll(set, _pictures.ContainsKey))
            Array.ForEach(set, name => _pictures.Remove(name));
    }

    protected void Clear() => _pictures.Clear();

    protected override bool Take(string name, byte[] content)
    {
        if (Stage.Pictures.Redraw(name, content) is not { } picture)
        {
            Stage.Log.Warn($"{typeof(T).Name} can't replace a picture '{name}'");
            return false;
        }
        _pictures[name] = picture;
        return true;
    }
}
