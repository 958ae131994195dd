namespace Tesmer;

/// <inheritdoc cref="ILevelMessage"/>
public sealed class PopupLevelMessage : BasePopup, ILevelMessage
{
    protected override string OpenPopupSound => "panelRetry";

    /// <summary>It is heard at the end of a level, and not the last word.</summary>
    protected override void OnCreate()
    {
        EnterButton = View.Button("close button");
        LeavesShade = true;
    }

    public void OnShow(string message, Callback? onClose)
    {
        View.SetText("message", message);
        OpenPopup(onClose);
    }
}
