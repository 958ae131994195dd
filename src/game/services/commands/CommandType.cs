namespace Tesmer;

/// <summary>What a command of our server does.</summary>
public enum CommandType
{
    None = -1,
    AddCoin = 0,
    AddLife = 1,

    /// <summary>In minutes.</summary>
    AddUnlimitedLives = 2,
    RefillLives = 3,
    SetMaxLives = 4,
    AddAdventureTicket = 5,
    AddBrainOutTicket = 6,
    AddRainbowBus = 7,
    AddTowTruck = 8,
    AddPoliceCar = 9,
    AddChangeCar = 10,

    /// <summary>One of each special car.</summary>
    AddJackpot = 11,
    AddNextCar = 12,
    AddAddMoves = 13,
    AddDoubleMana = 14,
    AddEventItem = 15,
    SetBoughtAvatar = 16,
    SetBoughtAvatarBorder = 17,
    RemoveAds = 18,
    SetMaxLevel = 19,
    SetDaysReceivedMembership = 20,

    /// <summary>Nothing: nobody has ever said what it would set.</summary>
    SetUserData = 21,

    /// <summary>The player's records are sent to us.</summary>
    SendUserData = 22,
    SetSkipVideo = 23,

    // The player is asked first

    /// <summary>Always fails: there is no other player whose record could be taken.</summary>
    OverrideUserData = 100,

    /// <summary>Begins the game anew, and takes nothing away.</summary>
    ClearUserData = 101,
}
