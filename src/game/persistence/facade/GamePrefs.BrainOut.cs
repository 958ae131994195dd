namespace Tesmer;

// A ladder of odd levels, each for a ticket of its own.
public static partial class GamePrefs
{
    public static int BrainOutTickets { get => Get(Data.BrainOutTickets); set => Set(Data.BrainOutTickets, value); }

    public static bool HasBrainOutTicket => BrainOutTickets > 0;

    public static bool CanPlayBrainOut => HasBrainOutTicket;

    /// <summary>The highest level that the player may play.</summary>
    public static int BrainOutMaxLevel { get => Get(Data.BrainOutMaxLevel); set => Set(Data.BrainOutMaxLevel, value); }

    public static int BrainOutCurrentLevel => BrainOutMaxLevel;

    /// <summary>The highest level up to which rewards were taken.</summary>
    public static int BrainOutRewardedLevel { get => Get(Data.BrainOutRewardedLevel); set => Set(Data.BrainOutRewardedLevel, value); }

    public static bool HasBrainOutWinRewards => BrainOutMaxLevel >= 2 && BrainOutRewardedLevel < BrainOutMaxLevel;

    public static void SetClaimedBrainOutWinRewards() => BrainOutRewardedLevel = BrainOutMaxLevel;
}
