namespace Tesmer;

/// <summary>Where a car for the player comes from.</summary>
public enum MoveCarSourceType
{
    /// <summary>The usual queue.</summary>
    None = 0,

    /// <summary>The demonstration of an element.</summary>
    Info = 1,

    Tutorial = 2,

    /// <summary>A group of four and more left it behind.</summary>
    Merged = 3,

    Garage = 4,
    Booster = 5,
}
