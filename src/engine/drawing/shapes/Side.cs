namespace TootleTown.Engine;

/// <summary>A side of a rectangle.</summary>
public enum Side
{
    Left,
    Bottom,
    Right,
    Top,
}
