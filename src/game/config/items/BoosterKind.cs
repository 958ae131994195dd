namespace Tesmer;

/// <summary>What players can use during a level, a row for each: what it is as an item and on the board, and what announces its number.</summary>
internal sealed record BoosterKind(BoosterType Type, ItemType Item, CarType Car, EventID Changed)
{
    private static readonly BoosterKind[] _all =
    [
        new(BoosterType.Joker, ItemType.Joker, CarType.Joker, EventID.JokersChanged),
        new(BoosterType.Clown, ItemType.Clown, CarType.Clown, EventID.ClownsChanged),
        new(BoosterType.PoliceCar, ItemType.PoliceCar, CarType.PoliceCar, EventID.PoliceCarsChanged),
        new(BoosterType.ChangeCar, ItemType.ChangeCar, CarType.None, EventID.ChangeCarsChanged),
    ];

    public static BoosterKind? Find(BoosterType type) => Array.Find(_all, kind => kind.Type == type);

    public static BoosterKind? Find(CarType car) => Array.Find(_all, kind => kind.Car == car);

    public static BoosterKind? Find(ItemType item) => Array.Find(_all, kind => kind.Item == item);
}
