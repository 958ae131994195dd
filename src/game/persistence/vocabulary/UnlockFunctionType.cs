namespace Tesmer;

/// <summary>Features that open one after the other as the player gets on. The numbers are bits in the player's record.</summary>
public enum UnlockFunctionType
{
    Non = -1,
    LuckyWheel = 0,
    UITarget = 1,
    Offer = 2,
    Rush = 3,
    Rating = 4,
    Joker = 5,
    Clown = 6,
    PoliceCar = 7,
    StarChest = 8,
    ShowAdsWinGame = 9,
    Garage = 10,
    RetryAndHelp = 11,
    NoMoreMoveBuyCoin = 12,
    NoMoreMoveOffer = 13,
    Hint = 14,
    UnlockLive = 15,
    UnlockCoin = 16,
    EventOffer = 17,
    FreeVideoCoin = 18,
    TutorialStarChest = 19,
    SpecialOffer = 20,
    PiggyPack = 21,
    NextCar = 22,
    AddMoves = 23,
    DoubleMana = 24,
    ChangeCar = 25,
    StarterReward = 26,
    UnlockRanking = 27,
    DailyReward = 28,
    LuckyCards = 29,
    MiniGame = 30,
    Adventure = 31,
    PremiumReward = 32,
    BrainOut = 33,

    /// <summary>How many there are.</summary>
    Limit = 34,
}
