/*
 * Translates items to boosters and begin items and back, and unlocked features to items. Boosters
 * are looked up in the rows of BoosterKind, so a new row there serves both directions, while the
 * other pairs are written out in switches. What has no counterpart becomes None or Non instead of
 * throwing, so callers have to test for that.
 */
namespace Tesmer;

// The same thing has a name as an item, as a booster and as a feature that is unlocked.
public static partial class Utilities
{
    public static BoosterType ToBoosterType(this ItemType type) => BoosterKind.Find(type)?.Type ?? BoosterType.None;

    public static BeginItemType ToBeginBoosterType(this ItemType type) => type switch
    {
        ItemType.NextCar => BeginItemType.NextCar,
        ItemType.AddMoves => BeginItemType.AddMove,
        ItemType.DoubleMana => BeginItemType.DoubleMana,
        _ => BeginItemType.Non,
    };

    public static ItemType ToItemType(this BoosterType type) => BoosterKind.Find(type)?.Item ?? ItemType.Non;

    /// <summary>
    /// Mirrors ToBeginBoosterType: a pair added to just one of them is lost on the way back.
    /// </summary>
    public static ItemType ToItemType(this BeginItemType type) => type switch
    {
        BeginItemType.NextCar => ItemType.NextCar,
        BeginItemType.AddMove => ItemType.AddMoves,
        BeginItemType.DoubleMana => ItemType.DoubleMana,
        _ => ItemType.Non,
    };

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
}
