namespace Tesmer;

/// <summary>The prizes of the star chests, of both lucky wheels and of the piggy bank, and the packs of the shop.</summary>
public static class ReferenceStorage
{
    // What a season adds to the packs of the shop, by their prices
    private const float _ratePerDollar = 0.05f;
    private const int _coinPerDollar = 7;
    private const int _minEventItem = 10;
    private const float DearestWithEventItem = 100;

    private static readonly ItemTable _starChests = new(Configs.RESOURCE_OPENCHEST_TABLEASSET);
    private static readonly ItemTable _freeWheel = new(Configs.RESOURCE_LUCKY_WHEEL_TABLEASSET);
    private static readonly ItemTable _paidWheel = new(Configs.RESOURCE_PAID_LUCKY_WHEEL_TABLEASSET);
    private static readonly ItemTable _piggyGifts = new(Configs.RESOURCE_PIGGY_REWARDS_TABLEASSET);
    private static ShopIAPData[]? _shop;

    static ReferenceStorage() => Stage.Closed += () => _shop = null;

    /// <summary>The packs of the shop. During a season most bring its currency too; what they bring at the first look stays.</summary>
    public static ShopIAPData[] ShopTableAsset => _shop ??= SpecialEventManager.EventEnded ? Configs.GetListIAP() : AddEventItem(Configs.GetListIAP());

    public static int StarChestCount => _starChests.Rows.Length;

    public static int FreeSpinCount => _freeWheel.Rows.Length;

    public static int PaidSpinCount => _paidWheel.Rows.Length;

    public static IReadOnlyList<ItemData> GetDataStarChest(int index) => _starChests[index];

    /// <summary>One item is an ordinary prize; several together are the jackpot.</summary>
    public static IReadOnlyList<ItemData> GetDataFreeSpin(int index) => _freeWheel[index];

    /// <inheritdoc cref="GetDataFreeSpin"/>
    public static IReadOnlyList<ItemData> GetDataPaidSpin(int index) => _paidWheel[index];

    /// <param name="index">0 for the half full bank, 1 for the full one.</param>
    public static IReadOnlyList<ItemData> GetPiggyRewardsData(int index) => _piggyGifts[index];

    public static IReadOnlyList<ItemData>[] GetWheelFreeSlots() => _freeWheel.Rows;

    public static IReadOnlyList<ItemData>[] GetWheelPaidSlots() => _paidWheel.Rows;

    /// <summary>The packs with a season's currency on top, in steps of five. Coins, free and very dear packs and the membership stay as they are.</summary>
    public static ShopIAPData[] AddEventItem(IEnumerable<ShopIAPData> packs) => [.. packs.Select(pack =>
    {
        if (pack.TypeBundle is BundlePack.Coin or BundlePack.CoinBundle || pack.Price is <= 0 or > DearestWithEventItem || pack.BundleID == Configs.typeMembershipPack)
            return pack;
        var worth = (int)MathF.Round(pack.Price * _ratePerDollar * _coinPerDollar * Configs.GetPumpkinPrice(ItemType.Coin, 1));
        int steps = (Math.Max(worth, _minEventItem) + 4) / 5;
        return pack with { ItemShopDatas = [.. pack.ItemShopDatas, new ItemData(ItemType.EventItem, steps * 5)] };
    })];
}
