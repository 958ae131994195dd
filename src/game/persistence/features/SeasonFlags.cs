namespace Tesmer.SavedGame;

/// <summary>What has happened in a season, as bits in its record.</summary>
public enum SeasonFlags
{
    Started = 0,
    BoughtSilver = 1,
    BoughtGold = 2,
    Ended = 3,

    /// <summary>The gifts with which the season's shop greets everybody were taken.</summary>
    ShopOpened = 4,

    /// <summary>What was left to spend there has become gifts.</summary>
    ShopClosed = 5,

    /// <summary>The player has gone to buy a silver pass of this season, whenever the store answers.</summary>
    WantedSilver = 6,

    /// <inheritdoc cref="WantedSilver"/>
    WantedGold = 7,
}
