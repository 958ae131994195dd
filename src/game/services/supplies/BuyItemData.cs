/*
 * Holds the coin offers as ready-made values: each pairs a price with the item and amount it buys,
 * and the texts that present it. PopupBuyItemByCoin.OnShow takes one, charges its Price once for
 * the whole amount and hands its ItemData to the success callback. Of leads from a booster to its
 * offer and throws for a type without one; the other offers are reached through their own
 * properties.
 */
namespace Tesmer;

/// <summary>An item that can be had for coins.</summary>
/// <param name="Price">In coins, for the whole number of them.</param>
public readonly record struct BuyItemData(int Price, ItemData ItemData, TextID ItemName, TextID Description)
{
    /// <summary>
    /// The static offers are built once, when the type is initialised, so a later change of
    /// TicketPrice or TicketPerBuy doesn't reach this one. That initialisation reads
    /// BrainOutConfig.Instance even if only another offer, such as Joker, is wanted.
    /// </summary>
    public static BuyItemData BrainOutTicket { get; } = new(
        BrainOutConfig.Instance.TicketPrice, new ItemData(ItemType.BrainOutTicket, BrainOutConfig.Instance.TicketPerBuy),
        TextID.BrainOut_Ticket, TextID.BrainOut_Ticket_Description);

    public static BuyItemData NextCar { get; } = new(
        Configs.NextCarBuyCoins, new ItemData(ItemType.NextCar, Configs.NextCarBuyAmount), TextID.NextCarName, TextID.NextCarDescription);

    public static BuyItemData AddMove { get; } = new(
        Configs.AddMovesBuyCoins, new ItemData(ItemType.AddMoves, Configs.AddMovesBuyAmount), TextID.Title_AddMoves, TextID.AddMovesDescription);

    public static BuyItemData DoubleMana { get; } = new(
        Configs.DoubleManaBuyCoins, new ItemData(ItemType.DoubleMana, Configs.DoubleManaBuyAmount), TextID.DoubleManaName, TextID.DoubleManaDescription);

    public static BuyItemData ChangeCar { get; } = new(
        Configs.ChangeCarBuyCoins, new ItemData(ItemType.ChangeCar, Configs.ChangeCarBuyAmount), TextID.ChangeCarName, TextID.ChangeCarDescription);

    public static BuyItemData Joker { get; } = new(
        Configs.JokerBuyCoins, new ItemData(ItemType.Joker, Configs.JokerBuyAmount), TextID.Joker_Name, TextID.Joker_Desc);

    public static BuyItemData Clown { get; } = new(
        Configs.ClownBuyCoins, new ItemData(ItemType.Clown, Configs.ClownBuyAmount), TextID.Clown_Name, TextID.Clown_Desc);

    public static BuyItemData PoliceCar { get; } = new(
        Configs.PoliceCarBuyCoins, new ItemData(ItemType.PoliceCar, Configs.PoliceCarBuyAmount), TextID.Policecar_Name, TextID.Policecar_Desc);

    /// <summary>What a player who has none of a booster can buy.</summary>
    public static BuyItemData Of(BoosterType type) => type switch
    {
        BoosterType.Joker => Joker,
        BoosterType.Clown => Clown,
        BoosterType.PoliceCar => PoliceCar,
        BoosterType.ChangeCar => ChangeCar,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "Nobody sells it"),
    };
}
