namespace Tesmer;

// The popups of rewards and gifts.
public static partial class PanelHelper
{
    public static IReward? ShowReward(ItemType itemType, int value, Callback? onClose = null) => ShowReward(new ItemData(itemType, value), onClose);

    public static IReward? ShowReward(ItemData data, Callback? onClose = null) => Give([data], popup => popup.OnShowReward(data, onClose), onClose);

    /// <summary>Shows several rewards. Items of a season that isn't on are taken out of the list.</summary>
    public static void ShowReward(List<ItemData> itemDatas, Callback? onClose = null)
    {
        CheckSeason(itemDatas);
        Give(itemDatas, popup => popup.OnShowReward(itemDatas, onClose), onClose);
    }

    /// <summary>Gives what the player sees already: a single thing comes forward from there, several come out of a present.</summary>
    /// <param name="place">In the world.</param>
    /// <param name="chest">The name of the picture of a present of their own.</param>
    public static void ShowReward(List<ItemData> itemDatas, Vector3 place, Callback? onClose, string? chest = null)
    {
        CheckSeason(itemDatas);
        if (itemDatas.Count == 1)
            ShowBought(itemDatas, place, onClose);
        else if (chest != null)
            OpenChest(itemDatas, chest, onClose);
        else
            ShowReward(itemDatas, onClose);
    }

    /// <summary>Gives what the player has just seen and paid for: however many things it are, they come forward from there and go by themselves.</summary>
    /// <param name="place">In the world.</param>
    public static void ShowBought(List<ItemData> itemDatas, Vector3 place, Callback? onClose)
    {
        BaseGiftBox.Take(itemDatas);
        ShowGiven(itemDatas, onClose, place);
    }

    /// <summary>The same, out of a chest or box of their own.</summary>
    /// <param name="chest">The name of its picture.</param>
    public static void OpenChest(List<ItemData> itemDatas, string chest, Callback? onClose)
    {
        CheckSeason(itemDatas);
        Give(itemDatas, popup => popup.OnOpenChest(itemDatas, chest, onClose), onClose);
    }

    public static void ShowReward(List<ItemData> itemDatas, TextID textID, Callback? onClose = null) =>
        Give(itemDatas, popup => popup.OnShowReward(itemDatas, TextManager.GetText(textID), onClose), onClose);

    /// <summary>Shows what the player was given by <see cref="BaseGiftBox.Take"/>: for prizes whose own celebration comes first.</summary>
    /// <param name="seen">Where the player has just seen it, in the world; none for what comes out of a present.</param>
    public static void ShowGiven(List<ItemData> itemDatas, Callback? onClose = null, Vector3? seen = null) =>
        Show<IReward>(popup => popup.OnShowGiven(itemDatas, onClose, seen), () => RewardFlights.Send(itemDatas.Select(item => (item, seen ?? default)), onClose));

    public static void ShowUnlock(UnlockFunctionData unlockData) => Show<IPopupUnlock>(popup => popup.OnShowUnlock(unlockData, null), null);

    public static void OpenChest(int index, Callback? onClose) => Show<IOpenChest>(popup => popup.OnOpenChest(index, onClose), onClose);

    public static void ShowCollectPiggyCoin(int currentPiggyCoin, int addPiggyCoin, Callback? onCollectPiggyCoinComplete) =>
        Show<ICollectSafeCoin>(
            popup =>
            {
                popup.OpenPopup();
                popup.OnShow(currentPiggyCoin, addPiggyCoin, onCollectPiggyCoinComplete);
            },
            onCollectPiggyCoinComplete);

    public static void ShowLoseReward(Callback? callback) => Show<ILoseReward>(popup => popup.OnShow(callback), callback);

    public static void ShowWelcomeLevelReward(Callback? onClose) => Show<IWelcomeLevelReward>(popup => popup.OnShow(onClose), onClose);

    public static void ShowPremiumReward(Callback? onClose) => Show<IPremiumReward>(popup => popup.OnShow(onClose), onClose);

    public static void ShowBuyTicketSeason(List<ItemData> rewards, TypeIAP typeIAP, Callback? onBought, Callback? onClose) =>
        Show<IBuyTicketSeason>(popup => popup.OnShow(rewards, typeIAP, onBought, onClose), onClose);

    public static void ShowFreeGiftCode(bool hasGiftCode, Callback? onAccept, Callback? onClose) =>
        Show<IFreeGiftCode>(popup => popup.OnShow(hasGiftCode, onAccept, onClose), onClose);

    /// <summary>
    /// Gives the player something out of a present. It is theirs also when nobody sees the present: when that is damaged, the things fly to
    /// their counters without it.
    /// </summary>
    /// <param name="give">Gives and shows it.</param>
    private static IReward? Give(List<ItemData> items, Action<IReward> give, Callback? onClose)
    {
        if (GetInstance<IReward>() != null)
            return Show(give, onClose);
        BaseGiftBox.Take(items);
        ShowGiven(items, onClose);
        return null;
    }

    private static void CheckSeason(List<ItemData> items)
    {
        if (!SpecialEventManager.DuringSeasonPass)
            items.RemoveAll(static item => item.ItemType == ItemType.EventItem);
    }
}
