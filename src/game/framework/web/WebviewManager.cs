namespace Tesmer;

/// <summary>Leads players out of the game: to web pages, and to letters that they write to us.</summary>
public static class WebviewManager
{
    /// <param name="link">Without one the player hears that the page isn't there yet.</param>
    public static void OpenWebsite(string link)
    {
        if (link.Length == 0 || !Stage.Device.OpenAddress(link))
            PanelHelper.ShowNoticeMessage(TextID.Text_Coming_Soon);
    }
}
