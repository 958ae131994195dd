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
        Points = Number("a", merge: Larger);
        CurrentMilestone = Number("b", merge: Larger);
        ClaimedFreeRewards = Number("c", merge: Union);
        ClaimedSilverRewards = Number("d", merge: Union);
        ClaimedGoldRewards = Number("e", merge: Union);
        Flags = Number("f", merge: Union);
        EndTime = Date("g", merge: Latest);
    }

    protected override bool Omits(PropertyController item) => item.IsDefault;
}
