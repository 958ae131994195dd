namespace Tesmer;

public static partial class ExtensionMethods
{
    /// <summary>By the number of their colour, which their names tell.</summary>
    private static readonly CarType[] _colorCars = [.. Enums.EntityColors.Select(static color => Enum.Parse<CarType>($"{color}Car"))];

    /// <summary>By the number of the special car, whose name they have.</summary>
    private static readonly CarType[] _specialCars = [.. Enums.SpecialCarTypes.Select(static car => Enum.Parse<CarType>(car.ToString()))];

    public static bool IsNone(this EntityColor color) => color == EntityColor.None;

    /// <summary>Whether a thing of this colour reacts to the other: one without a colour reacts to all.</summary>
    public static bool IsNoneOrEquals(this EntityColor color, EntityColor other) => color == EntityColor.None || color == other;

    /// <summary>The number in level files.</summary>
    public static int ToId(this EntityColor color) => (int)color + 1;

    public static EntityColor IdToEntityColor(this int id) => (EntityColor)(id - 1);

    /// <summary>Its name in those of pictures, and in tables.</summary>
    public static string ToPicture(this EntityColor color) => color.ToString().ToLowerInvariant();

    public static CarType ToCarType(this EntityColor color) => color == EntityColor.None ? CarType.None : _colorCars[(int)color];

    public static bool IsColorCar(this CarType car) => car.GetEntityColor() != EntityColor.None;

    public static bool IsSpecialCar(this CarType car) => car.ToSpecialCarType() != SpecialCarType.None;

    public static EntityColor GetEntityColor(this CarType car) => (EntityColor)Array.IndexOf(_colorCars, car);

    public static SpecialCarType ToSpecialCarType(this CarType car) => (SpecialCarType)Array.IndexOf(_specialCars, car);

    public static CarType ToCarType(this SpecialCarType car) => car == SpecialCarType.None ? CarType.None : _specialCars[(int)car];

    /// <summary>Its name in those of pictures and demonstrations.</summary>
    public static string? ToPicture(this SpecialCarType car) => car switch
    {
        SpecialCarType.Joker => "rainbow-bus",
        SpecialCarType.Clown => "tow-truck",
        SpecialCarType.PoliceCar => "police-car",
        _ => null,
    };

    public static EntityType ToEntityType(this SpecialCarType car) => car switch
    {
        SpecialCarType.Joker => EntityType.Joker,
        SpecialCarType.Clown => EntityType.Clown,
        SpecialCarType.PoliceCar => EntityType.PoliceCar,
        _ => EntityType.None,
    };

    public static CarType ToCarType(this BoosterType booster) => BoosterKind.Find(booster)?.Car ?? CarType.None;
}
