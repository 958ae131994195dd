using Tesmer;

namespace TootleTown.Workshop.Tables;

/// <summary>What gifts are worth in coins: what they cost when they are bought with coins.</summary>
internal static class Worth
{
    private const float LiveRefill = Configs.PRICE_REFILL_LIVES;

    private static readonly Dictionary<ItemType, float> _prices = new()
    {
        [ItemType.Coin] = 1,
        [ItemType.Live] = LiveRefill / Configs.MaxLives,
        [ItemType.Joker] = PriceOf(Configs.JokerBuyCoins, Configs.JokerBuyAmount),
        [ItemType.Clown] = PriceOf(Configs.ClownBuyCoins, Configs.ClownBuyAmount),
        [ItemType.PoliceCar] = PriceOf(Configs.PoliceCarBuyCoins, Configs.PoliceCarBuyAmount),
        [ItemType.Jackpot] = 20,
        [ItemType.Ticket] = PriceOf(Configs.PRICE_REFILL_TICKETS, Configs.MaxTickets),
        [ItemType.BrainOutTicket] = 1,
        [ItemType.MaxLive] = 10,
        [ItemType.Avatar] = 0,
        [ItemType.AvatarBorder] = 0,
    };

    /// <summary>Whether players can use such a thing at all.</summary>
    public static bool Knows(ItemType type) => type == ItemType.UnlimitedLive || _prices.ContainsKey(type);

    public static float Of(ItemData gift) => gift.ItemType == ItemType.UnlimitedLive || gift.Number < 0
        // An hour without losing lives is worth a refill; the longer it is, the less of it is used.
        ? LiveRefill * MathF.Pow(MathF.Abs(gift.Number) / 60f, 0.75f)
        : _prices.GetValueOrDefault(gift.ItemType) * gift.Number;

    public static float Of(IEnumerable<ItemData> gifts) => gifts.Sum(Of);

    private static float PriceOf(float coins, int amount) => coins / amount;
}
