using Brenvik;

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
        MainButton.Object.GetOrAdd<ButtonIconText>().SetIconAndTextButton(icon, buttonName);
        MainButton.Interactable = true;
        SetActiveButtonClose();
        OpenPopup(onClose);
    }

    public void DisableButton() => MainButton.Interactable = false;

    protected override void OnClickButton() => HideWith(_onConfirm);
}
