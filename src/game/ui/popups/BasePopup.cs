using Tesmer;

namespace Brenvik;

/// <summary>
/// The base of all popups. A popup is a layout table, which says what stands where, and a class that fills the table's
/// elements and says what a click does. <see cref="View"/> is there when <c>OnCreate</c> runs.
/// </summary>
public abstract class BasePopup : Component, IPopup, IOpenPopup, IClosePopup, IOpenComplete, ICloseComplete
{
    private PopupBehaviour _behaviour = null!;

    /// <summary>The elements of its table.</summary>
    public LayoutView View { get; internal set; } = null!;

    /// <summary>The interface by which it is found.</summary>
    public Type PopupType => Behaviour.PopupType;

    /// <summary>Whether it can be seen and doesn't go away.</summary>
    public bool IsOpen => Object.Get<PopupAnimation>()!.IsOpen;

    /// <summary>Whether it can do what it is there for: it has not failed, and its table has all its buttons.</summary>
    internal bool IsUsable => !HasFailed && View.IsUsable;

    /// <summary>Keeps the player from closing it, until the next opening.</summary>
    public bool BlockClosePopup { set => Behaviour.CanClose = !value; }

    protected PopupBehaviour Behaviour => _behaviour ??= Object.Get<PopupBehaviour>()!;

    /// <summary>What Escape presses, on a popup without a close button; none to leave the key to what lies below.</summary>
    protected BaseButton? BackButton { set => Object.Get<KeyListener>()!.BackPress = value; }

    /// <summary>What Enter presses.</summary>
    protected BaseButton EnterButton { set => Object.Get<KeyListener>()!.EnterPress = value; }

    protected virtual bool CanPlaySound => true;

    private SetActiveButtonClose CloseButton => Object.Get<SetActiveButtonClose>()!;

    public virtual void OpenPopup(Callback? onClose = null, bool canClose = true) => Behaviour.OpenPopup(onClose, canClose);

    public virtual void ClosePopup(bool playAnimation = false) => Behaviour.ClosePopup(playAnimation);

    /// <summary>Shows it again after <see cref="PlayCloseAnimationCallback"/>.</summary>
    public virtual void PlayOpenAnimationCallback(Callback? onComplete = null) => PanelHelper.StartOpenPopup(Object, onComplete);

    /// <summary>Hides it without closing it: it may come back, and nobody is told that it closed.</summary>
    public virtual void PlayCloseAnimationCallback(Callback? onComplete = null) => PanelHelper.StartClosePopup(Object, onComplete);

    /// <summary>Where an element stands in the world when its popup does, also while that is hidden.</summary>
    protected Vector3 PlaceOf(string element) => View[element].Transform.Position - View.Body.Transform.Position + View.Root.Transform.Position;

    public void DisableButtonClose(bool canClose = false) => SetActiveButtonClose(false, canClose);

    public virtual void SetActiveButtonClose(bool isActive = true, bool canClose = true)
    {
        BlockClosePopup = !canClose;
        CloseButton.OnSetActiveButtonClose(isActive);
    }

    public virtual void OnOpenPopup()
    {
    }

    public virtual void OnClosePopup(bool viaButton)
    {
    }

    public virtual void OnOpenComplete()
    {
    }

    public virtual void OnCloseComplete()
    {
    }

    /// <summary>Perhaps there is no way out of it any more: it goes, and whoever waits for that goes on.</summary>
    protected override void OnFailed() => Stage.Post(() =>
    {
        if (this.Exists())
            Behaviour.ClosePopup();
    });

    internal void OnPlayOpenPopupSound()
    {
        if (CanPlaySound)
            PlayOpenPopupSound();
    }

    internal void OnPlayClosePopupSound()
    {
        if (CanPlaySound)
            PlayClosePopupSound();
    }

    /// <summary>Closes it by a button that has a result of its own: that is called in place of whoever waits for the popup to close.</summary>
    protected void HideWith(Callback? onComplete)
    {
        Behaviour.OnClose = onComplete;
        Behaviour.ClosePopup();
    }

    protected virtual void PlayOpenPopupSound()
    {
    }

    protected virtual void PlayClosePopupSound()
    {
    }
}
