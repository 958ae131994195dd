/*
 * Keeps one bit for each noted feature in Data.UnlockFunctions and answers from it whether a
 * feature is open. IsFunctionUnlocked reads just that bit, while IsFunctionUnlocked2 also passes
 * features that need no opening; the properties build on one of the two, some adding the level
 * reached or a remote switch. Writes end in SetFunctionUnlocked, and the setters for the adventure
 * and the ladder hand out tickets besides. Init must have taken a record before a bit is read or
 * written, as Data throws without one.
 */
namespace Tesmer;

// Features that open as the player gets on.
public static partial class GamePrefs
{
    /// <summary>Whether a feature was noted as open.</summary>
    public static bool IsFunctionUnlocked(UnlockFunctionType type) => FlagHelper.IsFunctionUnlocked(Get(Data.UnlockFunctions), type);

    public static void SetFunctionUnlocked(UnlockFunctionType type, bool unlocked = true)
    {
        // The account's bits and the record's may differ, so each place has the one bit changed in
        // its own number; copying one over the other would lose features.
        if (WrittenUserData is { } userData)
        {
            string key = Data.UnlockFunctions.UserDataKey!;
            userData.Set(key, FlagHelper.SetFunctionUnlocked(userData.Get<long>(key), type, unlocked));
        }
        Data.UnlockFunctions.Value = FlagHelper.SetFunctionUnlocked(Data.UnlockFunctions.Value, type, unlocked);
    }

    /// <summary>Opens a feature, with what comes with it.</summary>
    public static void OpenFunction(UnlockFunctionType type)
    {
        // Asks for the noted bit, not BrainOutUnlocked, which the level alone can make true: the
        // first tickets would then never come. Once noted, a second call brings none.
        if (type == UnlockFunctionType.BrainOut && !IsFunctionUnlocked(type))
            BrainOutUnlocked = true;
        else
            SetFunctionUnlocked(type);
    }

    public static void RemoveFunctionUnlocked(UnlockFunctionType type) => SetFunctionUnlocked(type, false);

    /// <summary>Whether nothing needs to be opened first: features that need no opening, or are switched off, count as open.</summary>
    public static bool IsFunctionUnlocked2(UnlockFunctionType type) => type switch
    {
        UnlockFunctionType.Non or UnlockFunctionType.LuckyWheel or UnlockFunctionType.UnlockCoin or UnlockFunctionType.FreeVideoCoin => true,
        UnlockFunctionType.SpecialOffer or UnlockFunctionType.StarterReward or UnlockFunctionType.MiniGame or UnlockFunctionType.PremiumReward => true,
        UnlockFunctionType.NextCar or UnlockFunctionType.AddMoves or UnlockFunctionType.DoubleMana or UnlockFunctionType.ChangeCar => true,
        UnlockFunctionType.StarChest when !RemoteConfig.ActiveStarChest => true,
        UnlockFunctionType.PiggyPack when !RemoteConfig.ActiveSafe => true,
        UnlockFunctionType.BrainOut when !RemoteConfig.ActiveBrainOut => true,
        // On the first day there is nothing to collect yet.
        UnlockFunctionType.DailyReward => IsFunctionUnlocked(type) || TimeHelper.DaysFromFirstOpen < Configs.DayFromStartToUnlockDaily,
        _ => IsFunctionUnlocked(type),
    };

    public static bool GarageUnlocked
    {
        get => IsFunctionUnlocked2(UnlockFunctionType.Garage);
        set => SetFunctionUnlocked(UnlockFunctionType.Garage, value);
    }

    public static bool GarageEnabled => GarageUnlocked;

    public static bool RushUnlocked
    {
        get => IsFunctionUnlocked2(UnlockFunctionType.Rush);
        set => SetFunctionUnlocked(UnlockFunctionType.Rush, value);
    }

    /// <summary>Who opens it for the first time without tickets gets a full set.</summary>
    public static bool AdventureUnlocked
    {
        get => IsFunctionUnlocked(UnlockFunctionType.Adventure);
        set
        {
            // Opening it again must not refill tickets that were spent.
            if (value == AdventureUnlocked)
                return;
            SetFunctionUnlocked(UnlockFunctionType.Adventure, value);
            if (!value || Get(Data.FreeTickets) != 0)
                return;
            // Written past Supply, which would announce by itself, so the change is announced
            // here.
            Set(Data.FreeTickets, Configs.MaxTickets);
            _tickets.Announce();
        }
    }

    public static bool DailyRewardUnlocked
    {
        get => IsFunctionUnlocked(UnlockFunctionType.DailyReward);
        set => SetFunctionUnlocked(UnlockFunctionType.DailyReward, value);
    }

    public static bool StarChestUnlocked
    {
        get => IsFunctionUnlocked2(UnlockFunctionType.StarChest);
        set => SetFunctionUnlocked(UnlockFunctionType.StarChest, value);
    }

    /// <summary>Whatever is written, the ladder opens, and brings its first tickets.</summary>
    public static bool BrainOutUnlocked
    {
        // The noted bit is enough even with the switch off; the level counts only while it is on.
        get => IsFunctionUnlocked(UnlockFunctionType.BrainOut) || RemoteConfig.ActiveBrainOut && MaxLevel >= RemoteConfig.BrainOutUnlockLevel;
        set
        {
            // Each assignment adds the tickets again, so callers check the bit first, as
            // OpenFunction does.
            SetFunctionUnlocked(UnlockFunctionType.BrainOut);
            int tickets = BrainOutConfig.Instance.TicketUnlock;
            BrainOutTickets += tickets;
            AnalyticsManager.LogGetItem(ItemType.BrainOutTicket, tickets, GetFromType.Unlock);
        }
    }

    /// <summary>Whether levels cost lives.</summary>
    public static bool LifeUnlocked =>
        IsFunctionUnlocked(UnlockFunctionType.UnlockLive) || MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockLive || TotalLives > 0;

    /// <summary>
    /// Supply.Update asks this before it adds free tickets. It reads the stored extra tickets,
    /// because Tickets would call Update and so come back here without end.
    /// </summary>
    public static bool TicketUnlocked =>
        AdventureUnlocked || MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockAdventure || Get(Data.ExtraTickets) > 0;

    /// <summary>
    /// Here the switch outweighs the noted bit: off means closed.
    /// </summary>
    public static bool IsUnlockMiniGame => RemoteConfig.ActiveMiniGame
        && (MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockMiniGame || IsFunctionUnlocked(UnlockFunctionType.MiniGame));
}
