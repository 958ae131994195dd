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

    /// <param name="userDataKey">What the keys of this ladder begin with in the account's data.</param>
    public ChallengeSaveData(string userDataKey)
    {
        Sublevels = Numbers("a", userDataKey + "3");
        CurrentLevel = Number("b", userDataKey + "4", otherwise: 1);
        NextLevel = Number("c", userDataKey + "5", otherwise: 1);
        Flags = Number("d", userDataKey + "6");
        EndTime = Date("e", userDataKey + "7", meaning: DateMeaning.Turn);
        WinCount = Number("f", userDataKey + "8");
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

    protected override void Write(KeyValueList record)
    {
        base.Write(record);
        record.Add(DateTimeController.WrittenKey, TimeHelper.CurrentDateTime);
    }

    protected override bool Omits(PropertyController item) => item == EndTime && item.IsDefault;
}
