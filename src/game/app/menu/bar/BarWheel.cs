namespace Tesmer;

/// <summary>Lets the wheel and the arrow keys do over the bars what they do over the page between them.</summary>
internal sealed class BarWheel : Component, IScrollable
{
    public MainMenuPageHandler Pages { get; set; } = null!;

    public bool OnScroll(Vector2 notches) =>
        Pages.CurrentPage == MainPanelID.SelectLevel && PanelHelper.MainSaga?.OnScroll(notches) == true || Pages.OnScroll(notches);
}
