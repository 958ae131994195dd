using Tesmer;

namespace Brenvik;

/// <summary>
/// Keeps the popups of a scene: each is built when it is first asked for, stays, and goes with the scene. They lie on one
/// canvas above everything else of the scene.
/// </summary>
public sealed class PoolManager : Component
{
    private static PoolManager? _instance;

    private readonly Dictionary<Type, BasePopup> _popups = [];
    private readonly List<StageObject> _inSceneObjects = [];

    /// <summary>Those that can't be shown: nobody tries again before the next scene.</summary>
    private readonly HashSet<Type> _damaged = [];

    /// <summary>The one of the current scene.</summary>
    public static PoolManager Instance => _instance.OrNone() ?? (_instance = Create());

    /// <summary>
    /// There is nothing left to see behind the popups. Whichever closes last stays in view, without taking clicks, until another one or the
    /// next scene lies over it.
    /// </summary>
    public bool KeepsLast { get; set; }

    internal PopupShade Shade { get; private set; } = null!;

    /// <summary>Whether the player sees any popup now.</summary>
    public bool IsAnyOpen
    {
        get
        {
            // Asked in every frame: a query would leave garbage.
            foreach (BasePopup popup in _popups.Values)
                if (popup.Exists() && popup.IsOpen)
                    return true;
            return false;
        }
    }

    /// <summary>Whether another popup has only made room, and will come back.</summary>
    internal bool HasHidden(PopupBehaviour popup)
    {
        foreach (BasePopup other in _popups.Values)
            if (other.Exists() && !other.IsOpen && other.Object.Get<PopupBehaviour>() is { IsOpened: true } hidden && hidden != popup
                && other.Object.Get<PopupSpring>() is { Ground: not null })
                return true;
        return false;
    }

    /// <summary>The popup that answers an interface.</summary>
    /// <param name="parent">Where it is built, if it must be; none for the popups' canvas.</param>
    /// <param name="spawn">Whether it is built when it isn't there yet.</param>
    /// <returns>None for popups that don't exist or are damaged, and for those that were never built when <paramref name="spawn"/> is off.</returns>
    public BasePopup? GetInstance(Type type, Transform? parent = null, bool spawn = true)
    {
        if (_popups.TryGetValue(type, out BasePopup? popup) && popup.Exists())
            return popup;
        if (!spawn || _damaged.Contains(type))
            return null;
        if (PoolFactory.Create(type, parent ?? Transform) is { } created)
            return _popups[type] = created;
        _damaged.Add(type);
        return null;
    }

    /// <summary>Lets a popup be opened. One that fails at it goes for good: perhaps nobody could close it.</summary>
    /// <returns>Whether it could be opened.</returns>
    public bool Open(PopupBehaviour popup, Action open)
    {
        if (Stage.Try(open) && popup.Object.Get<BasePopup>()!.IsUsable)
            return true;
        _damaged.Add(popup.PopupType);
        popup.OnClose = null;
        Stage.Try(() => popup.ClosePopup(playAnimation: false));
        popup.Object.Destroy();
        return false;
    }

    /// <summary>Lets the pictures be read that are the same on most popups: signs and buttons.</summary>
    public static void Preload()
    {
        Layout.Find("popup-message").Preload();
        LoadPopupDeco.Preload();
    }

    /// <summary>Lets something that stands in the scene from the start be found by what it can do.</summary>
    public void AddInScene(StageObject subject) => _inSceneObjects.Add(subject);

    /// <summary>The first thing of the scene that can do something.</summary>
    public T? GetInstanceInScene<T>() where T : class
    {
        foreach (StageObject subject in _inSceneObjects)
            if (subject.Exists() && subject.Get<T>() is { } match)
                return match;
        return null;
    }

    /// <summary>Who builds a scene asks for the manager early: then its pictures are there in time.</summary>
    protected override void OnCreate()
    {
        Preload();
        Shade = new StageObject("shade", Transform).Add<PopupShade>();
    }

    /// <summary>A road of popups has failed, on which any of them may wait.</summary>
    protected override void OnFailed() => Stage.Post(() =>
    {
        foreach (BasePopup popup in _popups.Values.ToArray())
            if (popup.Exists())
                popup.Object.Get<PopupBehaviour>()!.ClosePopup();
    });

    /// <summary>Popups may be opened while their scene is still being built.</summary>
    private static PoolManager Create()
    {
        var root = new StageObject("popups");
        root.WakeEarly();
        return root.Add<PoolManager>(AddCanvas);
    }

    private static void AddCanvas(PoolManager manager) => manager.Object.Add<Canvas>(canvas =>
        (canvas.SortingLayer, canvas.SortingOrder) = (SortingLayer.UI, SortingOrders.SortingOrderCanvas3));
}
