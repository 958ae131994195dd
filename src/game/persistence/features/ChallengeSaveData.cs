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

    public ChallengeSaveData()
    {
        Sublevels = Numbers("a");
        CurrentLevel = Number("b", otherwise: 1);
        NextLevel = Number("c", otherwise: 1);
        Flags = Number("d");
        EndTime = Date("e");
        WinCount = Number("f");
    }

    /// <summary>Empty before the first run.</summary>
    public override string Serialize() => Sublevels.IsDefault ? "" : base.Serialize();

    protected override bool Omits(PropertyController item) => item == EndTime && item.IsDefault;
}
