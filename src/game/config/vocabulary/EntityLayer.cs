namespace Tesmer;

/// <summary>The places of a cell, from the ground up: one element each.</summary>
public enum EntityLayer
{
    Ground = 0,
    GroundAbove = 1,
    ObjectBelow = 2,
    Object = 3,
    ObjectAbove = 4,
    ObjectAbove2 = 5,
    ObjectAbove3 = 6,
}
