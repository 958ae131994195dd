namespace Tesmer;

/// <summary>Facts about the player in the account's data, by the places of their bits.</summary>
public enum UserDataFlags
{
    RainbowBusUnlocked = 0,
    TowTruckUnlocked = 1,
    PoliceCarUnlocked = 2,
    ChangeCarUnlocked = 3,
    NextCarUnlocked = 4,
    AddMoveUnlocked = 5,
    DoubleManaUnlocked = 6,
    LuckyCardFirstFreePick = 7,
    LuckyCardClaimedULive = 8,
    ChangedName = 9,
    LoggedInFacebook = 10,
    RatedUs = 11,
    AdsRemoved = 12,
    ClaimedLoseRewards = 13,
    ClaimedPremiumRewards = 14,
}
