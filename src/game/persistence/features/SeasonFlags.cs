namespace Tesmer.SavedGame;

/// <summary>What has happened in a season, as bits in its record.</summary>
public enum SeasonFlags
{
    Started = 0,
    BoughtSilver = 1,
    BoughtGold = 2,
    Ended = 3,
}
