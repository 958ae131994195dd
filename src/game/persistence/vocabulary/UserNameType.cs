namespace Tesmer;

/// <summary>How the player's name is written. Silver and golden come with the season pass.</summary>
public enum UserNameType
{
    None = -1,
    Default = 0,
    Silver = 1,
    Golden = 2,
}
