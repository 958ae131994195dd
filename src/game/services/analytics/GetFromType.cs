/*
 * Names the sources of gifts for reports. ParseGetFromType casts all but the silver and golden
 * season rewards by number, so existing numbers must stay.
 */
namespace Tesmer;

/// <summary>Where something came from that the player was given.</summary>
public enum GetFromType
{
    Unlock = 0,
    ConnectFacebook = 1,
    LuckyCards = 2,
    LoseRewards = 3,
    DailyRewards = 4,
    ComebackRewards = 5,
    GiftCodeRewards = 6,
    WelcomeLevelRewards = 7,
    ZoneRewards = 8,
    RushStageRewards = 9,
    AdventureStageRewards = 10,
    UnblockCarRewards = 11,
    SeasonFreeRewards = 12,
    BrainOutRewards = 13,
    SeasonSilverRewards = 14,
    SeasonGoldenRewards = 15,
}
