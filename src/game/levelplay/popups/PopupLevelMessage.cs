/*
 * Shows a message that the close button or Enter dismisses; the text is set before the popup
 * opens.
 */
namespace Tesmer;

/// <inheritdoc cref="ILevelMessage"/>
public sealed class PopupLevelMessage : BasePopup, ILevelMessage
{
    protected override string OpenPopupSound => "panelRetry";

    protected override void OnCreate() => EnterButton = View.Button("close button");

    public void OnShow(string message, Callback? onClose)
    {
        View.SetText("message", message);
        OpenPopup(onClose);
    }
}
