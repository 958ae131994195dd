namespace Tesmer;

/// <summary>Gives the keys to one listener: the last one that came and is still there, usually the popup on top.</summary>
public static class KeyManager
{
    private static readonly List<IKeyListener> _listeners = [];
    private static IKeyListener? _currentListener;

    static KeyManager() => Stage.Closed += () =>
    {
        _listeners.Clear();
        (_currentListener, Enabled) = (null, true);
    };

    public static bool Enabled { get; set; } = true;

    /// <summary>Enter, on either side of the keyboard.</summary>
    public static bool EnterPressed => Stage.Input.WentDown(Key.Return) || Stage.Input.WentDown(Key.KeypadEnter);

    /// <summary>Escape: the way back.</summary>
    public static bool BackPressed => Stage.Input.WentDown(Key.Escape);

    public static void AddListener(IKeyListener listener)
    {
        _listeners.Add(listener);
        _currentListener = listener;
    }

    public static void RemoveListener(IKeyListener listener)
    {
        if (_listeners.Remove(listener) && (_listeners.Count == 0 || _currentListener == listener))
            _currentListener = _listeners.GetLast();
    }

    public static void Update()
    {
        if (Enabled)
            _currentListener?.OnUpdateKey();
    }
}
