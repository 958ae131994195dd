using static Tesmer.SavedGame.SyncFuncs;

namespace Tesmer.SavedGame;

/// <summary>How far the player is in a season, and what they have had of it. The rewards are bits, one for each milestone.</summary>
public sealed class SeasonSaveData : SaveData
{
    /// <summary>By so many days the end of a season may be moved. Between two seasons lie more.</summary>
    private const int MostShift = 20;

    public readonly IntController Points, CurrentMilestone, ClaimedFreeRewards, ClaimedSilverRewards, ClaimedGoldRewards;

    /// <summary>Bits of <see cref="SeasonFlags"/>.</summary>
    public readonly IntController Flags;

    /// <summary>Tells which season it is.</summary>
    public readonly DateTimeController EndTime;

    /// <summary>How many of the points were spent in the season's shop. They count for the milestones all the same.</summary>
    public readonly IntController SpentPoints;

    public SeasonSaveData()
    {
        Points = Number("a", merge: Larger);
        CurrentMilestone = Number("b", merge: Larger);
        ClaimedFreeRewards = Number("c", merge: Union);
        ClaimedSilverRewards = Number("d", merge: Union);
        ClaimedGoldRewards = Number("e", merge: Union);
        Flags = Number("f", merge: Union);
        EndTime = Date("g", merge: Latest, meaning: DateMeaning.Day);
        SpentPoints = Number("h", merge: Larger);
    }

    public bool IsOver => EndTime.Value < TimeHelper.Now;

    /// <summary>The points that can still be spent in the season's shop.</summary>
    public int Currency
    {
        get => Math.Max(Points.Value - SpentPoints.Value, 0);
        set => SpentPoints.Value = Points.Value - value;
    }

    /// <summary>Whether it is the season that ends then. As long as it has no end, it is the one that comes next.</summary>
    public bool IsSame(DateTime? end) => (EndTime.Value - end)?.Duration().TotalDays is not >= MostShift;

    public bool IsOn(SeasonFlags flag) => FlagHelper.IsOn(Flags.Value, (int)flag);

    public void SetOn(SeasonFlags flag, bool isOn) => Flags.Value = FlagHelper.Set(Flags.Value, (int)flag, isOn);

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
