using static Tesmer.SavedGame.SyncFuncs;

namespace Tesmer.SavedGame;

/// <summary>How far the player is in the season. The rewards are bits, one for each milestone.</summary>
public sealed class SeasonSaveData : SaveData
{
    public readonly IntController Points, CurrentMilestone, ClaimedFreeRewards, ClaimedSilverRewards, ClaimedGoldRewards;

    /// <summary>Bits of <see cref="SeasonFlags"/>.</summary>
    public readonly IntController Flags;

    /// <summary>When the season ends to which all this belongs.</summary>
    public readonly DateTimeController EndTime;

    /// <summary>How many of the points were spent in the season's shop. They count for the milestones all the same.</summary>
    public readonly IntController SpentPoints;

    /// <summary>What was won in the season before and not collected, a list of items.</summary>
    public readonly StringController LastGifts;

    /// <summary>Whether the player has taken part.</summary>
    public bool IsBegun => Flags.Value != 0 || Points.Value > 0;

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
        LastGifts = Text("i");
    }

    /// <summary>Whether the player has gone to buy a pass and doesn't have it yet.</summary>
    public bool AwaitsPass(SeasonPassType pass) => pass == SeasonPassType.Silver
        ? IsOn(SeasonFlags.WantedSilver) && !IsOn(SeasonFlags.BoughtSilver)
        : IsOn(SeasonFlags.WantedGold) && !IsOn(SeasonFlags.BoughtGold);

    /// <summary>Notes that the player has a pass of the season.</summary>
    public void SetBought(SeasonPassType pass) =>
        Flags.Value = FlagHelper.Set(Flags.Value, (int)(pass == SeasonPassType.Silver ? SeasonFlags.BoughtSilver : SeasonFlags.BoughtGold), true);

    /// <summary>
    /// Every season begins with nothing: of two different ones only the later counts. But as long as the earlier one runs, the later was
    /// begun by a clock that was ahead.
    /// </summary>
    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        if (EndTime.Value is not { } end || copy.GetDateTime(EndTime.Key) is not { } other || TimeHelper.Compare(end, other) == 0)
            return base.SyncCloud(copy, localLatest);
        DateTime earlier = end < other ? end : other;
        if (end > other == earlier < TimeHelper.CurrentDateTime)
        {
            copy.Clear();
            WriteCloud(copy);
            return false;
        }
        string gifts = LastGifts.Value;
        ReadCloud(copy);
        LastGifts.Value = gifts;
        return true;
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

    private bool IsOn(SeasonFlags flag) => FlagHelper.IsOn(Flags.Value, (int)flag);
}
