namespace Tesmer;

/// <summary>The riddles, and the tickets that they cost.</summary>
public sealed class BrainOutConfig : SingletonTableAsset<BrainOutConfig>
{
    public const string LogEventName = "BrainOut";

    /// <summary>How many there are.</summary>
    public int LevelCount { get; private set; } = 30;

    /// <summary>Tickets that the player gets when the riddles open.</summary>
    public int TicketUnlock { get; private set; } = 5;

    public int TicketPerPlay { get; private set; } = 1;

    /// <summary>In coins, for <see cref="TicketPerBuy"/> tickets.</summary>
    public int TicketPrice { get; private set; } = 5;

    public int TicketPerBuy { get; private set; } = 5;

    /// <summary>The last riddle that can be played: a server may hold the others back.</summary>
    public int MaxLevel => RemoteConfig.BrainOutMaxLevel is var limit && limit > 1 && limit < LevelCount ? limit : LevelCount;
}
