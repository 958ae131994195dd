/*
 * Shows a wheel or words while something is awaited, and locks the pointers from the end of
 * opening to the end of closing.
 */
using Brenvik;

namespace Tesmer;

/// <inheritdoc cref="IWaiting"/>
public sealed class PopupWaiting : BasePopup, IWaiting
{
    /// <summary>Most answers come sooner: then the player sees nothing of it.</summary>
    private const float ShowDelay = 0.3f;

    protected override bool CanPlaySound => false;

    public void OnShow(bool useIconLoading = false, Callback? onClose = null)
    {
        View["wheel board"].SetActive(useIconLoading);
        View["message board"].SetActive(!useIconLoading);
        OpenPopup(onClose);
    }

    /// <summary>
    /// The lock is held in this popup's name, and OnCloseComplete releases it with the same key.
    /// </summary>
    public override void OnOpenComplete() => Stage.Pointers.Lock(this);

    public override void OnCloseComplete() => Stage.Pointers.Release(this);

    protected override void OnCreate()
    {
        Object.Get<PopupSpring>()!.Delay = ShowDelay;
        // Keeps the wheel turning while game time is stopped.
        View["waiting wheel"].Get<RotateObject>()!.IsUnscaledTime = true;
    }
}
