namespace Tesmer;

/// <summary>The frame around the player's picture. The numbers are bits in the player's record.</summary>
public enum UserAvatarBorderType
{
    White = 0,
    Purple = 1,
    Green = 2,
    Blue = 3,
    RedStars = 4,
    PurpleStars = 5,

    /// <summary>Comes with the silver season pass, and goes with the season.</summary>
    Silver = 6,

    /// <summary>Comes with the golden season pass, and goes with the season.</summary>
    Golden = 7,

    /// <summary>How many there are.</summary>
    Limit = 8,
}
