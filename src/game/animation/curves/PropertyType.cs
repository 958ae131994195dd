namespace Tesmer;

/// <summary>What a <see cref="PropertyCurve"/> changes.</summary>
public enum PropertyType
{
    None = -1,
    PositionX = 0,
    PositionY = 1,
    LocalPositionX = 2,
    LocalPositionY = 3,
    AnchoredPositionX = 4,
    AnchoredPositionY = 5,
    LocalScaleX = 6,
    LocalScaleY = 7,
    SizeDeltaX = 8,
    SizeDeltaY = 9,

    /// <summary>The opacity of everything on and below the object.</summary>
    Alpha = 10,

    /// <summary>On while the value is above 0.</summary>
    Active = 11,

    SortingOrder = 12,
    EulerAnglesRawX = 13,
    EulerAnglesRawY = 14,

    /// <summary>The turn, in degrees against the clock.</summary>
    EulerAnglesRawZ = 15,
}
