namespace Tesmer;

/// <summary>A component that can be reached from everywhere while its scene stands. The first one counts; nothing is made on demand.</summary>
public abstract class StaticSingleton<T> : Component where T : StaticSingleton<T>
{
    private static T? _instance;

    public static T? Instance => _instance.OrNone();

    public static bool Active => _instance.Exists();

    protected virtual void OnAwake() { }

    protected sealed override void OnCreate()
    {
        if (!_instance.Exists())
            _instance = (T)this;
        OnAwake();
    }

    protected override void OnGone()
    {
        if (_instance == this)
            _instance = null;
    }
}
