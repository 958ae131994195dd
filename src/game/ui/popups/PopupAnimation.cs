using Tesmer;

namespace Brenvik;

/// <summary>
/// Shows and hides a popup. How it moves is up to the <see cref="IPlayAnimation"/> on its object; while it moves, nothing
/// can be pressed.
/// </summary>
public sealed class PopupAnimation : Component
{
    private PopupBehaviour _behaviour = null!;
    private IPlayAnimation? _movement;
    private Callback? _onOpenComplete;
    private Callback? _onCloseComplete;

    /// <summary>Its opening has ended.</summary>
    private bool _stands;

    /// <summary>It has closed, and can still be seen.</summary>
    private bool _stays;

    /// <summary>Whether it can be seen and doesn't go away.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Leaves the object switched on while it is away: for what moves out of sight by itself.</summary>
    public bool AlwaysActive { get; set; }

    /// <summary>Plays the opening again when an open one is opened, and the closing likewise.</summary>
    public bool IsLoopAnim { get; set; }

    public void OnOpen(Callback? onComplete)
    {
        _onOpenComplete = onComplete;
        if (IsOpen && !IsLoopAnim)
        {
            onComplete?.Invoke();
            return;
        }
        // What closed last may still be in view, and must not lie over what comes back.
        if (PoolManager.Instance.KeepsLast)
            Transform.MoveToLast();
        // First the object, then the mark: an object that wakes with the mark shows itself.
        Object.SetActive(true);
        IsOpen = true;
        SetUsable(true);
        Show();
    }

    public void OnClose(Callback? onComplete)
    {
        if (!IsOpen && !IsLoopAnim)
        {
            // Who has closed it just now still waits for its end.
            onComplete?.Invoke();
            return;
        }
        _onCloseComplete = onComplete;
        Stage.Pointers.Lock(this);
        IsOpen = false;
        Object.Get<BasePopup>()?.OnPlayClosePopupSound();
        PopupAction.EmitClosePopup(Object);
        _stays = _stands && !_behaviour.IsOpened && PoolManager.Instance is { KeepsLast: true, IsAnyOpen: false };
        SetUsable(!_stays);
        if (_movement != null && !_stays)
            _movement.OnClose(CompleteHide);
        else
            CompleteHide();
    }

    protected override void OnCreate() => (_behaviour, _movement) = (Object.Get<PopupBehaviour>()!, Object.Get<IPlayAnimation>());

    /// <summary>What was hidden with a parent comes again as it came first.</summary>
    protected override void OnEnable()
    {
        if (IsOpen)
            Show();
    }

    protected override void OnDisable() => Stage.Pointers.Release(this);

    private void SetUsable(bool isUsable)
    {
        if (!isUsable || Object.Get<CanvasGroup>() != null)
            Object.GetOrAdd<CanvasGroup>().Interactable = isUsable;
    }

    private void Show()
    {
        _stands = false;
        if (_behaviour.PostEvent)
            PopupHelper.PostEventOnAnyPopupOpen(_behaviour.PopupType);
        Messenger.Broadcast(EventID.ShowPopup, _behaviour);
        Stage.Pointers.Lock(this);
        Object.Get<BasePopup>()?.OnPlayOpenPopupSound();
        PopupAction.EmitOpenPopup(Object);
        if (_movement != null)
            _movement.OnOpen(CompleteShow);
        else
            CompleteShow();
    }

    private void CompleteShow()
    {
        Stage.Pointers.Release(this);
        _stands = true;
        _onOpenComplete?.Invoke();
        PopupAction.EmitOpenComplete(Object);
    }

    private void CompleteHide()
    {
        if (IsOpen)
            return;
        Stage.Pointers.Release(this);
        if (_behaviour.PostEvent)
            PopupHelper.PostEventOnAnyPopupClose(_behaviour.PopupType);
        Messenger.Broadcast(EventID.HidePopupFinished, _behaviour);
        if (!AlwaysActive && !_stays)
            Object.SetActive(false);
        _onCloseComplete?.Invoke();
        PopupAction.EmitCloseComplete(Object);
    }
}
