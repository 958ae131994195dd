/*
 * Holds the player's stocks of coins, boosters and begin items, together with whether each kind is
 * unlocked. Changes of a count run down to SetCount, which stores the number and then broadcasts
 * it if asked; SetBoosters and SetBeginItems unlock the kind first when the count is above zero.
 * An item counts as unlocked while the player holds one or while its flag is on. The flags of
 * Joker, Clown and PoliceCar go through GameFlags, those of ChangeCar and the begin items through
 * IsItemUnlocked and SetItemUnlocked.
 */
using Tesmer.SavedGame;

namespace Tesmer;

// Coins, boosters, and what is taken into a level. Setting a count announces it; adding to it does so only on demand.
public static partial class GamePrefs
{
    public static int Coins { get => Get(Data.Coins); set => SetCoins(value, broadcast: true); }

    /// <summary>
    /// A negative amount is stored as 0, and nothing reports the shortfall: with 50 coins, a price
    /// of 80 taken off here leaves 0, not -30. Ask EnoughtCoint before paying.
    /// </summary>
    public static void SetCoins(int coins, bool broadcast) => SetCount(Data.Coins, Math.Max(coins, 0), EventID.CoinsChanged, broadcast);

    /// <summary>
    /// Silent unless asked otherwise, unlike the setter of Coins, so whoever shows the number has
    /// to be told separately.
    /// </summary>
    public static void AddCoins(int coins, bool broadcast = false) => SetCoins(ResourceIntController.Add(Coins, coins), broadcast);

    /// <summary>Whether the player can pay so much.</summary>
    public static bool EnoughtCoint(int value) => Coins >= value;

    // Boosters

    public static int Jokers { get => Get(Data.Jokers); set => SetJokers(value, broadcast: true); }

    public static int Clowns { get => Get(Data.Clowns); set => SetClowns(value, broadcast: true); }

    public static int PoliceCars { get => Get(Data.PoliceCars); set => SetPoliceCars(value, broadcast: true); }

    public static int ChangeCars { get => Get(Data.ChangeCars); set => SetChangeCars(value, broadcast: true); }

    /// <summary>A player who holds one has it unlocked.</summary>
    public static bool JokerUnlocked { get => Jokers > 0 || Get(GameFlags.JokerUnlocked); set => Set(GameFlags.JokerUnlocked, value); }

    /// <inheritdoc cref="JokerUnlocked"/>
    public static bool ClownUnlocked { get => Clowns > 0 || Get(GameFlags.ClownUnlocked); set => Set(GameFlags.ClownUnlocked, value); }

    /// <inheritdoc cref="JokerUnlocked"/>
    public static bool PoliceCarUnlocked { get => PoliceCars > 0 || Get(GameFlags.PoliceCarUnlocked); set => Set(GameFlags.PoliceCarUnlocked, value); }

    /// <inheritdoc cref="JokerUnlocked"/>
    public static bool ChangeCarUnlocked
    {
        // Without account's data to read this is true even at a count of 0, because IsItemUnlocked
        // then locks nothing. Setting it to false has no visible effect while the player still
        // holds one.
        get => ChangeCars > 0 || IsItemUnlocked(UnlockFunctionType.ChangeCar);
        set => SetItemUnlocked(UnlockFunctionType.ChangeCar, value);
    }

    /// <summary>
    /// ChangeCar, the fourth booster with a stock, does not count here.
    /// </summary>
    public static bool AllBoostersUnlocked => JokerUnlocked && ClownUnlocked && PoliceCarUnlocked;

    public static void SetJokers(int count, bool broadcast) => SetBoosters(BoosterType.Joker, count, broadcast);

    public static void SetClowns(int count, bool broadcast) => SetBoosters(BoosterType.Clown, count, broadcast);

    public static void SetPoliceCars(int count, bool broadcast) => SetBoosters(BoosterType.PoliceCar, count, broadcast);

    public static void SetChangeCars(int count, bool broadcast) => SetBoosters(BoosterType.ChangeCar, count, broadcast);

    public static void AddJokers(int count, bool broadcast = false) => AddBoosters(BoosterType.Joker, count, broadcast);

    public static void AddClowns(int count, bool broadcast = false) => AddBoosters(BoosterType.Clown, count, broadcast);

    public static void AddPoliceCars(int count, bool broadcast = false) => AddBoosters(BoosterType.PoliceCar, count, broadcast);

    public static void AddChangeCars(int count, bool broadcast = false) => AddBoosters(BoosterType.ChangeCar, count, broadcast);

    public static void AddBoosters(BoosterType type, int count, bool broadcast = false) =>
        SetBoosters(type, ResourceIntController.Add(GetBoosterCount(type), count), broadcast);

    public static bool IsBoosterUnlocked(BoosterType type) => type switch
    {
        BoosterType.Joker => JokerUnlocked,
        BoosterType.Clown => ClownUnlocked,
        BoosterType.PoliceCar => PoliceCarUnlocked,
        BoosterType.ChangeCar => ChangeCarUnlocked,
        _ => false,
    };

    /// <summary>
    /// A type without a stock gives 0 here, whereas SetBoosters can't take one.
    /// </summary>
    public static int GetBoosterCount(BoosterType type) => StockOf(type) is { } stock ? Get(stock) : 0;

    // What is taken into a level

    public static int NextCars { get => Get(Data.NextCars); set => SetBeginItems(Data.NextCars, value, UnlockFunctionType.NextCar, EventID.NextCarChanged); }

    public static int AddMoves { get => Get(Data.AddMoves); set => SetBeginItems(Data.AddMoves, value, UnlockFunctionType.AddMoves, EventID.AddMovesChanged); }

    public static int DoubleManas
    {
        get => Get(Data.DoubleManas);
        set => SetBeginItems(Data.DoubleManas, value, UnlockFunctionType.DoubleMana, EventID.DoubleManaChanged);
    }

    /// <inheritdoc cref="JokerUnlocked"/>
    public static bool NextCarUnlocked
    {
        get => NextCars > 0 || IsItemUnlocked(UnlockFunctionType.NextCar);
        set => SetItemUnlocked(UnlockFunctionType.NextCar, value);
    }

    /// <inheritdoc cref="JokerUnlocked"/>
    public static bool AddMoveUnlocked
    {
        get => AddMoves > 0 || IsItemUnlocked(UnlockFunctionType.AddMoves);
        set => SetItemUnlocked(UnlockFunctionType.AddMoves, value);
    }

    /// <inheritdoc cref="JokerUnlocked"/>
    public static bool DoubleManaUnlocked
    {
        get => DoubleManas > 0 || IsItemUnlocked(UnlockFunctionType.DoubleMana);
        set => SetItemUnlocked(UnlockFunctionType.DoubleMana, value);
    }

    /// <summary>
    /// One of the three is enough, so this is true whenever there is no account's data to read.
    /// </summary>
    public static bool BeginItemUnlocked => NextCarUnlocked || AddMoveUnlocked || DoubleManaUnlocked;

    public static int GetBeginItemCount(BeginItemType type) => type switch
    {
        BeginItemType.NextCar => NextCars,
        BeginItemType.AddMove => AddMoves,
        BeginItemType.DoubleMana => DoubleManas,
        _ => 0,
    };

    /// <summary>Tells everybody who shows it how much the player has, after another machine's news has come without a word.</summary>
    public static void TellStocks()
    {
        Messenger.Broadcast(EventID.CoinsChanged, Coins);
        Messenger.Broadcast(EventID.LivesChanged, TotalLives);
        Messenger.Broadcast(EventID.TicketsChanged, TotalTickets);
        // Types without a stock are skipped, since they have no count to tell.
        foreach (BoosterType type in Enum.GetValues<BoosterType>())
            if (StockOf(type) != null)
                Messenger.Broadcast(BoosterKind.Find(type)!.Changed, GetBoosterCount(type));
    }

    private static ResourceIntController? StockOf(BoosterType type) => type switch
    {
        BoosterType.Joker => Data.Jokers,
        BoosterType.Clown => Data.Clowns,
        BoosterType.PoliceCar => Data.PoliceCars,
        BoosterType.ChangeCar => Data.ChangeCars,
        _ => null,
    };

    /// <summary>
    /// The type must be one for which StockOf has a stock; the last arm of the switch takes
    /// whatever is not named above it for ChangeCar.
    /// </summary>
    private static void SetBoosters(BoosterType type, int count, bool broadcast)
    {
        // Has to come before the count is stored: afterwards the count alone would make the type
        // look unlocked and the flag would stay off. With 0 jokers and the flag off, adding 2
        // turns the flag on first, so the joker stays unlocked once both are spent.
        if (count > 0 && !IsBoosterUnlocked(type))
            _ = type switch
            {
                BoosterType.Joker => JokerUnlocked = true,
                BoosterType.Clown => ClownUnlocked = true,
                BoosterType.PoliceCar => PoliceCarUnlocked = true,
                _ => ChangeCarUnlocked = true,
            };
        SetCount(StockOf(type)!, count, BoosterKind.Find(type)!.Changed, broadcast);
    }

    private static void SetBeginItems(ResourceIntController item, int count, UnlockFunctionType type, EventID changed)
    {
        // The same test as in the Unlocked properties, made on the old count for the reason given
        // in SetBoosters.
        if (count > 0 && !(Get(item) > 0 || IsItemUnlocked(type)))
            SetItemUnlocked(type, true);
        SetCount(item, count, changed, broadcast: true);
    }

    private static void SetCount(ResourceIntController item, int count, EventID changed, bool broadcast)
    {
        // An unchanged count is neither written nor announced. After a silent AddCoins from 100 to
        // 120, setting Coins to 120 therefore tells nobody; TellStocks does.
        if (Get(item) == count)
            return;
        // Stored before the broadcast, so that a listener who reads the count finds the new one.
        Set(item, count);
        if (broadcast)
            Messenger.Broadcast(changed, count);
    }

    /// <summary>The record never locks these items; only the account's data does.</summary>
    private static bool IsItemUnlocked(UnlockFunctionType type) => ReadUserData is not { } userData || IsOn(userData, PlaceOf(type));

    private static void SetItemUnlocked(UnlockFunctionType type, bool unlocked)
    {
        if (WrittenUserData is { } userData)
            SetOn(userData, PlaceOf(type), unlocked);
        // Called with or without an account, whereas IsItemUnlocked looks only at the account's
        // data.
        SetFunctionUnlocked(type, unlocked);
    }

    /// <summary>
    /// All four lie under the key "f". Whatever is not named falls to DoubleMana's bit, so a new
    /// item needs an arm of its own.
    /// </summary>
    private static (string Key, int Bit) PlaceOf(UnlockFunctionType item) => PlaceOf(item switch
    {
        UnlockFunctionType.ChangeCar => UserDataFlags.ChangeCarUnlocked,
        UnlockFunctionType.NextCar => UserDataFlags.NextCarUnlocked,
        UnlockFunctionType.AddMoves => UserDataFlags.AddMoveUnlocked,
        _ => UserDataFlags.DoubleManaUnlocked,
    });
}
