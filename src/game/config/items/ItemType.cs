namespace Tesmer;

/// <summary>What the player can own, win and buy. Records keep the numbers, tables the names.</summary>
public enum ItemType
{
    Non = -1,
    Coin = 0,
    Live = 1,

    /// <summary>The rainbow bus.</summary>
    Joker = 2,

    /// <summary>The tow truck.</summary>
    Clown = 3,

    PoliceCar = 4,

    /// <summary>One of each special car.</summary>
    Jackpot = 5,

    /// <summary>Minutes in which no life is lost.</summary>
    UnlimitedLive = 6,

    Star = 7,
    Level = 8,
    RefillLive = 9,
    NextCar = 10,
    AddMoves = 11,
    DoubleMana = 12,
    ChangeCar = 13,
    Ticket = 14,
    EventItem = 15,
    Avatar = 16,
    AvatarBorder = 17,
    MaxLive = 18,
    RemoveAds = 19,
    BrainOutTicket = 20,
    DayReceivedMembership = 21,

    /// <summary>How many there are.</summary>
    Limit = 22,
}
