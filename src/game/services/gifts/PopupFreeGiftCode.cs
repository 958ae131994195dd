using Brenvik;

namespace Tesmer;

/// <summary>Shows the gift code that everybody may use now, or where the next one will be told.</summary>
public sealed class PopupFreeGiftCode : BasePopupHasButton, IFreeGiftCode
{
    private Callback? _onAccept;

    protected override string ButtonElement => "claim button";

    /// <param name="hasGiftCode">Then the player has to take it along.</param>
    /// <param name="onAccept">Uses the code, or leads to our page.</param>
    public void OnShow(bool hasGiftCode, Callback? onAccept, Callback? onClose)
    {
        _onAccept = onAccept;
        View["code board"].SetActive(hasGiftCode);
        View.SetText("code", LocalPrefs.FreeGiftCode);
        View["description"].SetActive(hasGiftCode);
        View["page description"].SetActive(!hasGiftCode);
        View.SetText("claim button text", hasGiftCode ? TextID.Text_Get_Now : TextID.Text_Follow);
        MainButton.Object.Get<ButtonSkin>()!.Color = hasGiftCode ? ColorType.Green : ColorType.Blue;
        OpenPopup(onClose);
        SetActiveButtonClose(!hasGiftCode, !hasGiftCode);
    }

    protected override void OnClickButton() => HideWith(_onAccept);
}
