namespace Tesmer;

/// <summary>The cars that only the queue and the boosters bring.</summary>
/// <remarks>
/// Another one takes a number here and in <see cref="CarType"/>, <see cref="EntityType"/>, <see cref="BoosterType"/> and <see cref="ItemType"/>; a row
/// in <see cref="BoosterKind"/>; its price and words in <see cref="BuyItemData"/>; a class in "entities/special/" that
/// <see cref="Board.CreateCar(int, int, CarType, Direction)"/> builds; its stock, in "GameData.cs" and "GamePrefs.Items.cs"; its entrance and effects in
/// <see cref="EffectFactory"/>; and a card in "level-screen.tsv". Whoever looks for "PoliceCar" finds all the places. It comes out of garages of levels
/// whose letter f has a fourth number.
/// </remarks>
public enum SpecialCarType
{
    None = -1,
    /// <summary>The rainbow bus.</summary>
    Joker = 0,
    /// <summary>The tow truck.</summary>
    Clown = 1,
    PoliceCar = 2,
}
