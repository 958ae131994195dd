namespace Tesmer;

/// <summary>Turns the pages of the main menu.</summary>
public interface IOpenMainPanel
{
    void OnOpenMainPanel(MainPanelID mainPanelID);
}
