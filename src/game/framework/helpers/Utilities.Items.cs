/*
 * Translates between these enumerations by fixed switches that keep no state and never throw. A
 * value without a counterpart yields the target's own empty member, so callers must be ready for
 * None or Non. ItemType is the hub: boosters and begin items convert to it and back, while
 * unlocked features only convert towards it. A new kind of item needs an arm in each switch that
 * should know it, or it silently falls to the default.
 */
namespace Tesmer;

// The same thing has a name as an item, as a booster, as a feature that is unlocked, and as an icon.
public static partial class Utilities
{
    /// <summary>
    /// Takes only the four items that the overload for BoosterType turns back; NextCar, for one,
    /// gives None.
    /// </summary>
    public static BoosterType ToBoosterType(this ItemType type) => type switch
    {
        ItemType.Joker => BoosterType.Joker,
        ItemType.Clown => BoosterType.Clown,
        ItemType.PoliceCar => BoosterType.PoliceCar,
        ItemType.ChangeCar => BoosterType.ChangeCar,
        _ => BoosterType.None,
    };

    /// <summary>
    /// Shares no item with ToBoosterType, so at most one of the two answers with more than its
    /// empty member.
    /// </summary>
    public static BeginItemType ToBeginBoosterType(this ItemType type) => type switch
    {
        ItemType.NextCar => BeginItemType.NextCar,
        ItemType.AddMoves => BeginItemType.AddMove,
        ItemType.DoubleMana => BeginItemType.DoubleMana,
        _ => BeginItemType.Non,
    };

    /// <summary>
    /// Undoes ToBoosterType for its four pairs; a change to one switch needs the same in the other.
    /// </summary>
    public static ItemType ToItemType(this BoosterType type) => type switch
    {
        BoosterType.Joker => ItemType.Joker,
        BoosterType.Clown => ItemType.Clown,
        BoosterType.PoliceCar => ItemType.PoliceCar,
        BoosterType.ChangeCar => ItemType.ChangeCar,
        _ => ItemType.Non,
    };

    /// <summary>
    /// The names differ by a letter here: AddMove becomes AddMoves, and ToBeginBoosterType leads
    /// back.
    /// </summary>
    public static ItemType ToItemType(this BeginItemType type) => type switch
    {
        BeginItemType.NextCar => ItemType.NextCar,
        BeginItemType.AddMove => ItemType.AddMoves,
        BeginItemType.DoubleMana => ItemType.DoubleMana,
        _ => ItemType.Non,
    };

    /// <summary>
    /// Covers the four boosters and the three begin items together; features that are no item, such
    /// as Garage, give Non.
    /// </summary>
    public static ItemType ToItemType(this UnlockFunctionType type) => type switch
    {
        UnlockFunctionType.Joker => ItemType.Joker,
        UnlockFunctionType.Clown => ItemType.Clown,
        UnlockFunctionType.PoliceCar => ItemType.PoliceCar,
        UnlockFunctionType.NextCar => ItemType.NextCar,
        UnlockFunctionType.AddMoves => ItemType.AddMoves,
        UnlockFunctionType.DoubleMana => ItemType.DoubleMana,
        UnlockFunctionType.ChangeCar => ItemType.ChangeCar,
        _ => ItemType.Non,
    };

    /// <summary>
    /// ChangeCar and the three begin items have no arm and give Non.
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
    /// Icons can be shared: LuckyWheel gets the one that ItemType.Jackpot has.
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
