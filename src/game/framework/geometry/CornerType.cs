namespace Tesmer;

/// <summary>Which way an outline turns at a corner.</summary>
public enum CornerType
{
    None = -1,
    TopLeft = 0,
    TopRight = 1,
    BottomLeft = 2,
    BottomRight = 3,
    Bottom = 4,
}
