namespace Tesmer;

/// <summary>What happened in a level, for who counts such things.</summary>
public sealed class EndLevelData
{
    public LevelType LeveType { get; set; }
    public int Level { get; set; }
    public int Sublevel { get; set; }

    /// <summary>How far the player was when they played it.</summary>
    public int MaxLevel { get; set; }

    /// <summary>Which of the level's kinder boards was played.</summary>
    public int Variant { get; set; }

    /// <summary>The version of the level's text.</summary>
    public int Version { get; set; }

    /// <summary>What the player took along.</summary>
    public bool HasNextCar { get; set; }
    public bool HasAddMoves { get; set; }
    public bool HasDoubleMana { get; set; }

    public int StartMoves { get; set; }

    /// <summary>Moves that were added during the level.</summary>
    public int ExtraMoves { get; set; }

    public int UsedMoves { get; set; }

    /// <summary>Special cars that groups left behind, or that came out of the garage, and were sent.</summary>
    public int MergedRainbowBuses { get; set; }
    public int GarageRainbowBuses { get; set; }
    public int GarageTowTrucks { get; set; }
    public int GaragePoliceCars { get; set; }

    /// <summary>Special cars that the player owned.</summary>
    public int UsedRainbowBuses { get; set; }
    public int UsedTowTrucks { get; set; }
    public int UsedPoliceCars { get; set; }

    /// <summary>How often the car in hand was exchanged.</summary>
    public int UsedChangeCars { get; set; }

    /// <summary>A video was watched for more moves.</summary>
    public bool WatchedVideo { get; set; }

    /// <summary>How often moves were bought.</summary>
    public int BuyMoreMoves { get; set; }

    /// <summary>In whole seconds, without pauses.</summary>
    public int PlayTime { get; set; }

    public int Scores { get; set; }

    /// <summary>What was used up is worth so many coins.</summary>
    public int UsedCoins { get; set; }

    public EndType EndType { get; set; }
}
