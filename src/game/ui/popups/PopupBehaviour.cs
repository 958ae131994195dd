using Tesmer;

namespace Brenvik;

/// <summary>Whether a popup is open, who may close it, and who is told when it has gone.</summary>
public sealed class PopupBehaviour : Component
{
    private PopupAnimation _animation = null!;
    private bool _isClosing;

    /// <summary>The interface by which the popup is found.</summary>
    public Type PopupType { get; set; } = typeof(INonPopup);

    /// <summary>Whether somebody has opened it and nobody closed it since, seen or not.</summary>
    public bool IsOpened { get; private set; }

    /// <summary>Whether <see cref="PopupHelper"/> tells others of it.</summary>
    public bool PostEvent { get; set; } = true;

    /// <summary>Whether the player may close it. Every opening and every closing sets it anew.</summary>
    public bool CanClose { get; set; } = true;

    /// <summary>Whether it goes because of its close button or the back key.</summary>
    public bool IsCloseByButton { get; private set; }

    /// <summary>Called each time when it stands.</summary>
    public Callback? OnOpen { get; set; }

    /// <summary>Called when this opening has ended.</summary>
    public Callback? OnClose { get; set; }

    /// <summary>Opens it over all others. An open one only takes the new callback and comes to the front.</summary>
    public void OpenPopup(Callback? onClose = null, bool canClose = true)
    {
        // Needed again before it has gone: the last answer is given all the same.
        if (_isClosing && OnClose is { } last)
            Stage.Post(last.Invoke);
        _isClosing = false;
        IsOpened = true;
        Transform.MoveToLast();
        CanClose = canClose;
        if (PostEvent)
            PopupHelper.PostEventOpenPopupListner(PopupType);
        IsCloseByButton = false;
        OnClose = onClose;
        _animation.OnOpen(() => OnOpen?.Invoke());
        Object.Get<KeyListener>()!.MoveToFront();
    }

    /// <param name="playAnimation">Without it the popup stays where it is: for those who have hidden it already.</param>
    public void ClosePopup(bool playAnimation = true)
    {
        if (!IsOpened)
            return;
        IsOpened = false;
        if (playAnimation && _animation.IsOpen)
        {
            _isClosing = true;
            _animation.OnClose(Complete);
            return;
        }
        Complete();
        PopupAction.EmitClosePopup(Object);
        PopupAction.EmitCloseComplete(Object);
    }

    /// <summary>Closes it for the player, if they may and nothing moves.</summary>
    public bool CheckClosePopup()
    {
        if (!CanClose || Stage.Pointers.Locked)
            return false;
        CanClose = false;
        IsCloseByButton = true;
        ClosePopup();
        return true;
    }

    protected override void OnCreate() => _animation = Object.Get<PopupAnimation>()!;

    private void Complete()
    {
        (CanClose, _isClosing) = (true, false);
        OnClose?.Invoke();
        if (PostEvent)
            PopupHelper.PostEventClosePopupListner(PopupType);
    }
}
