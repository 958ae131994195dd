namespace Tesmer;

// The gifts.
public sealed partial class Configs
{
    private const int CardsInSet = 9;

    /// <summary>Riddles beyond the table's first rows begin again here.</summary>
    private const int _loopRewardBrainOut = 30;

    /// <summary>How often the mini-game brings a life, against 5 for a coin and 1 for a rainbow bus.</summary>
    private const int LifeWeight = 25;

    // What a season adds to the gifts of a challenge's stages
    private static readonly int[] _extraRushEventRewards = [2, 4, 6];
    private static readonly int[] _extraAdventureEventRewards = [2, 4, 8];

    private static readonly ItemTable _dailyGifts = new(RESOURCE_DAILY_REWARDS_TABLEASSET);
    private static readonly ItemTable _comebackGifts = new(RESOURCE_COMEBACK_REWARDS_TABLEASSET);
    private static readonly ItemTable _milestoneGifts = new("tables/milestone-gifts");
    private static readonly ItemTable _rushRewards = new(RESOURCE_REWARD_RUSH_TABLEASSET);
    private static readonly ItemTable _adventureRewards = new(RESOURCE_REWARD_ADVENTURE_TABLEASSET);
    private static readonly ItemTable _eventGifts = new(RESOURCE_REWARD_EVENT_TABLEASSET);
    private static readonly ItemTable _brainOutRewards = new("tables/brain-out-rewards");

    private static readonly Lazy<CardData[][]> _luckyCards = new(() => [.. CSVReader.Read(RESOURCE_LUCKY_CARD_TABLEASSET, static row => new CardData(
            row.GetItems(), row.GetInt(CSV_RATIO), row.GetInt(CSV_FREE_RATIO), row.GetInt(CSV_BONUS_RATIO), row.GetInt(CSV_FREE_BONUS_RATIO)))
        .Chunk(CardsInSet).Where(set => set.Length == CardsInSet)]);

    private static readonly Lazy<ILookup<int, IReadOnlyList<ItemData>>> _premiumGifts = new(() =>
        CSVReader.Read("tables/premium-gifts", static row => (Set: row.GetInt("set"), Items: (IReadOnlyList<ItemData>)row.GetItems()))
            .ToLookup(static gift => gift.Set, static gift => gift.Items));

    private static readonly Lazy<StarterRewardData[]> _starterGifts = new(() => [.. CSVReader.Read("tables/starter-gifts",
        static row => new StarterRewardData(row.GetEnum<ItemType>("itemType"), row.GetInt("numberRequire"), row.GetInt("numberReward")))]);

    /// <summary>The first set of lucky cards: its weights always count.</summary>
    public static CardData[] LuckyCardsDatas => _luckyCards.Value[0];

    /// <summary>A set of lucky cards, by chance.</summary>
    public static CardData[] GetLuckyCardsDatas() => _luckyCards.Value.GetRandom()!;

    public static StarterRewardData[] StarterRewardDatas => _starterGifts.Value;

    public static int NumberItemStartReward => StarterRewardDatas.Length;

    /// <summary>How many offers the gift shop of a season has in turn.</summary>
    public static int EventRewardCount => _eventGifts.Rows.Length;

    /// <summary>The seven gifts of a week, counted from 0. After the last week the first comes again.</summary>
    public static ArraySegment<IReadOnlyList<ItemData>> GetDailyRewardDatas(int week)
    {
        int weeks = _dailyGifts.Rows.Length / NumberItemDailyReward;
        return new(_dailyGifts.Rows, Math.Max(week, 0) % weeks * NumberItemDailyReward, NumberItemDailyReward);
    }

    /// <summary>What awaits a player who was away for so many days; none for a short time.</summary>
    public static IReadOnlyList<ItemData>? GetWelcomeBackRewards(int days)
    {
        int row = Array.FindLastIndex(dayComeback, 2, first => days >= first);
        return row < 0 ? null : _comebackGifts[row];
    }

    /// <summary>The gift for the first thousand levels, the second, and so on.</summary>
    public static IReadOnlyList<ItemData> GetLevelAnniversaryRewardDatas(int index) => _milestoneGifts[index];

    /// <summary>The gifts of a challenge's stages. Every second row is spare.</summary>
    public static IReadOnlyList<ItemData>[] GetRewardChallengeDatas(ChallengeType challengeType) =>
        (challengeType == ChallengeType.Adventure ? _adventureRewards : _rushRewards).Rows;

    public static IReadOnlyList<ItemData> GetEventRewardDatas(int index) => _eventGifts[index];

    /// <summary>The three gifts of a set: 1, 2, or 3 for any other number.</summary>
    public static IEnumerable<IReadOnlyList<ItemData>> GetPremiumRewards(int indexDiscount) =>
        _premiumGifts.Value[indexDiscount is 1 or 2 ? indexDiscount : 3];

    /// <summary>The gift of set 0, for players without a set. These tables have none.</summary>
    public static IReadOnlyList<ItemData> PremiumRewardData => _premiumGifts.Value[0].FirstOrDefault([]);

    public static IReadOnlyList<ItemData>[] BrainOutRewardDatas => _brainOutRewards.Rows;

    public static IReadOnlyList<ItemData> GetBrainOutReward(int level) =>
        _brainOutRewards[level <= _loopRewardBrainOut ? level - 1 : _loopRewardBrainOut + (level - 1) % _loopRewardBrainOut];

    /// <summary>What a season adds to the gift for an area.</summary>
    public static int EventItemRewardUnlockZone => SpecialEventManager.EventEnded ? 0 : 2;

    /// <summary>What a season adds to the gift for a stage of a challenge, counted from 0.</summary>
    public static int GetExtraEventReward(int indexZone, ChallengeType challengeType) => !SpecialEventManager.DuringSeasonPass
        ? 0
        : (challengeType == ChallengeType.Adventure ? _extraAdventureEventRewards : _extraRushEventRewards)[indexZone];

    /// <summary>The prize of the mini-game: a ticket or a life while one is missing, else something by chance.</summary>
    public static List<ItemData> GetRandomMiniGameRewards()
    {
        bool isAdventure = GamePrefs.CurrentChallengeType == ChallengeType.Adventure;
        if (isAdventure && GamePrefs.Tickets < MaxTickets)
            return [new(ItemType.Ticket, 1)];
        if (!GamePrefs.FullLives)
            return [new(ItemType.Live, 1)];

        List<KeyCount<ItemType>> prizes = [new(ItemType.Coin, 5), new(ItemType.Joker, 1)];
        if (SpecialEventManager.DuringSeasonPass && Stage.Random.Value > 0.5f)
            prizes.Add(new(ItemType.EventItem, 2 * LifeWeight));
        else if (isAdventure)
            prizes.Add([new(ItemType.Live, LifeWeight), new(ItemType.Ticket, LifeWeight)]);
        else
            prizes.Add(new(ItemType.Live, 2 * LifeWeight));

        int left = Stage.Random.Range(0, prizes.Sum(prize => prize.Count));
        ItemType type = prizes.First(prize => (left -= prize.Count) < 0).Key;
        return [new(type, type == ItemType.EventItem && SpecialEventManager.DoubleSeasonPoints ? 2 : 1)];
    }

    /// <summary>Adds items to a list; those that are there already grow.</summary>
    public static void MergeReward(IEnumerable<ItemData> source, List<ItemData> destination)
    {
        foreach (ItemData item in source)
        {
            int place = destination.FindIndex(item.Equals);
            if (place < 0)
                destination.Add(item);
            else
                destination[place] = new ItemData(item.ItemType, item.Number + destination[place].Number);
        }
    }
}
