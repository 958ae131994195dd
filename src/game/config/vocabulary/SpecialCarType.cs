namespace Tesmer;

/// <summary>The cars that only the queue and the boosters bring.</summary>
public enum SpecialCarType
{
    None = -1,
    /// <summary>The rainbow bus.</summary>
    Joker = 0,
    /// <summary>The tow truck.</summary>
    Clown = 1,
    PoliceCar = 2,
}
