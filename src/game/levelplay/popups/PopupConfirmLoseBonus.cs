/*
 * Asks before a level is left whose extra bonus would be lost. OnShow keeps onConfirm for the main
 * button, which hides the popup with it, and hands onClose to OpenPopup.
 */
using Brenvik;

namespace Tesmer;

/// <inheritdoc cref="IPopupConfirmLoseBonus"/>
public sealed class PopupConfirmLoseBonus : BasePopupHasButton, IPopupConfirmLoseBonus
{
    private Callback? _onConfirm;

    public void OnShow(Callback? onConfirm, Callback? onClose)
    {
        _onConfirm = onConfirm;
        OpenPopup(onClose);
    }

    protected override void OnClickButton() => HideWith(_onConfirm);

    protected override void OnCreate()
    {
        base.OnCreate();
        SetTitle(TextID.Title_Quit_Level);
        View.SetText("message", TextID.Text_message_has_extra_bonus);
        MainButton.Object.Add<ButtonIconText>().SetIconButton(null);
    }
}
