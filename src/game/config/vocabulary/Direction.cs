namespace Tesmer;

/// <summary>The four ways, clockwise on the screen. Rows grow downwards, columns to the right.</summary>
public enum Direction
{
    None = -1,
    Left = 0,
    Up = 1,
    Right = 2,
    Down = 3,
}
