namespace Tesmer;

/// <summary>A pack in the shop.</summary>
/// <param name="BundleID">The product.</param>
/// <param name="BundleIDOldPrice">The product whose price is struck out beside it.</param>
/// <param name="Price">Shown until the store tells the player's own price.</param>
/// <param name="SaleOff">In percent; 0 shows none.</param>
/// <param name="ExtraData">What faithful buyers get on top.</param>
public sealed record ShopIAPData(
    TypeIAP BundleID,
    BundlePack TypeBundle,
    TypeIAP BundleIDOldPrice,
    float Price,
    int SaleOff,
    string BundleName,
    IReadOnlyList<ItemData> ItemShopDatas,
    ItemData ExtraData)
{
    /// <summary>Reads a row of the shop's table. Products stand there by their name or by their id at the store.</summary>
    public ShopIAPData(Dictionary<string, object> row) : this(
        row.GetEnum<TypeIAP>(Configs.CSV_IAP_PACK_ID, Configs.TrimTypeIAP),
        row.GetEnum<BundlePack>(Configs.CSV_IAP_IS_BUNDLE),
        row.ContainsKey(Configs.CSV_IAP_SALE_PRICE) ? row.GetEnum<TypeIAP>(Configs.CSV_IAP_SALE_PRICE, Configs.TrimTypeIAP) : TypeIAP.NonOffer,
        row.GetFloat(Configs.CSV_IAP_PRICE),
        row.GetInt(Configs.CSV_SALE_OFF),
        row.GetText(Configs.CSV_IAP_PACK_NAME),
        row.GetItems(),
        row.ContainsKey(Configs.CSV_IAP_EXTRA) ? row.GetItems(Configs.CSV_IAP_EXTRA).First() : new ItemData(ItemType.Non, 0))
    {
    }
}
