namespace Tesmer;

/// <summary>The shop as a page of the main menu.</summary>
public sealed class PopupShopMainMenu : BasePopup, IShopMainMenu, IShowPage
{
    private ShopIAP _shop = null!;

    protected override string OpenPopupSound => "ShowPopup";

    /// <summary>Lets its pictures be read before the player turns to it.</summary>
    public static void Preload() => Layout.Find("shop").Preload();

    /// <summary>Whoever comes from the map of a challenge is told before the menu is back, and the shop with it.</summary>
    public void OnShowPage()
    {
        Stage.Sound.Play(OpenPopupSound);
        if (!Running)
            return;
        _shop.SetCollapseItems();
        _shop.ScrollRect.VerticalPosition = 1;
    }

    protected override void OnCreate()
    {
        // The menu has its own roof, which lies above it, and its own shade, which comes and goes with the pages.
        View["roof"].SetActive(false);
        View["ground"].SetActive(false);
        _shop = Object.Add<ShopIAP>(shop => (shop.View, shop.Buy) = (View, Buy));
    }

    protected override void OnEnable() => _shop.SetCollapseItems();

    private static void Buy(TypeIAP product) => ProcessIAPSystem.BuyItem(product, static (_, _) => { });
}
