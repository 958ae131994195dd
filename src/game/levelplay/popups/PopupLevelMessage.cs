namespace Tesmer;

/// <inheritdoc cref="ILevelMessage"/>
public sealed class PopupLevelMessage : BasePopup, ILevelMessage
{
    protected override string OpenPopupSound => "panelRetry";

    public void OnShow(string message, Callback? onClose)
    {
        View.SetText("message", message);
        OpenPopup(onClose);
    }
}
