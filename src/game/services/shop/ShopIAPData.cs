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
    IReadOnlyList<ItemData> ItemShopDatas,
    ItemData ExtraData)
{
    /// <summary>Reads a row of the shop's table. Products stand there by their name or by their id at the store.</summary>
    public ShopIAPData(Dictionary<string, object> row) : this(
        Configs.TrimTypeIAP(row.GetText("PackID")).ToEnum<TypeIAP>(),
        row.GetText("IsBundle").ToEnum<BundlePack>(),
        row.ContainsKey("SalePrice") ? Configs.TrimTypeIAP(row.GetText("SalePrice")).ToEnum<TypeIAP>() : TypeIAP.NonOffer,
        row.GetFloat("Price"),
        row.GetInt("SaleOff"),
        row.GetItems(),
        row.ContainsKey("Extra") ? new ItemData(row.GetText("Extra")) : new ItemData(ItemType.Non, 0))
    {
    }
}
