namespace Tesmer;

/// <summary>A piece of a sprite that is cut into nine. The one in the middle has no name.</summary>
public enum QuadType
{
    None = -1,
    TopLeft = 0,
    Top = 1,
    TopRight = 2,
    Left = 3,
    Right = 4,
    BottomLeft = 5,
    Bottom = 6,
    BottomRight = 7,
    HMiddle = Top,
    VMiddle = Left,
}
