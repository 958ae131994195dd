namespace Tesmer;

/// <summary>How a car left the board.</summary>
public enum CarRemovedType
{
    Matched,
    Exited,
    DestroyedBySpecialCar,
    DestroyedByRoadRoller,
}
