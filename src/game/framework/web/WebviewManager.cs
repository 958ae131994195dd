namespace Tesmer;

/// <summary>Leads players out of the game: to web pages, to letters that they write to us, and to files of this machine.</summary>
public static class WebviewManager
{
    /// <param name="name">What players are to see of the link when nothing on this machine can open it: then they may go there by themselves.</param>
    public static void OpenWebsite(string link, string? name = null)
    {
        if (!Stage.Device.OpenAddress(link))
            ShowWay(name ?? link);
    }

    /// <summary>Opens a file or a folder that belongs to the game.</summary>
    public static void OpenFile(string path)
    {
        if (!Stage.Device.OpenFile(path))
            ShowWay(path);
    }

    private static void ShowWay(string place) => PanelHelper.ShowPopupPath(TextID.Message_Cant_Open, place);
}
