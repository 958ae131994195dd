namespace Tesmer;

// What a purchase brings, and what it changes.
public static partial class ProcessIAPSystem
{
    /// <summary>With the retry pack comes so much of what a level costs.</summary>
    private const int EntryItems = 5;

    /// <summary>What is in a product now, as its seller shows it.</summary>
    public static List<ItemData> GetGoods(TypeIAP product)
    {
        List<ItemData> goods = [.. Configs.GetIAPDataByType(product)?.ItemShopDatas ?? []];
        if (product == Configs.typeIAPPiggyPack)
            goods.Add(new ItemData(ItemType.Coin, GamePrefs.PiggyCoins));
        if (product == Configs.typeIAPBundleRetry)
            goods.Insert(0, new ItemData(GetEntryItem(MainGame.LevelType), EntryItems));
        return goods;
    }

    /// <param name="purchases">Each with the goods that were in it when the player bought it.</param>
    private static void GiveGoods(List<(TypeIAP Product, List<ItemData> Goods)> purchases, Callback onClose)
    {
        List<ItemData> all = [.. purchases.SelectMany(static purchase => TakeGoods(purchase.Product, purchase.Goods))];
        if (purchases.TrueForAll(static purchase => SeasonTrack.Find(purchase.Product) != null))
            PanelHelper.OpenChest(all, SeasonPass.Chest, onClose);
        else
            PanelHelper.ShowReward(all, onClose);
        foreach ((TypeIAP product, _) in purchases)
            if (!HasOwnSeller(product))
                ReportGoods(product);
    }

    /// <summary>Whether it is sold in a popup of its own. Such products move none of the shop's offers.</summary>
    private static bool HasOwnSeller(TypeIAP product) =>
        product is Configs.typeIAPPiggyPack or Configs.typeIAPBundleRetry || SeasonTrack.Find(product) != null;

    /// <summary>Notes a purchase, with all that it changes, and answers what is to be given for it.</summary>
    private static List<ItemData> TakeGoods(TypeIAP product, List<ItemData> goods)
    {
        if (HasOwnSeller(product))
        {
            NotePurchase(product);
            if (product == Configs.typeIAPPiggyPack)
                EmptyPiggyBank(goods);
            else if (SeasonTrack.Find(product) is { } track)
                return SeasonPass.Open(track);
            return goods;
        }
        IAPExtraHelper.AddExtra(product);
        GamePrefs.SetNextOffer(product);
        if (Configs.IsCoinPack(product))
            EventAnalyticConfigs.LogEventBougthCoin(product);
        NotePurchase(product);
        if (TakeExtra(product))
            goods = [.. goods, Configs.GetExtraData(product)];
        if (product == Configs.typeMembershipPack)
            goods = [.. goods, BeginMembership()];
        // The next one comes weeks later.
        if (product == Configs.typeIAPLimitedBooster)
            GamePrefs.LimitedPackStartTime = GamePrefs.LimitedPackStartTime?.AddDays(Configs.LimitedDayOffer);
        if (product == TypeIAP.bundle_299)
            GamePrefs.IsBuyBundle299 = true;
        GamePrefs.AddIAPMoney(Configs.GetPriceIAP(product));
        return goods;
    }

    /// <summary>Reports tell what the player has with the goods.</summary>
    private static void ReportGoods(TypeIAP product)
    {
        EventAnalyticConfigs.LogEventPurchased(product);
        if (product != TypeIAP.bundle_2999 || !Configs.SuperOfferInSession)
            return;
        EventAnalyticConfigs.LogEventBuyOffer2999();
        GamePrefs.BoughtSuperOfferUnder60 = true;
    }

    /// <summary>What every purchase changes: who has bought something sees no advertisements any more.</summary>
    private static void NotePurchase(TypeIAP product)
    {
        GamePrefs.SetSumUserBuy(Configs.GetPriceIAP(product));
        GamePrefs.AddBuyPackage(product);
        GamePrefs.BoughtIAPCount++;
        if (GamePrefs.AdsRemoved)
            return;
        GamePrefs.AdsRemoved = true;
        Messenger.Broadcast(EventID.IAPRemoveAds, true);
    }

    /// <summary>It fills anew, with both of its gifts, and stays closed for some days. What has come into it since the player paid stays there.</summary>
    private static void EmptyPiggyBank(List<ItemData> goods)
    {
        GamePrefs.ResetClaimRewardsPiggy();
        Messenger.Broadcast(EventID.ClaimedPiggyRewards, 0, false);
        Messenger.Broadcast(EventID.ClaimedPiggyRewards, 1, false);
        GamePrefs.PiggyCoins -= goods.Sum(static item => item.Number);
        GamePrefs.NextOpenPiggyTime = TimeHelper.GetNextDateTime(RemoteConfig.NextSafeWaitTime);
        Messenger.Broadcast(EventID.BuyPiggyPack);
    }

    /// <returns>Its first day, whose gift comes with the purchase.</returns>
    private static ItemData BeginMembership()
    {
        GamePrefs.DayReceivedMembershipRewards = 0;
        GamePrefs.LastDayReceiveMembershipRewards = TimeHelper.Now;
        if (Configs.GetIAPDataByType(Configs.typeDailyMembershipPack) is { } daily)
            GamePrefs.MembershipRewardsReceiveDaily = JsonHelper.Serialize(daily.ItemShopDatas, static item => item.Serialize());
        return new ItemData(ItemType.DayReceivedMembership, GamePrefs.DayReceivedMembershipRewards);
    }

    /// <summary>Takes the extra that faithful buyers of the next smaller coin pack have earned.</summary>
    private static bool TakeExtra(TypeIAP product)
    {
        TypeIAP smaller = product - 1;
        if (Configs.GetExtraBundle(smaller) != product || !IAPExtraHelper.CheckExtra(smaller))
            return false;
        EventAnalyticConfigs.LogEventBoughtExtraCoin(product, Configs.GetExtraData(product).Number);
        Configs.CoinPackHasExtras[product - TypeIAP.coin_799] = TypeIAP.NonOffer;
        return true;
    }

    /// <summary>What it costs to begin a level.</summary>
    private static ItemType GetEntryItem(LevelType levelType) => levelType.GetEntryType() switch
    {
        EntryType.Ticket => ItemType.Ticket,
        EntryType.BrainOutTicket => ItemType.BrainOutTicket,
        _ => ItemType.Live,
    };
}
