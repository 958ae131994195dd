namespace Tesmer;

/// <summary>A component that exists once, outlives every scene, and is made when it is first asked for.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    private static T? _instance;

    /// <summary>The one instance: found in the scenes, or made.</summary>
    public static T Instance
    {
        get
        {
            if (_instance.Exists())
                return _instance;
            _instance = Stage.Scenes.Find<T>();
            // Creating the component registers it.
            return _instance ?? new StageObject(typeof(T).Name, Stage.Scenes.Lasting).Add<T>();
        }
    }

    /// <summary>Whether there is an instance now.</summary>
    public static bool Active => _instance.Exists();

    /// <summary>The set-up of the instance that holds; later ones destroy themselves.</summary>
    protected virtual void OnAwake() { }

    protected sealed override void OnCreate()
    {
        if (_instance.Exists() && _instance != this)
        {
            Object.Destroy();
            return;
        }
        _instance = (T)this;
        if (Transform.Parent == null)
            Object.Persist();
        OnAwake();
    }

    protected override void OnGone()
    {
        if (_instance == this)
            _instance = null;
    }
}
