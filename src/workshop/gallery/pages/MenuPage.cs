using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>The pages of the main menu, as far as they exist. Swipe, or choose one below.</summary>
internal static class MenuPage
{
    /// <summary>What stands on each page, in the order of <see cref="MainPanelID"/>; none for those that have to wait.</summary>
    private static readonly (string Name, string? Layout)[] _pages =
        [("set", "page-settings"), ("shop", "shop"), ("map", "saga-map-screen"), ("rush", null), ("ranking", "ranking-page")];

    public static void Build()
    {
        GameStart.Load();
        Transform canvas = Easel.Canvas("#a2e06e");
        var pages = new StageObject("pages", canvas);
        pages.Rect.Stretch();
        var handler = pages.Add<MainMenuPageHandler>();
        foreach ((_, string? layout) in _pages)
            handler.Add(parent => layout == null ? BuildMessage(parent) : Layout.Get(layout).Build(parent).Root);
        for (int i = 0; i < _pages.Length; i++)
        {
            var page = (MainPanelID)i;
            Easel.Button(canvas, _pages[i].Name, (i - 2) * 210, -880, () => PanelHelper.OpenMainPanel(page), "blue", "#1b2f86", width: 205);
        }
    }

    private static StageObject BuildMessage(Transform parent)
    {
        IPopupNull message = PanelHelper.GetInstance<IPopupNull>(parent)!;
        message.SetMessage(TextID.Unlock_At_Level_Format, 15);
        return message.Object;
    }
}
