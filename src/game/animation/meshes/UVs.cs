namespace Tesmer;

/// <summary>The eight lines of a sprite in its texture: its edges, then those along its borders.</summary>
public enum UVs
{
    Left = 0,
    Top = 1,
    Right = 2,
    Bottom = 3,

    /// <summary>Along the left border.</summary>
    X = 4,

    /// <summary>Along the lower border.</summary>
    Y = 5,

    /// <summary>Along the right border.</summary>
    Z = 6,

    /// <summary>Along the upper border.</summary>
    W = 7,
}
