namespace Tesmer;

/// <summary>Facts about the player that stay on this machine.</summary>
[Flags]
public enum GameLocalFlags
{
    None = 0,
    SoundEnabled = 1 << 0,
    MusicEnabled = 1 << 1,
    RatedUs = 1 << 2,
    NewZone = 1 << 3,
    GetLoseReward = 1 << 4,
    FirstTimeShowFreeCoin = 1 << 5,
    FirstTimeGetAvatar = 1 << 6,
    ShowPopupEndRush = 1 << 7,
    NewFreeVideoCoin = 1 << 8,
    RewardRushClaimed = 1 << 9,
    RewardRushStarted = 1 << 10,
    MiniGameWon = 1 << 11,
    RewardEventRedeemed1 = 1 << 12,
    RewardEventRedeemed2 = 1 << 13,
    RewardEventRedeemed3 = 1 << 14,
    RefreshedRedeem = 1 << 15,
    ZoneReward = 1 << 16,

    /// <summary>A lucky card was paid for and hasn't been picked yet.</summary>
    PaidLuckyCard = 1 << 17,

    /// <summary>What a new player begins with.</summary>
    Default = SoundEnabled | MusicEnabled,
}
