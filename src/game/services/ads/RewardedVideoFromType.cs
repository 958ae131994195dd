namespace Tesmer;

/// <summary>What a film for a reward was watched for.</summary>
public enum RewardedVideoFromType
{
    DailyRewards = 0,
    BuyMoreLive = 1,
    BuyMoreTickets = 2,
    BuyMoreMoves = 3,
    LuckyCards = 4,
}
