namespace Tesmer;

// What things cost in coins, and how many the player gets.
public sealed partial class Configs
{
    // Boosters: so many at once, for so many coins

    public const int JokerBuyAmount = 3;
    public const int JokerBuyCoins = 15;
    public const int ClownBuyAmount = 3;
    public const int ClownBuyCoins = 20;
    public const int PoliceCarBuyAmount = 3;
    public const int PoliceCarBuyCoins = 25;
    public const int NextCarBuyAmount = 3;
    public const int NextCarBuyCoins = 9;
    public const int AddMovesBuyAmount = 3;
    public const int AddMovesBuyCoins = 15;
    public const int DoubleManaBuyAmount = 3;
    public const int DoubleManaBuyCoins = 18;
    public const int ChangeCarBuyAmount = 3;
    public const int ChangeCarBuyCoins = 6;

    // One of them in coins, as tables and offers count
    public const float CoinsPerRainbowBus = (float)JokerBuyCoins / JokerBuyAmount;
    public const float CoinsPerTowTruck = (float)ClownBuyCoins / ClownBuyAmount;
    public const float CoinsPerPoliceCar = (float)PoliceCarBuyCoins / PoliceCarBuyAmount;
    public const float CoinsPerNextCar = (float)NextCarBuyCoins / NextCarBuyAmount;
    public const float CoinsPerAddMoves = (float)AddMovesBuyCoins / AddMovesBuyAmount;
    public const float CoinsPerDoubleMana = (float)DoubleManaBuyCoins / DoubleManaBuyAmount;
    public const float CoinsPerChangeCar = (float)ChangeCarBuyCoins / ChangeCarBuyAmount;

    // More moves

    /// <summary>For a booster that was taken along.</summary>
    public const int MovesPerItemAddmoves = 3;

    /// <summary>For coins, when none is left.</summary>
    public const int NoMoreMovesAddMoves = 5;

    /// <summary>For a film, when none is left.</summary>
    public const int NoMoreMovesVideoAddMoves = 3;

    public const int MiniGameExtraMovesByWatchVideo = 5;

    /// <summary>For the first, the second and every further time in a level.</summary>
    private static readonly int[] _noMoreMovesCoins = [9, 19, 29];

    /// <summary>Old prices that nothing shows: what is struck out beside more moves is the worth of the cars that come along.</summary>
    private static readonly int[] _noMoreMovesRawCoins = [15, 30, 45];

    public static int GetNoMoreMovesCoins(int boughtCount) => _noMoreMovesCoins.ForceGet(boughtCount);

    public static int GetNoMoreMovesRawCoins(int boughtCount) => _noMoreMovesRawCoins.ForceGet(boughtCount);

    // Lives and tickets

    public const int MaxLives = 5;
    public const int FreeLifeSeconds = 30 * 60;
    public const int PRICE_REFILL_LIVES = 6;
    public const int OLD_PRICE_REFILL_LIVES = 10;
    public const int MaxTickets = 5;
    public const int FreeTicketSeconds = 45 * 60;
    public const int PRICE_REFILL_TICKETS = 5;
    public const int OLD_PRICE_REFILL_TICKETS = 10;

    // Luck

    public const int SPIN_COST = 6;
    public const int LUCKY_CARD_COST = 6;
    public const int FreeLuckyWheel = 12 * 60 * 60;
    public const int FreeLuckyCard = 12 * 60 * 60;

    // The piggy bank

    /// <summary>Coins that each won level puts in.</summary>
    public const int AddPiggyCoin = 5;

    /// <summary>A full bank is worth so many times its price.</summary>
    public const int PiggyPackSave = 5;
    public const int HalfFullPiggyPack = 100;
    public const int FullPiggyPack = 150;
    public const int NextOpenPiggySeconds = 6 * 24 * 60 * 60;
}
