namespace Tesmer;

public static partial class ExtensionMethods
{
    private const int ColorCarCount = 5;

    public static bool IsNone(this EntityColor color) => color == EntityColor.None;

    /// <summary>Whether a thing of this colour reacts to the other: one without a colour reacts to all.</summary>
    public static bool IsNoneOrEquals(this EntityColor color, EntityColor other) => color == EntityColor.None || color == other;

    /// <summary>The number in level files.</summary>
    public static int ToId(this EntityColor color) => (int)color + 1;

    public static EntityColor IdToEntityColor(this int id) => (EntityColor)(id - 1);

    public static CarType ToCarType(this EntityColor color) => (CarType)color;

    public static bool IsColorCar(this CarType car) => car is >= CarType.RedCar and <= CarType.PurpleCar;

    public static bool IsSpecialCar(this CarType car) => car > CarType.PurpleCar;

    public static EntityColor GetEntityColor(this CarType car) => car.IsSpecialCar() ? EntityColor.None : (EntityColor)car;

    public static SpecialCarType ToSpecialCarType(this CarType car) =>
        car.IsSpecialCar() ? (SpecialCarType)(car - ColorCarCount) : SpecialCarType.None;

    public static CarType ToCarType(this SpecialCarType car) =>
        car == SpecialCarType.None ? CarType.None : (CarType)(car + ColorCarCount);

    public static EntityType ToEntityType(this SpecialCarType car) => car switch
    {
        SpecialCarType.Joker => EntityType.Joker,
        SpecialCarType.Clown => EntityType.Clown,
        SpecialCarType.PoliceCar => EntityType.PoliceCar,
        _ => EntityType.None,
    };

    public static CarType ToCarType(this BoosterType booster) => BoosterKind.Find(booster)?.Car ?? CarType.None;
}
