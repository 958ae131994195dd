namespace Tesmer;

/// <summary>What can be deployed: a car of each <see cref="EntityColor"/> and <see cref="SpecialCarType"/>, with its name.</summary>
/// <remarks>Lessons in level files say these numbers: whatever comes new stands last.</remarks>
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
