/*
 * Holds masks, not places: FlagHelper.IsOn and SetOn use a value as it stands, so that many facts
 * share one int, each on its own bit.
 */
namespace Tesmer;

/// <summary>What the player has unlocked, bought and been given: facts that go with the player to other machines.</summary>
[Flags]
public enum GameFlags
{
    None = 0,
    JokerUnlocked = 1 << 0,
    ClownUnlocked = 1 << 1,
    PoliceCarUnlocked = 1 << 2,
    /// <summary>
    /// The mask is 8; CreateFlags would take that for a place and turn on 1 &lt;&lt; 8, NewZone.
    /// </summary>
    GarageUnlocked = 1 << 3,
    StarChestUnlocked = 1 << 4,
    RewardRushUnlocked = 1 << 5,
    RewardRushClaimed = 1 << 6,
    RewardRushStarted = 1 << 7,
    NewZone = 1 << 8,
    WelcomePackUnlocked = 1 << 9,
    UnlimitedLives = 1 << 10,
    LuckyWheel = 1 << 11,
    UseCoin = 1 << 12,
    AdsRemoved = 1 << 13,
    BoughtBundle299 = 1 << 14,
    LoginFB = 1 << 15,
    UnlockPiggyPack = 1 << 16,
    BuyCoinLimitedTime = 1 << 17,
    BuySuperOffer = 1 << 18,
    NoticeFullPiggy = 1 << 19,
    ShowPopupChangeUserName = 1 << 20,
    ChangeNameFirsTime = 1 << 21,
    IsClaimFreeHalloweenReward = 1 << 22,
    IsClaimFreeThanksgivingReward = 1 << 23,
    RatedUs = 1 << 24,
    LogShowWeekendOffer = 1 << 25,
    FirstDrawCard = 1 << 26,
    ClaimedULiveLuckyCard = 1 << 27,
    ClaimPremiumReward = 1 << 28,
    /// <summary>
    /// After this, 1 &lt;&lt; 30 is the last free bit below the sign.
    /// </summary>
    BoughtSuperOfferUnderLevel60 = 1 << 29,
}
