using Brenvik;

namespace Tesmer;

/// <summary>What stands on the pages of the main menu. A page that isn't there yet says so.</summary>
internal static class MenuPages
{
    public static MainMenuPageHandler Fill(StageObject pages)
    {
        // Catches the fingers that turn pages. All others reach the map, unless another page lies over it.
        var ground = pages.Add<Image>();
        (ground.Color, ground.SharesPointer) = (Color.Clear, true);
        Messenger.AddListener<MainPanelID>(EventID.OpenMainPanel, page => ground.SharesPointer = page == MainPanelID.SelectLevel);
        return pages.Add<MainMenuPageHandler>(handler =>
        {
            handler.Add(BuildPage<ISetting>);
            handler.Add(BuildPage<IShopMainMenu>);
            handler.Add(SagaIcons.Build);
            handler.Add(static slot => BuildPage<IRush>(slot, LevelUnlockFunctionTableAsset.Instance.UnlockRush));
            handler.Add(static slot => RemoteConfig.ActiveRanking > 0
                ? BuildPage<IRanking>(slot, RemoteConfig.LevelUnlockRanking)
                : BuildMessage(slot, null));
        });
    }

    private static StageObject BuildPage<T>(Transform slot) where T : class, IPopup => BuildPage<T>(slot, 0);

    /// <param name="level">Before it the page only says when it opens.</param>
    private static StageObject BuildPage<T>(Transform slot, int level) where T : class, IPopup
    {
        bool isOpen = GamePrefs.MaxLevel >= level;
        if (isOpen && PanelHelper.GetInstance<T>(slot) is { } page)
            return page.Object;
        return BuildMessage(slot, isOpen ? null : level);
    }

    /// <summary>Says that there is nothing here yet. Each page has one of its own: the pool would hand out the same again.</summary>
    /// <param name="level">The level at which the page opens, if it does.</param>
    private static StageObject BuildMessage(Transform slot, int? level)
    {
        if (PoolFactory.Create(typeof(IPopupNull), slot) is not PopupNull message)
            return new StageObject("empty page", slot);
        if (level != null)
            message.SetMessage(TextID.Unlock_At_Level_Format, level);
        return message.Object;
    }
}
