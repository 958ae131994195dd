namespace Tesmer.SavedGame;

/// <summary>A run up one of the challenge ladders. It stays on the machine on which it began.</summary>
public sealed class ChallengeSaveData : SaveData
{
    /// <summary>Which of its variants each level of the ladder plays; none before the first run.</summary>
    public readonly IntArrayController Sublevels;

    public readonly IntController CurrentLevel, NextLevel;

    /// <summary>Bits of <see cref="ChallengeFlags"/>.</summary>
    public readonly IntController Flags;

    public readonly DateTimeController EndTime;

    public readonly IntController WinCount;

    /// <summary>The run before, as it was left.</summary>
    private readonly StringController _former;

    /// <param name="userDataKey">What the keys of this ladder begin with in the account's data.</param>
    public ChallengeSaveData(string userDataKey)
    {
        Sublevels = Numbers("a", userDataKey + "3");
        CurrentLevel = Number("b", userDataKey + "4", otherwise: 1);
        NextLevel = Number("c", userDataKey + "5", otherwise: 1);
        Flags = Number("d", userDataKey + "6");
        EndTime = Date("e", userDataKey + "7", meaning: DateMeaning.GoodTime);
        WinCount = Number("f", userDataKey + "8");
        _former = Text("g");
    }

    /// <summary>Keeps the run, before the next one begins.</summary>
    public void Leave()
    {
        _former.SetDefault();
        _former.Value = Serialize();
    }

    /// <summary>Goes back to the run before if that still runs, and more was won in it: only a clock that was ahead has ended it.</summary>
    internal void OnClockWasAhead()
    {
        var former = new ChallengeSaveData("");
        former.Deserialize(_former.Value);
        if (!TimeHelper.IsNullOrLessThanCurrentTime(former.EndTime.Value) && former.NextLevel.Value > NextLevel.Value)
            Deserialize(_former.Value);
    }

    /// <summary>Empty before the first run.</summary>
    public override string Serialize() => Sublevels.IsDefault ? "" : base.Serialize();

    /// <summary>For logs and debuggers.</summary>
    public override string ToString()
    {
        StringHelper.BeginAdd();
        StringHelper.CheckAdd("sublevels", [.. Sublevels.Value]);
        StringHelper.Add("currentLevel", CurrentLevel.Value);
        StringHelper.Add("nextLevel", NextLevel.Value);
        StringHelper.CheckAdd("flags", FlagHelper.GetFlagsString<ChallengeFlags>(Flags.Value));
        StringHelper.CheckAdd("endTime", EndTime.Value);
        StringHelper.CheckAdd("winCount", WinCount.Value);
        return StringHelper.EndAdd(isLog: false);
    }

    protected override bool Omits(PropertyController item) => item == EndTime && item.IsDefault;
}
