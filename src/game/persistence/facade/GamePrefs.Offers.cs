namespace Tesmer;

// What the player has bought, and what the shop offers next.
public static partial class GamePrefs
{
    private const string TotalMoneyKey = "TotalIAPMoney";
    private const char PurchaseSeparator = ';';
    private const char GoodsSeparator = ',';
    private const int KnownPurchases = 20;
    private const int KnownReceipts = 100;

    /// <summary>All that was spent, in whole units of the price.</summary>
    public static int SumUserBuy { get => Get(Data.MaxUserBuy); set => Set(Data.MaxUserBuy, value); }

    public static int BoughtIAPCount { get => Get(Data.BoughtIAPCount); set => Set(Data.BoughtIAPCount, value); }

    /// <summary>What was spent on this machine, to the cent.</summary>
    public static float TotalIAPMoney => LocalPrefs.GetFloat(TotalMoneyKey);

    public static bool AdsRemoved { get => Get(GameFlags.AdsRemoved); set => Set(GameFlags.AdsRemoved, value); }

    /// <summary>Wins since the last advertisement.</summary>
    public static int InterstitialWinCount { get => Get(Data.InterstitialWinCount); set => Set(Data.InterstitialWinCount, value); }

    public static void AddIAPMoney(float money) => LocalPrefs.SetFloat(TotalMoneyKey, TotalIAPMoney + money);

    public static void ResetIAPMoney() => LocalPrefs.SetFloat(TotalMoneyKey, 0);

    /// <summary>Adds a price to what was spent, rounded to whole units.</summary>
    public static void SetSumUserBuy(float newPrice)
    {
        var price = (int)MathF.Round(newPrice);
        SumUserBuy += price;
        SumUserBuyToShowWeekend += price;
    }

    /// <summary>Notes a purchase in the account's data. The record doesn't keep them.</summary>
    public static void AddBuyPackage(TypeIAP type)
    {
        const string Key = "l5";
        if (WrittenUserData is { } userData)
            userData.Set(Key, userData.Get<string>(Key) is { Length: > 0 } packages ? $"{packages}{JsonHelper.ItemSeparator}{type}" : $"{type}");
    }

    /// <summary>Whether the player has the goods of a purchase, on whichever machine. The record knows the last ones, beside the goods themselves.</summary>
    public static bool IsDelivered(string purchase) => DeliveredPurchases.Contains(purchase);

    public static void SetDelivered(string purchase) =>
        Set(Data.DeliveredPurchases, JsonHelper.JoinItems(DeliveredPurchases.Append(purchase).TakeLast(KnownReceipts), JsonHelper.ItemSeparator));

    /// <summary>Notes what is in a product before the player pays for it: they get what they were shown, whoever gives it, and when.</summary>
    public static void NoteGoods(TypeIAP product, IReadOnlyList<ItemData> goods) => BoughtGoods = [.. BoughtGoods.TakeLast(KnownPurchases - 1), ToNote(product, goods)];

    /// <summary>Takes a note back: the goods are given, or nobody bought them.</summary>
    public static void ForgetGoods(TypeIAP product, IReadOnlyList<ItemData> goods) => TakeNote(ToNote(product, goods).Equals);

    /// <summary>The goods that were last noted for a product, which nobody gives again; none when there is no note.</summary>
    public static List<ItemData>? TakeNotedGoods(TypeIAP product) => TakeNote(note => note.StartsWith($"{product}{GoodsSeparator}")) is { } note
        ? [.. note.Split(GoodsSeparator, StringSplitOptions.RemoveEmptyEntries).Skip(1).Select(static item => new ItemData(item))]
        : null;

    // Offers that are made once, one after the other

    /// <summary>The offer of the day. A double pack only shows as such while the shop has it.</summary>
    public static TypeIAP TypeIAP
    {
        get => (TypeIAP)Get(Data.TypeIAP) is var type && type == Configs.twoPackTypeIAPs[1] && !RemoteConfig.ShowBundle19InShop
            ? Configs.twoPackTypeIAPs[0]
            : type;
        set => Set(Data.TypeIAP, (int)value);
    }

    public static TypeIAP SuperOffer { get => (TypeIAP)Get(Data.SuperOffer); set => Set(Data.SuperOffer, (int)value); }

    public static TypeIAP CoinBundleIAP { get => (TypeIAP)Get(Data.CoinBundleIAP); set => Set(Data.CoinBundleIAP, (int)value); }

    public static int NewSuperBundlePack { get => Get(Data.NewSuperBundlePack); set => Set(Data.NewSuperBundlePack, value); }

    public static string ExtraBundle { get => Get(Data.ExtraBundle); set => Set(Data.ExtraBundle, value); }

    public static int Count999ToShow1999 { get => Get(Data.Count999ToShow1999); set => Set(Data.Count999ToShow1999, value); }

    public static int SessionBought2999 { get => Get(Data.SessionBought2999); set => Set(Data.SessionBought2999, value); }

    public static bool IsBuyBundle299 { get => Get(GameFlags.BoughtBundle299); set => Set(GameFlags.BoughtBundle299, value); }

    public static bool IsBuyCoinLimitedTime { get => Get(GameFlags.BuyCoinLimitedTime); set => Set(GameFlags.BuyCoinLimitedTime, value); }

    public static bool IsBuySuperOffer { get => Get(GameFlags.BuySuperOffer); set => Set(GameFlags.BuySuperOffer, value); }

    public static bool BoughtSuperOfferUnder60
    {
        get => Get(GameFlags.BoughtSuperOfferUnderLevel60);
        set => Set(GameFlags.BoughtSuperOfferUnderLevel60, value);
    }

    /// <summary>Makes the next offer after a purchase. The last one-time pack also begins the times of two other offers.</summary>
    public static void SetNextOffer(TypeIAP boughtIAP)
    {
        if (boughtIAP == Configs.typeIAPCoinBundleOneTimePurchase)
        {
            IsBuyCoinLimitedTime = true;
            return;
        }
        if (boughtIAP == SuperOffer)
        {
            IsBuySuperOffer = true;
            SuperOffer = Configs.GetSpecialBunde(SuperOffer);
        }
        TypeIAP next = Configs.GetNextOnetimeOffers(boughtIAP);
        if (next == TypeIAP.NonOffer)
            return;
        if (TypeIAP == Configs.typeIAPLastOneTimeOffer)
        {
            Show2PacksTime ??= TimeHelper.GetNextDateTime(Configs.TimeReset2Pack);
            StartTimeShowLastOneTimeOfferInshop ??= TimeHelper.GetNextDateTime(Configs.TimeNextOneTimeOffer);
            if (!RemoteConfig.ShowBundle19InShop)
                return;
            next = Configs.twoPackTypeIAPs[1];
        }
        TypeIAP = next;
    }

    // Offers that come and go

    public static DateTime? SpecialBundleStartTime { get => Get(Data.SpecialBundleStartTime); set => Set(Data.SpecialBundleStartTime, value); }

    public static DateTime? SpecialBundleEndTime => SpecialBundleStartTime?.AddSeconds(Configs.SpecialBundleSeconds);

    public static DateTime? LimitedPackStartTime { get => Get(Data.LimitedPackStartTime); set => Set(Data.LimitedPackStartTime, value); }

    public static DateTime? Show2PacksTime { get => Get(Data.Show2PacksTime); set => Set(Data.Show2PacksTime, value); }

    public static DateTime? StartTimeShowLastOneTimeOfferInshop
    {
        get => Get(Data.StartTimeShowLastOneTimeOfferInshop);
        set => Set(Data.StartTimeShowLastOneTimeOfferInshop, value);
    }

    public static DateTime? NextTimeShowWeekendOffer { get => Get(Data.NextWeekend); set => Set(Data.NextWeekend, value); }

    /// <summary>What was spent, as the weekend's offers count it. Another group of offers is news to be reported.</summary>
    public static int SumUserBuyToShowWeekend
    {
        get => Get(Data.SumUserBuyToShowWeekend);
        set
        {
            int group = Configs.GetIndexWeekendGroup(SumUserBuyToShowWeekend);
            Set(Data.SumUserBuyToShowWeekend, value);
            if (Configs.GetIndexWeekendGroup(value) != group)
                LogShowWeekendOffer = true;
        }
    }

    /// <summary>The weekend's offers have changed, and nobody was told.</summary>
    public static bool LogShowWeekendOffer { get => Get(Data.LogShowWeekendOffer); set => Set(Data.LogShowWeekendOffer, value); }

    // The membership: a gift every day

    /// <summary>Gifts taken since it began; -1 without a membership.</summary>
    public static int DayReceivedMembershipRewards { get => Get(Data.DayReceivedMembershipRewards); set => Set(Data.DayReceivedMembershipRewards, value); }

    public static bool HasMembershipReward => DayReceivedMembershipRewards is >= 0 and < Configs.AmountDayReceiveMonthly;

    public static string MembershipRewardsReceiveDaily
    {
        get => Get(Data.MembershipRewardsReceiveDaily);
        set => Set(Data.MembershipRewardsReceiveDaily, value);
    }

    public static DateTime? LastDayReceiveMembershipRewards
    {
        get => Get(Data.LastDayReceiveMembershipRewards);
        set => Set(Data.LastDayReceiveMembershipRewards, value);
    }

    /// <summary>Notes of a product and its goods each, the last one at the end.</summary>
    private static List<string> BoughtGoods
    {
        get => JsonHelper.SplitItems(Get(Data.BoughtGoods), PurchaseSeparator);
        set => Set(Data.BoughtGoods, string.Join(PurchaseSeparator, value));
    }

    /// <summary>Older versions had another separator.</summary>
    private static string[] DeliveredPurchases =>
        Get(Data.DeliveredPurchases).Split([JsonHelper.ItemSeparator, PurchaseSeparator], StringSplitOptions.RemoveEmptyEntries);

    private static string ToNote(TypeIAP product, IReadOnlyList<ItemData> goods) =>
        $"{product}{GoodsSeparator}{string.Join(GoodsSeparator, goods.Select(static item => item.ToCSV()))}";

    /// <summary>Takes out the last such note.</summary>
    private static string? TakeNote(Predicate<string> isWanted)
    {
        List<string> notes = BoughtGoods;
        int place = notes.FindLastIndex(isWanted);
        if (place < 0)
            return null;
        string note = notes[place];
        notes.RemoveAt(place);
        BoughtGoods = notes;
        return note;
    }
}
