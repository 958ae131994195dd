namespace Tesmer;

/// <summary>
/// Values that designers tune: one object for each class, read when it is first asked for, and kept. The class holds every value
/// as its authors made it; changes stand in a text file of its name in "config", lists in tables.
/// </summary>
public abstract class SingletonTableAsset<T> where T : SingletonTableAsset<T>, new()
{
    private static T? _instance;

    public static T Instance => _instance ??= Load(Path);

    /// <summary>The text that counts, without its ending; the last place where it may lie when there is none.</summary>
    private static string Path => Array.Find(AssetText.PathsOf(typeof(T)), static path => Assets.Exists(AssetText.FileOf(path))) ?? typeof(T).Name;

    /// <summary>Reads it in the next frame, then calls back; at once when it is there. So a loading picture keeps moving.</summary>
    public static void Preload(Callback? callback)
    {
        if (_instance != null)
            callback?.Invoke();
        else
            LoadAsync(Path, callback);
    }

    /// <summary>
    /// A new object with the values of a text, seen from the folder of all configurations. What the text doesn't change stays, and so does what
    /// stands behind a damaged line.
    /// </summary>
    public static T Load(string path)
    {
        var asset = new T();
        string file = AssetText.FileOf(path);
        if (FileHelper.LoadResourcesBinary(file) is { } text)
            Stage.Try(() => AssetText.Read(asset, text, file));
        Stage.Try(asset.OnLoad);
        return asset;
    }

    /// <summary>Loads it in the next frame, for everybody from then on; what somebody loaded before that stays.</summary>
    public static void LoadAsync(string path, Callback? callback) => Manager.Instance.CallOnUpdate(() =>
    {
        _instance ??= Load(path);
        callback?.Invoke();
    });

    /// <summary>Takes what doesn't fit into the text file: rows of tables, curves.</summary>
    protected virtual void OnLoad() { }
}
