namespace Tesmer;

/// <summary>Something that is fetched while the game runs: pictures of a season, letters of a language. There is at most one of each class.</summary>
/// <typeparam name="T">The class itself.</typeparam>
public abstract class BaseAssetBundle<T> where T : BaseAssetBundle<T>, new()
{
    /// <summary>In seconds.</summary>
    public const float DefaultTimeout = 10;

    static BaseAssetBundle() => Stage.Closed += static () => Instance = null;

    /// <summary>None until it has come.</summary>
    public static T? Instance { get; private set; }

    public static bool Active => Instance != null;

    /// <summary>Fetches it and takes its files, one in a frame. What comes too late is there all the same.</summary>
    /// <param name="url">See <see cref="BundleFile"/>.</param>
    /// <param name="version">Another one than the last time fetches it anew.</param>
    /// <param name="timeout">In seconds; 0 to wait as long as it takes.</param>
    /// <param name="callback">Hears once whether it is there.</param>
    /// <param name="assetBundleName">Its folder in the file; that of the class if empty.</param>
    public static IEnumerator<Wait?> LoadStepwork(string url, int version, float timeout, Callback<bool>? callback, string assetBundleName = "")
    {
        if (assetBundleName.Length == 0)
            assetBundleName = typeof(T).Name;
        DelayCallController? timer = timeout > 0 ? Manager.Instance.DelayCallReturn(timeout, () => Answer(false)) : null;
        try
        {
            byte[]? file = null;
            yield return For<byte[]?>(done => BundleFile.Get(url, version, assetBundleName, done), content => file = content);
            Manager.StopDelayCall(ref timer);
            if (file != null)
            {
                var loaded = new T();
                bool isFound = false;
                foreach ((string name, byte[] content) in BundleFile.Open(file, assetBundleName))
                {
                    isFound |= loaded.Take(name, content);
                    yield return null;
                }
                loaded.OnLoaded();
                Instance = isFound ? loaded : null;
            }
            Answer(file != null && Active);
        }
        finally
        {
            // A file on which its reader fails holds nobody up.
            Answer(false);
        }

        void Answer(bool isThere)
        {
            Callback<bool>? waiting = callback;
            callback = null;
            waiting?.Invoke(isThere);
        }
    }

    public static void StartStepwork(IEnumerator<Wait?> routine) => Manager.Instance.StartRoutine(routine);

    /// <inheritdoc cref="LoadStepwork"/>
    /// <param name="link">Without an address there is nothing to wait for.</param>
    /// <param name="timeout">Less than 0 for the usual one.</param>
    protected static void Load(string link, int version, string assetBundleName, Callback<bool>? callback, float timeout)
    {
        if (link.Length > 0)
            StartStepwork(LoadStepwork(link, version, timeout < 0 ? DefaultTimeout : timeout, callback, assetBundleName));
        else
            callback?.Invoke(false);
    }

    /// <summary>Takes one of its files; answers whether it can be used.</summary>
    protected abstract bool Take(string name, byte[] content);

    /// <summary>All files were taken.</summary>
    protected virtual void OnLoaded()
    {
    }
}
