namespace Tesmer;

/// <summary>The seasons that the game celebrates.</summary>
public enum SpecialEventType
{
    None = 0,
    Halloween = 1,
    Thanksgiving = 2,
    Xmas = 3,
}
