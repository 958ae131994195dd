/*
 * Ties a price to an item, its amount and the texts that describe it, and holds ready offers that
 * are built once, when the type is initialised, so configuration that changes later doesn't reach
 * them.
 */
namespace Tesmer;

/// <summary>An item that can be had for coins.</summary>
/// <param name="Price">In coins, for the whole number of them.</param>
public readonly record struct BuyItemData(int Price, ItemData ItemData, TextID ItemName, TextID Description)
{
    /// <summary>
    /// Price and amount come from the BrainOutConfig instance, which must therefore be available
    /// when the type is initialised: an exception here would make the other offers unusable too.
    /// </summary>
    public static BuyItemData BrainOutTicket { get; } = new(
        BrainOutConfig.Instance.TicketPrice, new ItemData(ItemType.BrainOutTicket, BrainOutConfig.Instance.TicketPerBuy),
        TextID.BrainOut_Ticket, TextID.BrainOut_Ticket_Description);

    public static BuyItemData ChangeCar { get; } = new(
        Configs.ChangeCarBuyCoins, new ItemData(ItemType.ChangeCar, Configs.ChangeCarBuyAmount), TextID.ChangeCarName, TextID.ChangeCarDescription);

    public static BuyItemData Joker { get; } = new(
        Configs.JokerBuyCoins, new ItemData(ItemType.Joker, Configs.JokerBuyAmount), TextID.Joker_Name, TextID.Joker_Desc);

    public static BuyItemData Clown { get; } = new(
        Configs.ClownBuyCoins, new ItemData(ItemType.Clown, Configs.ClownBuyAmount), TextID.Clown_Name, TextID.Clown_Desc);

    public static BuyItemData PoliceCar { get; } = new(
        Configs.PoliceCarBuyCoins, new ItemData(ItemType.PoliceCar, Configs.PoliceCarBuyAmount), TextID.Policecar_Name, TextID.Policecar_Desc);
}
