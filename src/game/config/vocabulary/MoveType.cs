namespace Tesmer;

/// <summary>How a vehicle moves, seen from a cell.</summary>
public enum MoveType
{
    In = 0,
    InBack = 1,
    Out = 2,
}
