/*
 * Opens the popups that sell to the player and hands them the caller's callbacks. Most methods
 * only choose an interface and leave the rest to Refill or Buy, which differ in whether a
 * BuyItemData goes along. The shop of a level may be either of two popups, so it has its own pair
 * of methods to open and close it.
 */
namespace Tesmer;

// The popups that take coins. Each tells what was bought.
public static partial class PanelHelper
{
    /// <summary>Whether a level has a shop to go to.</summary>
    public static bool HasShopIngame => GetInstance<IShopInGame>() != null && GetInstance<ICurrentCoin>() != null;

    /// <summary>The weekend's offer may take the place of the shop there. The player's coins hang above it, with the way back.</summary>
    public static void OpenShopIngame(Callback? onCloseShop = null)
    {
        // Show returns null when the offer couldn't open, and has called onCloseShop by then.
        if (Configs.WeekendInGame && Configs.HasWeekendOffer)
            Show<IWeekendOffer>(popup => popup.OnShow(onCloseShop), onCloseShop)?.DisableButtonClose();
        else
            OpenPopup<IShopInGame>(onCloseShop);
        // Gets null because the shop or the offer already holds onCloseShop, which would otherwise
        // be handed out twice.
        GetInstance<ICurrentCoin>()?.OnShow(null);
    }

    public static void CloseShopIngame()
    {
        // Either may be open. Closing the other does nothing, since ClosePopup doesn't build a
        // missing popup.
        ClosePopup<IShopInGame>();
        ClosePopup<IWeekendOffer>();
    }

    public static void ShowPopupBuyLiveIngame(Callback<ItemData>? onSuccess, Callback? onCancel) => Refill<IBuyLiveIngame>(onSuccess, onCancel);

    public static void ShowPopupBuyLiveMainMenu(Callback<ItemData>? onSuccess, Callback? onCancel) => Refill<IBuyLiveMainMenu>(onSuccess, onCancel);

    public static void ShowPopupBuyTicket(Callback<ItemData>? onSuccess, Callback? onClose) => Refill<IBuyTicketMainMenu>(onSuccess, onClose);

    public static void ShowPopupBuyItemByCoin(BuyItemData buyItemData, Callback<ItemData>? onSuccess, Callback? onClose) =>
        Buy<IBuyItemByCoin>(buyItemData, onSuccess, onClose);

    public static void ShowPopupBuyItemByCoinMenu(BuyItemData buyItemData, Callback<ItemData>? onSuccess, Callback? onClose) =>
        Buy<IBuyItemByCoinMainMenu>(buyItemData, onSuccess, onClose);

    public static void ShowPopupBuyBrainOutTicketMainMenu(BuyItemData buyItemData, Callback<ItemData>? onSuccess, Callback? onClose) =>
        Buy<IBuyBrainOutTicketMainMenu>(buyItemData, onSuccess, onClose);

    /// <summary>
    /// onCancel goes in twice: the popup gets it when it opens, and Show calls it when none could.
    /// </summary>
    private static void Refill<T>(Callback<ItemData>? onSuccess, Callback? onCancel) where T : class, IPopupRefill =>
        Show<T>(popup => popup.OnShow(onSuccess, onCancel), onCancel);

    private static void Buy<T>(BuyItemData buyItemData, Callback<ItemData>? onSuccess, Callback? onClose) where T : class, IBuyItemByCoin =>
        Show<T>(popup => popup.OnShow(buyItemData, onSuccess, onClose), onClose);
}
