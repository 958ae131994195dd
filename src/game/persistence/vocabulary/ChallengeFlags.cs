namespace Tesmer;

/// <summary>What has happened on a challenge ladder, as bits in its record. Each ladder level has one too, counted on from <see cref="WinLevel1"/>.</summary>
public enum ChallengeFlags
{
    Started = 0,
    ClaimedStage1Rewards = 1,
    ClaimedStage2Rewards = 2,
    ClaimedStage3Rewards = 3,
    HasRewardLevel = 4,
    WinLevel1 = 5,
    WinLevel15 = 19,
}
