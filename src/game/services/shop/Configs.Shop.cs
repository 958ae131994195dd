namespace Tesmer;

// The packs of the shop, and which belong together.
public sealed partial class Configs
{
    // Products with a place of their own

    public const TypeIAP typeVideoCoin = TypeIAP.video_coin;
    public const TypeIAP typeIAPPiggyPack = TypeIAP.piggy_499;
    public const TypeIAP typeIAPBundleRetry = TypeIAP.retry_399;
    public const TypeIAP typeMembershipPack = TypeIAP.membership_1999;
    public const TypeIAP typeDailyMembershipPack = TypeIAP.membership_daily;
    public const TypeIAP typeSilverPass = TypeIAP.superpass_499;
    public const TypeIAP typeGoldenPass = TypeIAP.superpass_1999;
    public const TypeIAP typeIAPLimitedBooster = TypeIAP.limited_booster_1999;
    public const TypeIAP typeIAPLimitedCoins = TypeIAP.limited_coin_2999;
    public const TypeIAP typeIAPFirstOneTimeOffer = TypeIAP.bundle_299;
    public const TypeIAP typeIAPLastOneTimeOffer = TypeIAP.bundle_999;
    public const TypeIAP typeIAPBundleCompare = TypeIAP.bundle_coin_399;
    public const TypeIAP typeIAPCoinBundleFirstSale = TypeIAP.bundle_coin_399;
    public const TypeIAP typeIAPCoinBundleOneTimePurchase = TypeIAP.coin_299;
    public const TypeIAP typeIAPCoinBundleInsteadOneTimePurchase = TypeIAP.coin_399;
    public const TypeIAP typeIAPCoinBundleMostPopular = TypeIAP.coin_1499;
    public const TypeIAP typeIAPCoinBundleBestValue = TypeIAP.coin_9999;

    public static readonly TypeIAP[] twoPackTypeIAPs = [TypeIAP.bundle_999, TypeIAP.bundle_1999];

    // The weekend's four packs, for players who have spent more and more

    public static readonly TypeIAP[] multiPackTypeIAPsFree =
        [TypeIAP.weekend_499, TypeIAP.weekend_999, TypeIAP.weekend_1499, TypeIAP.weekend_1_2999];

    public static readonly TypeIAP[] multiPackTypeIAPsPremium1 =
        [TypeIAP.weekend_1_999, TypeIAP.weekend_1_1999, TypeIAP.weekend_1_2999, TypeIAP.weekend_1_3999];

    public static readonly TypeIAP[] multiPackTypeIAPsPremium2 =
        [TypeIAP.weekend_2_1499, TypeIAP.weekend_2_2999, TypeIAP.weekend_2_4999, TypeIAP.weekend_2_9999];

    private static readonly Lazy<ShopIAPData[]> _shopDatas = new(() =>
    {
        ShopIAPData[] packs = [.. CSVReader.Read(RESOURCE_SHOPIAP_TABLEASSET, static row => new ShopIAPData(row))];
        return SpecialEventManager.HasBonusInShop ? ReferenceStorage.AddEventItem(packs) : packs;
    });

    static Configs() => Stage.Closed += () => (CoinPackHasExtras, ExpandShop, EnableBeginBooster) = (NoExtras(), false, false);

    /// <summary>The three middle coin packs while they come with an extra; <see cref="TypeIAP.NonOffer"/> otherwise.</summary>
    public static TypeIAP[] CoinPackHasExtras { get; set; } = NoExtras();

    /// <summary>The player asked the shop for more offers.</summary>
    public static bool ExpandShop { get; set; }

    /// <summary>All packs, in the order of the shop.</summary>
    public static ShopIAPData[] GetListIAP() => _shopDatas.Value;

    /// <summary>The pack of a product; none when the shop doesn't have it.</summary>
    public static ShopIAPData? GetIAPDataByType(TypeIAP product) => Array.Find(GetListIAP(), pack => pack.BundleID == product);

    public static float GetPriceIAP(TypeIAP product) => GetIAPDataByType(product)?.Price ?? 0;

    /// <summary>The price to be struck out; 0 for none.</summary>
    public static float GetOldPriceIAP(TypeIAP product) => GetPriceIAP(GetTypeIAPOldPrice(product));

    public static TypeIAP GetTypeIAPOldPrice(TypeIAP product) => GetIAPDataByType(product)?.BundleIDOldPrice ?? TypeIAP.NonOffer;

    public static ItemData GetExtraData(TypeIAP product) => GetIAPDataByType(product)?.ExtraData ?? default;

    public static List<ShopIAPData> GetSpecialBundle(BundlePack kind) => [.. GetListIAP().Where(pack => pack.TypeBundle == kind)];

    public static TextID GetPackTitle(TypeIAP product) => product.ToString().ToEnum<TextID>();

    /// <summary>The id of a product at the store.</summary>
    public static string GetClassicTypeIAP(TypeIAP product) => product switch
    {
        TypeIAP.retry_399 => "ombrel_vintrel_bundle_",
        TypeIAP.bundle_coin_399 or TypeIAP.bundle_coin_699 or TypeIAP.bundle_coin_899 or TypeIAP.piggy_499 => "ombrel_",
        >= TypeIAP.booster_999 and <= TypeIAP.superpass_499 => "ombrel_",
        >= TypeIAP.weekend_499 and <= TypeIAP.weekend_3_19999 => "ombrel_bundle_",
        TypeIAP.bundle_14999 or TypeIAP.bundle_34999 or TypeIAP.bundle_39999 => "selvard_",
        <= TypeIAP.superpass_499 => "ombrel_vintrel_",
        _ => "",
    } + product;

    /// <summary>The name of a product that an id at the store stands for.</summary>
    public static string TrimTypeIAP(string productId) => productId
        .Replace("ombrel_vintrel_bundle_retry_399", "retry_399")
        .Replace("ombrel_vintrel_", "")
        .Replace("ombrel_", "")
        .Replace("selvard_", "")
        .Replace("bundle_weekend", "weekend")
        .Replace("blackfriday_299_1", "blackfriday_299")
        .Replace("NonOffer", "Non");

    public static bool IsCoinPack(TypeIAP product) => product == typeIAPLimitedCoins
        || product != typeVideoCoin && GetIAPDataByType(product)?.TypeBundle is BundlePack.Coin or BundlePack.CoinBundle;

    public static bool IsOnetimePack(TypeIAP product) => product is >= typeIAPFirstOneTimeOffer and <= typeIAPLastOneTimeOffer;

    /// <summary>Whether a pack is gone once it is bought, at least for a while. All others can be bought again at once.</summary>
    public static bool IsSoldOnce(TypeIAP product) => product == typeIAPCoinBundleOneTimePurchase
        || GetIAPDataByType(product)?.TypeBundle is not (null or BundlePack.Coin or BundlePack.CoinBundle or BundlePack.Weekend)
        && !twoPackTypeIAPs.Contains(product);

    /// <summary>What is offered after a one-time pack was bought.</summary>
    public static TypeIAP GetNextOnetimeOffers(TypeIAP product) => product switch
    {
        TypeIAP.bundle_299 or TypeIAP.bundle_399 => TypeIAP.bundle_499,
        TypeIAP.bundle_499 => TypeIAP.bundle_799,
        TypeIAP.bundle_799 or TypeIAP.bundle_999 => TypeIAP.bundle_999,
        _ => TypeIAP.NonOffer,
    };

    /// <summary>The coin pack that gets an extra once this one was bought often.</summary>
    public static TypeIAP GetExtraBundle(TypeIAP product) => product switch
    {
        TypeIAP.coin_399 => TypeIAP.coin_799,
        TypeIAP.coin_799 => TypeIAP.coin_1499,
        TypeIAP.coin_1499 => TypeIAP.coin_2999,
        _ => TypeIAP.NonOffer,
    };

    /// <summary>The coin pack beside which a super offer looks good.</summary>
    public static TypeIAP GetBundleCoinCompare(TypeIAP special) => special switch
    {
        TypeIAP.bundle_2999 => TypeIAP.coin_2999,
        TypeIAP.bundle_3999 => TypeIAP.coin_3999,
        TypeIAP.bundle_7999 => TypeIAP.coin_7999,
        TypeIAP.bundle_9999 => TypeIAP.coin_9999,
        _ => TypeIAP.coin_799,
    };

    /// <summary>What so many of something cost in the currency of a season.</summary>
    public static int GetPumpkinPrice(ItemType itemType, int number) => itemType == ItemType.UnlimitedLive ? 10 : (int)MathF.Round(number * itemType switch
    {
        ItemType.Coin => 5,
        ItemType.Live or ItemType.Ticket => 10 / 3f,
        ItemType.Joker => 20,
        ItemType.Clown => 30,
        ItemType.PoliceCar => 40,
        _ => 999,
    });

    private static TypeIAP[] NoExtras() => [TypeIAP.NonOffer, TypeIAP.NonOffer, TypeIAP.NonOffer];
}
