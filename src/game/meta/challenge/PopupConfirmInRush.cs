/*
 * Asks once more before a rally level is given up, naming RushManager.StartLevel; its button hides
 * it with the accept callback, while the close callback goes to OpenPopup.
 */
namespace Tesmer;

/// <inheritdoc cref="IConfirmCloseRushAddMove"/>
public sealed class PopupConfirmInRush : BasePopupHasButton, IConfirmCloseRushAddMove
{
    private Callback? _onAccept;

    protected override string ButtonElement => "keep playing button";

    public void ShowConfirm(Callback? onAccept, Callback? onClose)
    {
        _onAccept = onAccept;
        View.SetText("message", TextID.Text_Content_Rush_No_More_Move, RushManager.StartLevel);
        OpenPopup(onClose);
    }

    protected override void OnClickButton() => HideWith(_onAccept);
}
