namespace Tesmer.MiniGames.UnblockCar;

/// <summary>The cars of a puzzle by their length and how they lie. Levels store the numbers.</summary>
public enum CarType
{
    /// <summary>Has to get out.</summary>
    Ambulance = 0,

    Car1x2 = 1,
    Car2x1 = 2,
    Car1x3 = 3,
    Car3x1 = 4,
}
