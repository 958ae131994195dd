using Brenvik;

namespace Tesmer;

/// <summary>What stands on the pages of the main menu. A page that isn't there yet says so.</summary>
internal static class MenuPages
{
    public static MainMenuPageHandler Fill(StageObject pages)
    {
        // Catches the fingers that turn pages, and leaves the map to all others.
        pages.Add<Image>(ground => (ground.Color, ground.SharesPointer) = (Color.Clear, true));
        return pages.Add<MainMenuPageHandler>(handler =>
        {
            handler.Add(BuildPage<ISetting>);
            handler.Add(BuildPage<IShopMainMenu>);
            handler.Add(SagaIcons.Build);
            handler.Add(BuildPage<IRush>);
            handler.Add(BuildPage<IRanking>);
        });
    }

    private static StageObject BuildPage<T>(Transform slot) where T : class, IPopup =>
        PanelHelper.GetInstance<T>(slot)?.Object ?? PoolFactory.Create(typeof(IPopupNull), slot)!.Object;
}
