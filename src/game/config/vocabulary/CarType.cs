namespace Tesmer;

/// <summary>What can be deployed: the five colour cars, numbered like their colours, then the special cars.</summary>
public enum CarType
{
    None = -1,
    RedCar = 0,
    GreenCar = 1,
    BlueCar = 2,
    YellowCar = 3,
    PurpleCar = 4,
    /// <summary>The rainbow bus.</summary>
    Joker = 5,
    /// <summary>The tow truck.</summary>
    Clown = 6,
    PoliceCar = 7,
}
