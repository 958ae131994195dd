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

    /// <summary>For logs and debuggers.</summary>
    public override string ToString()
    {
        StringHelper.BeginAdd();
        StringHelper.CheckAdd("points", Points.Value);
        StringHelper.CheckAdd("currentMilestone", CurrentMilestone.Value);
        StringHelper.CheckAdd("claimedFreeRewards", FlagHelper.GetOnBits(ClaimedFreeRewards.Value));
        StringHelper.CheckAdd("claimedSilverRewards", FlagHelper.GetOnBits(ClaimedSilverRewards.Value));
        StringHelper.CheckAdd("claimedGoldRewards", FlagHelper.GetOnBits(ClaimedGoldRewards.Value));
        StringHelper.CheckAdd("flags", FlagHelper.GetFlagsString<SeasonFlags>(Flags.Value));
        StringHelper.CheckAdd("endTime", EndTime.Value);
        return StringHelper.EndAdd(isLog: false);
    }

    protected override bool Omits(PropertyController item) => item.IsDefault;
}
