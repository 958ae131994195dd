namespace Tesmer;

// What a purchase brings, and what it changes.
public static partial class ProcessIAPSystem
{
    /// <summary>What is not in the shop's table, for buyers whose screen has gone: it gives these things itself otherwise.</summary>
    private static readonly Dictionary<TypeIAP, Func<List<ItemData>>> _specialGoods = new()
    {
        [Configs.typeIAPPiggyPack] = static () => [PopupPiggyPack.TakeCoins()],
        [Configs.typeIAPBundleRetry] = static () => PopupRetryAndHelp.GetGoods(LevelType.Saga),
        [Configs.typeSilverPass] = static () =>
        {
            GamePrefs.BoughtSeasonSilver = true;
            return [];
        },
        [Configs.typeGoldenPass] = static () =>
        {
            GamePrefs.BoughtSeasonGold = true;
            return [];
        },
    };

    private static void GiveGoods(List<TypeIAP> products, Callback onClose)
    {
        PanelHelper.ShowReward([.. products.SelectMany(TakeGoods)], onClose);
        products.FindAll(static product => !_specialGoods.ContainsKey(product)).ForEach(ReportGoods);
    }

    /// <summary>Notes a purchase, moves the offers on, and answers what is to be given for it.</summary>
    private static List<ItemData> TakeGoods(TypeIAP product)
    {
        if (_specialGoods.TryGetValue(product, out Func<List<ItemData>>? take))
        {
            NotePurchase(product);
            return take();
        }
        IAPExtraHelper.AddExtra(product);
        GamePrefs.SetNextOffer(product);
        if (Configs.IsCoinPack(product))
            EventAnalyticConfigs.LogEventBougthCoin(product);
        List<ItemData> items = [.. Configs.GetIAPDataByType(product)?.ItemShopDatas ?? []];
        if (TakeExtra(product))
            items.Add(Configs.GetExtraData(product));
        if (product == Configs.typeMembershipPack)
            items.Add(BeginMembership());
        NotePurchase(product);
        if (product == TypeIAP.bundle_299)
            GamePrefs.IsBuyBundle299 = true;
        GamePrefs.AddIAPMoney(Configs.GetPriceIAP(product));
        return items;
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
        if (product == Configs.typeIAPPiggyPack)
        {
            GamePrefs.ResetClaimRewardsPiggy();
            Messenger.Broadcast(EventID.ClaimedPiggyRewards, 0, false);
            Messenger.Broadcast(EventID.ClaimedPiggyRewards, 1, false);
        }
        GamePrefs.SetSumUserBuy(Configs.GetPriceIAP(product));
        GamePrefs.AddBuyPackage(product);
        GamePrefs.BoughtIAPCount++;
        if (GamePrefs.AdsRemoved)
            return;
        GamePrefs.AdsRemoved = true;
        Messenger.Broadcast(EventID.IAPRemoveAds, true);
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
}
