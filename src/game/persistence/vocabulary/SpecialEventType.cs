namespace Tesmer;

/// <summary>The seasons that the game celebrates.</summary>
/// <remarks>Another one has a place wherever "Xmas" has one: its name and its end in the settings, its end in the player's record, its pictures.</remarks>
public enum SpecialEventType
{
    None = 0,
    Halloween = 1,
    Thanksgiving = 2,
    Xmas = 3,
}
