namespace Brenvik.Server;

/// <summary>Whom a ranking compares.</summary>
public enum RankZone
{
    /// <summary>All players.</summary>
    Global = 0,

    /// <summary>Those of the player's country.</summary>
    Local = 1,
}
