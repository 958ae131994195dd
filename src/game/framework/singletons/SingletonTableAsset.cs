namespace Tesmer;

/// <summary>
/// Values that designers tune: one object for each class, read when it is first asked for, and kept. The class holds every value
/// as its authors made it; changes stand in a text file of its name in "config", lists in tables.
/// </summary>
public abstract class SingletonTableAsset<T> where T : SingletonTableAsset<T>, new()
{
    private static T? _instance;

    /// <exception cref="FormatException">A file is wrong; the message names it and the line.</exception>
    public static T Instance => _instance ??= Load();

    /// <summary>Reads it in the next frame, then calls back; at once when it is there. So a loading picture keeps moving.</summary>
    public static void Preload(Callback? callback)
    {
        if (_instance != null)
            callback?.Invoke();
        else
            Manager.Instance.CallOnUpdate(() =>
            {
                _ = Instance;
                callback?.Invoke();
            });
    }

    /// <summary>Takes what doesn't fit into the text file: rows of tables, curves.</summary>
    protected virtual void OnLoad() { }

    private static T Load()
    {
        var asset = new T();
        if (Array.Find(AssetText.FilesOf(typeof(T)), Assets.Exists) is { } file)
            AssetText.Read(asset, Assets.Text(file), file);
        asset.OnLoad();
        return asset;
    }
}
