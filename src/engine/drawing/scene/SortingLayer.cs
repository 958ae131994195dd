namespace TootleTown.Engine;

/// <summary>The great layers of a picture, the lowest first. Inside one the orders decide.</summary>
public enum SortingLayer
{
    Default,
    Effect,
    UI,
}
