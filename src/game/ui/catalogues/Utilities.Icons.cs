/*
 * Picks the sprite that stands for an item or a feature. Both overloads are plain switches without
 * state, and the type of the argument decides which one runs. A value that has no arm gives
 * SpriteID.Non instead of throwing, so a new enum member stays without an icon until it gets one.
 */
namespace Tesmer;

// The icons of items and features.
public static partial class Utilities
{
    /// <summary>
    /// ItemType.Ticket, for example, falls through to Non.
    /// </summary>
    public static SpriteID ToSpriteID(this ItemType type) => type switch
    {
        ItemType.Coin => SpriteID.IconCoin,
        ItemType.Live => SpriteID.IconLive,
        ItemType.Joker => SpriteID.IconJoker,
        ItemType.Clown => SpriteID.IconClown,
        ItemType.PoliceCar => SpriteID.IconPoliceCar,
        ItemType.Jackpot => SpriteID.IconJackpot,
        ItemType.Star => SpriteID.IconStar,
        _ => SpriteID.Non,
    };

    /// <summary>
    /// Sprites are shared, as by EventOffer and SpecialOffer, so none leads back to one feature.
    /// </summary>
    public static SpriteID ToSpriteID(this UnlockFunctionType type) => type switch
    {
        UnlockFunctionType.LuckyWheel => SpriteID.IconJackpot,
        UnlockFunctionType.Offer => SpriteID.IconOffer,
        UnlockFunctionType.Rush => SpriteID.IconRush,
        UnlockFunctionType.Joker => SpriteID.IconJoker,
        UnlockFunctionType.Clown => SpriteID.IconClown,
        UnlockFunctionType.PoliceCar => SpriteID.IconPoliceCar,
        UnlockFunctionType.StarChest => SpriteID.IconStarChest,
        UnlockFunctionType.Garage => SpriteID.IconGarage,
        UnlockFunctionType.UnlockCoin => SpriteID.IconDailyChest,
        UnlockFunctionType.EventOffer or UnlockFunctionType.SpecialOffer => SpriteID.IconSpecialOffer,
        UnlockFunctionType.FreeVideoCoin => SpriteID.IconVideo,
        UnlockFunctionType.PiggyPack => SpriteID.IconPiggy,
        UnlockFunctionType.LuckyCards => SpriteID.IconLuckyCard,
        _ => SpriteID.Non,
    };
}
