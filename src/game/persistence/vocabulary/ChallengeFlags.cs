namespace Tesmer;

/// <summary>What has happened on a challenge ladder, as bits in its record.</summary>
public enum ChallengeFlags
{
    Started = 0,
    ClaimedStage1Rewards = 1,
    ClaimedStage2Rewards = 2,
    ClaimedStage3Rewards = 3,
    HasRewardLevel = 4,
    WinLevel1 = 5,
    WinLevel2 = 6,
    WinLevel3 = 7,
    WinLevel4 = 8,
    WinLevel5 = 9,
    WinLevel6 = 10,
    WinLevel7 = 11,
    WinLevel8 = 12,
    WinLevel9 = 13,
    WinLevel10 = 14,
    WinLevel11 = 15,
    WinLevel12 = 16,
    WinLevel13 = 17,
    WinLevel14 = 18,
    WinLevel15 = 19,
}
