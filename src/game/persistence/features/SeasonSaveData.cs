using static Tesmer.SavedGame.SyncFuncs;

namespace Tesmer.SavedGame;

/// <summary>How far the player is in the season. The rewards are bits, one for each milestone.</summary>
public sealed class SeasonSaveData : SaveData
{
    public readonly IntController Points, CurrentMilestone, ClaimedFreeRewards, ClaimedSilverRewards, ClaimedGoldRewards;

    /// <summary>Bits of <see cref="SeasonFlags"/>.</summary>
    public readonly IntController Flags;

    public readonly DateTimeController EndTime;

    public SeasonSaveData()
    {
        Points = Number("a", Larger);
        CurrentMilestone = Number("b", Larger);
        ClaimedFreeRewards = Number("c", Union);
        ClaimedSilverRewards = Number("d", Union);
        ClaimedGoldRewards = Number("e", Union);
        Flags = Number("f", Union);
        EndTime = Date("g", Latest);
    }

    protected override bool Omits(PropertyController item) => item.IsDefault;
}
