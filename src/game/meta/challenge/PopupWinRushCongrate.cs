namespace Tesmer;

/// <summary>
/// Tells that a stage is won as <see cref="PopupWinStageRush"/> does, but lets the player go without its gifts. In the list of popups it
/// can take the other's place.
/// </summary>
public sealed class PopupWinRushCongrate : PopupWinStageRush
{
    protected override bool CanLeave => true;

    protected override void OnCreate()
    {
        base.OnCreate();
        View.SetText("ok button text", TextID.Text_Button_Claim);
    }
}
