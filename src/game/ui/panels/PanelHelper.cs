using Brenvik;

namespace Tesmer;

/// <summary>
/// Where every feature finds, opens and closes popups, each by its interface: <c>PanelHelper.OpenPopup&lt;IRating&gt;(next)</c>.
/// A popup that doesn't exist or is damaged calls back at once, as if the player had closed it: a chain of popups never stops. A popup that takes
/// something along and has a single caller needs no method here: <c>PanelHelper.Show&lt;IOpenChest&gt;(chest => chest.OnOpenChest(2, next), next)</c>.
/// </summary>
public static partial class PanelHelper
{
    /// <summary>The popup that answers an interface, built if <paramref name="autoSpawn"/> is on and it isn't there yet.</summary>
    public static T? GetInstance<T>(bool autoSpawn = true) where T : class => PoolManager.Instance.GetInstance(typeof(T), null, autoSpawn) as T;

    /// <summary>The same, built below a parent.</summary>
    public static T? GetInstance<T>(Transform parent, bool autoSpawn = true) where T : class =>
        PoolManager.Instance.GetInstance(typeof(T), parent, autoSpawn) as T;

    /// <summary>What stands in the scene from its beginning and can do something.</summary>
    public static T? GetInstanceInScene<T>() where T : class => PoolManager.Instance.GetInstanceInScene<T>();

    public static PopupBehaviour? GetPopup<T>(bool autoSpawn = true) => PoolManager.Instance.GetInstance(typeof(T), null, autoSpawn)?.Object.Get<PopupBehaviour>();

    public static void OpenPopup<T>(Callback? onClose = null)
    {
        if (GetPopup<T>() is not { } popup || !PoolManager.Instance.Open(popup, () => popup.OpenPopup(onClose)))
            onClose?.Invoke();
    }

    /// <summary>Gives a popup what it shows, with the method of its interface that opens it.</summary>
    /// <param name="otherwise">Called at once when there is no such popup.</param>
    public static T? Show<T>(Action<T> show, Callback? otherwise) where T : class, IPopup
    {
        if (GetInstance<T>() is { } popup && PoolManager.Instance.Open(popup.Object.Get<PopupBehaviour>()!, () => show(popup)))
            return popup;
        otherwise?.Invoke();
        return null;
    }

    /// <param name="onComplete">Called when it has gone, unless its opener waits for that already.</param>
    public static void ClosePopup<T>(Callback? onComplete = null) => Close(GetPopup<T>(autoSpawn: false), onComplete);

    /// <summary>The same for a popup that stands in the scene from its beginning.</summary>
    public static void OpenPopupInScene<T>(Callback? onClose = null) where T : class, IPopup
    {
        if (GetPopupInScene<T>() is { } popup)
            popup.OpenPopup(onClose);
        else
            onClose?.Invoke();
    }

    /// <inheritdoc cref="OpenPopupInScene"/>
    public static void ClosePopupInScene<T>(Callback? onComplete = null) where T : class, IPopup => Close(GetPopupInScene<T>(), onComplete);

    /// <summary>Plays the opening of anything that has one.</summary>
    public static void StartOpenPopup(StageObject? subject, Callback? onComplete = null)
    {
        if (subject?.Get<PopupAnimation>() is { } animation)
            animation.OnOpen(onComplete);
        else
            onComplete?.Invoke();
    }

    /// <summary>Hides anything that has an animation for it. A popup stays open as far as others know, and may come back.</summary>
    public static void StartClosePopup(StageObject? subject, Callback? onComplete = null)
    {
        if (subject?.Get<PopupAnimation>() is { } animation)
            animation.OnClose(onComplete);
        else
            onComplete?.Invoke();
    }

    private static PopupBehaviour? GetPopupInScene<T>() where T : class, IPopup => GetInstanceInScene<T>()?.Object.Get<PopupBehaviour>();

    private static void Close(PopupBehaviour? popup, Callback? onComplete)
    {
        if (popup is not { IsOpened: true })
        {
            onComplete?.Invoke();
            return;
        }
        popup.OnClose ??= onComplete;
        popup.ClosePopup();
    }
}
