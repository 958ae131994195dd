namespace Tesmer;

/// <summary>What hit an element.</summary>
public enum DamageType
{
    None = -1,
    /// <summary>A car was matched on the cell itself.</summary>
    Matching = 0,
    /// <summary>A car was matched on a cell beside it.</summary>
    MatchingAdjacent = 1,
    TowTruck = 2,
    PoliceCar = 3,
    RoadRoller = 4,
    SnowCar = 5,
}
