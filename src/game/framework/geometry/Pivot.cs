namespace Tesmer;

/// <summary>The point by which a box is held.</summary>
public enum Pivot
{
    Center = 0,
    TopLeft = 1,
    Top = 2,
    TopRight = 3,
    Left = 4,
    Right = 5,
    BottomLeft = 6,
    Bottom = 7,
    BottomRight = 8,
}
