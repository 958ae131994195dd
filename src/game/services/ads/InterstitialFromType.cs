namespace Tesmer;

/// <summary>What an advertisement between two screens came after.</summary>
public enum InterstitialFromType
{
    WinLevel = 0,
    ClaimChallengeRewards = 1,
}
