/*
 * Asks for a confirmation: OnShowPopup keeps the callback and fills the view before it opens the
 * popup, and a click passes the kept callback to HideWith.
 */
namespace Tesmer;

/// <inheritdoc cref="IPopupConfirm"/>
public sealed class PopupConfirm : BasePopupHasButton, IPopupConfirm
{
    private Callback? _onConfirm;

    public void OnShowPopup(string title, string message, string buttonName, Sprite? icon, Callback? onConfirm = null, Callback? onClose = null)
    {
        _onConfirm = onConfirm;
        SetTitle(title);
        View.SetText("message", message);
        View.SetText("ok button text", buttonName);
        View["ok button icon"].SetActive(icon != null);
        View.Image("ok button icon").Sprite = icon;
        // A DisableButton from an earlier showing of this instance would otherwise still hold.
        MainButton.Interactable = true;
        SetActiveButtonClose();
        OpenPopup(onClose);
    }

    public void DisableButton() => MainButton.Interactable = false;

    protected override void OnClickButton() => HideWith(_onConfirm);
}
