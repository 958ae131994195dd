using static Tesmer.SavedGame.SyncFuncs;

namespace Tesmer.SavedGame;

/// <summary>How far the player is in the season. The rewards are bits, one for each milestone.</summary>
public sealed class SeasonSaveData : SaveData
{
    /// <summary>By so many days the end of a season may be moved. Between two seasons lie more.</summary>
    private const int MostShift = 20;

    private const int MostLeft = 8;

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

    public static SeasonSaveData Read(string? text)
    {
        var season = new SeasonSaveData();
        season.Deserialize(text);
        return season;
    }

    /// <summary>Reads seasons that the player has left, the last one at the end.</summary>
    public static List<SeasonSaveData> ReadLeft(string? text) => JsonHelper.Deserialize2(text, Read);

    public static string WriteLeft(IEnumerable<SeasonSaveData> seasons) => JsonHelper.Serialize(seasons.TakeLast(MostLeft), static season => season.Serialize());

    /// <summary>Whether the player has gone to buy a pass and doesn't have it yet.</summary>
    public bool AwaitsPass(SeasonPassType pass) => pass == SeasonPassType.Silver
        ? IsOn(SeasonFlags.WantedSilver) && !IsOn(SeasonFlags.BoughtSilver)
        : IsOn(SeasonFlags.WantedGold) && !IsOn(SeasonFlags.BoughtGold);

    /// <summary>Notes that the player has a pass of the season.</summary>
    public void SetBought(SeasonPassType pass) =>
        Flags.Value = FlagHelper.Set(Flags.Value, (int)(pass == SeasonPassType.Silver ? SeasonFlags.BoughtSilver : SeasonFlags.BoughtGold), true);

    /// <summary>Whether two ends are those of one season. It may have been moved since.</summary>
    public static bool IsSame(DateTime? end, DateTime? other) => (end - other)?.Duration().TotalDays < MostShift;

    public bool IsSame(SeasonSaveData other) => IsSame(EndTime.Value, other.EndTime.Value);

    /// <summary>Whether there are points or a pass in it that another record of the season lacks.</summary>
    public bool HasMoreThan(SeasonSaveData other) => Points.Value > other.Points.Value
        || IsOn(SeasonFlags.BoughtSilver) && !other.IsOn(SeasonFlags.BoughtSilver) || IsOn(SeasonFlags.BoughtGold) && !other.IsOn(SeasonFlags.BoughtGold);

    /// <summary>Takes in what another record knows of this season.</summary>
    /// <returns>Whether that was news.</returns>
    public bool Add(SeasonSaveData other)
    {
        var copy = KeyValueList.Deserialize(other.Serialize());
        copy.Remove(EndTime.Key);
        return base.SyncCloud(copy, localLatest: true);
    }

    /// <summary>
    /// Whether this season counts, and not another one. Each begins with nothing: the later one does. But as long as the earlier one runs, the later was
    /// begun by a clock that was ahead.
    /// </summary>
    public bool Prevails(SeasonSaveData other)
    {
        (DateTime? end, DateTime? otherEnd) = (EndTime.Value, other.EndTime.Value);
        return end > otherEnd == (end < otherEnd ? end : otherEnd) < TimeHelper.CurrentDateTime;
    }

    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        var other = new SeasonSaveData();
        other.Deserialize(copy);
        if (EndTime.Value is not { } end || other.EndTime.Value is not { } otherEnd || TimeHelper.Compare(end, otherEnd) == 0)
            return base.SyncCloud(copy, localLatest);
        if (Prevails(other))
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
