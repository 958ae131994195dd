/*
 * Shows either a wheel with its glow or a message, and locks Stage.Pointers from the end of
 * opening until the end of closing.
 */
namespace Tesmer;

/// <inheritdoc cref="IWaiting"/>
public sealed class PopupWaiting : BasePopup, IWaiting
{
    protected override bool CanPlaySound => false;

    public void OnShow(bool useIconLoading = false, Callback? onClose = null)
    {
        View["waiting wheel"].SetActive(useIconLoading);
        View["glow"].SetActive(useIconLoading);
        View["message"].SetActive(!useIconLoading);
        OpenPopup(onClose);
    }

    public override void OnOpenComplete() => Stage.Pointers.Lock(this);

    /// <summary>
    /// Takes the same object as Lock did.
    /// </summary>
    public override void OnCloseComplete() => Stage.Pointers.Release(this);
}
