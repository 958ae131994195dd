namespace TootleTown.Engine;

/// <summary>The services that others run for the game.</summary>
public enum OutsideService
{
    /// <summary>Sells for real money.</summary>
    Store,

    Ads,

    /// <summary>Signs players in and keeps their saved games.</summary>
    Games,

    Social,

    /// <summary>Knows the gift codes.</summary>
    Backend,

    /// <summary>Keeps the players' data and the rankings.</summary>
    Server,

    /// <summary>Changes the live settings.</summary>
    Settings,
}
