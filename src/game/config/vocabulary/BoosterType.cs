namespace Tesmer;

/// <summary>What a player can use during a level.</summary>
public enum BoosterType
{
    None = -1,
    /// <summary>The rainbow bus.</summary>
    Joker = 0,
    /// <summary>The tow truck.</summary>
    Clown = 1,
    PoliceCar = 2,
    ChangeCar = 3,
}
