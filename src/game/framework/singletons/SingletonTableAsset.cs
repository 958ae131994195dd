namespace Tesmer;

/// <summary>Values that designers tune: one object for each class, read when it is first asked for, and kept.</summary>
public abstract class SingletonTableAsset<T> where T : SingletonTableAsset<T>, new()
{
    private static T? _instance;

    public static T Instance
    {
        get
        {
            if (_instance == null)
            {
                var asset = new T();
                asset.OnLoad();
                _instance = asset;
            }
            return _instance;
        }
    }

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

    /// <summary>Takes the values that stand in files.</summary>
    protected virtual void OnLoad() { }
}
