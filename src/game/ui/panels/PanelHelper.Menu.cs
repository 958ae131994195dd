namespace Tesmer;

// The main menu.
public static partial class PanelHelper
{
    /// <summary>Goes to a page of the main menu; nothing happens elsewhere.</summary>
    public static void OpenMainPanel(MainPanelID mainPanelID) => GetInstanceInScene<IOpenMainPanel>()?.OnOpenMainPanel(mainPanelID);
}
