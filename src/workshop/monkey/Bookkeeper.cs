using Tesmer;
using Tesmer.SavedGame;
using TootleTown.Workshop.Journeys;

namespace TootleTown.Workshop.Monkeys;

/// <summary>
/// Knows in each frame what the player owns. Coins may go only for something that comes in the same frame, and come only as a gift that is
/// shown: whatever ends the game in between can take nothing. And what a game ends with, the next one begins with.
/// </summary>
internal sealed class Bookkeeper(Action<string> tell)
{
    /// <summary>Frames after which a killed game has stored a gift, and everything else.</summary>
    private const int FramesOfGifts = 4, FramesOfAll = (int)((GameDataManager.CheckDataInterval + 0.5f) / Shot.Frame);

    /// <summary>These come and go with time, also while the game is closed.</summary>
    private static readonly ItemType[] _fleeting = [ItemType.Live, ItemType.Ticket, ItemType.MaxLive, ItemType.EventItem];

    /// <summary>These go only in a level.</summary>
    private static readonly ItemType[] _boosters =
        [ItemType.Joker, ItemType.Clown, ItemType.PoliceCar, ItemType.ChangeCar, ItemType.NextCar, ItemType.AddMoves, ItemType.DoubleMana];

    private static readonly int _coins = Array.IndexOf(Stock.Types, ItemType.Coin);

    /// <summary>What the player has owned lately, and the frame in which that ended.</summary>
    private readonly List<(int[] Items, int Level, int Stars, int End)> _past = [];

    private (int Moves, int Awaited, bool HasPaidCard, DateTime? Unlimited, string Name) _before;
    private int _frame;
    private int _landed;
    private int _lastGift, _lastChange = -FramesOfAll;
    private bool _isBeginning, _wasKilled, _mayGrow;

    /// <summary>Coins have come or gone just now.</summary>
    public bool IsDelicate => _frame - _lastChange is >= FramesOfGifts and < FramesOfAll;

    /// <summary>Coins that have come, and that have gone.</summary>
    public (int Earned, int Paid) Turnover { get; private set; }

    /// <summary>The game has been opened again.</summary>
    /// <param name="isKilled">The last one could store nothing at its end.</param>
    /// <param name="mayGrow">The account's data is written again: of what it had and what the record has the larger number counts.</param>
    public void Open(bool isKilled, bool mayGrow)
    {
        // Whoever paid for a card and never picked one gets the coins back.
        if (_before.HasPaidCard && _past.LastOrDefault() is { Items: { } left } last)
        {
            int[] items = [.. left];
            items[_coins] += Configs.LUCKY_CARD_COST;
            _past.Add(last with { Items = items });
        }
        (_isBeginning, _wasKilled, _mayGrow) = (true, isKilled || _isBeginning && _wasKilled, mayGrow || _isBeginning && _mayGrow);
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, (type, count) => _landed += type == ItemType.Coin ? count : 0, permanent: true);
    }

    /// <summary>Nobody can say with what the next game begins.</summary>
    public void Forget() => _past.Clear();

    /// <summary>Looks at the end of a frame.</summary>
    public void Look()
    {
        // Until then the settings may say that the purse is another one, and our server may know more of it.
        if (_isBeginning && Stage.Scenes.Active.Name is Scenes.Loading or Scenes.Intro)
            return;
        if (_isBeginning)
            Compare(_wasKilled);
        _isBeginning = false;
        Note();
    }

    /// <summary>Whether the game begins with what the last one had.</summary>
    private void Compare(bool isKilled)
    {
        string found = Describe(Stock.Now, GamePrefs.MaxLevel, GamePrefs.TotalStars);
        int since = isKilled ? Math.Max(_frame - FramesOfAll, _lastGift <= _frame - FramesOfGifts ? _lastGift : 0) : _frame;
        if (_past.Count > 0 && !_past.Exists(state => state.End >= since && (Describe(state.Items, state.Level, state.Stars) == found || _mayGrow && Has(state.Items))))
            tell($"a start finds another purse\n  {found}\n  in place of\n  {Describe(_past[^1].Items, _past[^1].Level, _past[^1].Stars)}");
        _past.Clear();

        static bool Has(int[] items) => !Stock.Now.Where((count, i) => count < items[i] && !_fleeting.Contains(Stock.Types[i])).Any();
    }

    private void Note()
    {
        _frame++;
        int[] items = Stock.Now;
        (int level, int stars) = (GamePrefs.MaxLevel, GamePrefs.TotalStars);
        var now = (MainGame.Instance.OrNone()?.RemainingMoves ?? 0, Awaited: RewardFlights.GetAwaited(ItemType.Coin), GamePrefs.PaidLuckyCard, GamePrefs.UnlimitedLivesEndTime, GamePrefs.UserName);
        if (_past.Count > 0 && (level < _past[^1].Level || stars < _past[^1].Stars))
            tell($"progress is gone: {Describe(items, level, stars)} in place of {Describe(_past[^1].Items, _past[^1].Level, _past[^1].Stars)}");
        // Those that are taken along into a level go before it.
        if (_past.Count > 0 && MainGame.Instance.OrNone() == null && !Configs.EnableBeginBooster)
            foreach (ItemType type in _boosters.Where(type => CountOf(type, items) < CountOf(type, _past[^1].Items)))
                tell($"a {type} is gone outside of levels");
        if (_past.Count > 0 && items[_coins] - _past[^1].Items[_coins] is var change and not 0)
        {
            // A prize can come in the frame in which it is paid for, or in which others land.
            int given = Math.Max(now.Awaited - _before.Awaited + _landed, 0);
            int paid = given - change;
            if (paid < 0 && !(_before.HasPaidCard && !now.PaidLuckyCard))
                tell($"{-paid} coins came from nowhere");
            if (paid > 0 && now == _before && !items.Where((count, i) => count > _past[^1].Items[i]).Any())
                tell($"{paid} coins are gone, and nothing came for them");
            if (paid > 0 && !HasPriceTag(paid.ToText()))
                tell($"{paid} coins are gone, and nothing has that price");
            Turnover = (Turnover.Earned + change + Math.Max(paid, 0), Turnover.Paid + Math.Max(paid, 0));
            _lastChange = _frame;
            if (given > 0)
                _lastGift = _frame;
        }
        if (_past.Count > 0 && _past[^1] is var last && last.Level == level && last.Stars == stars && items.AsSpan().SequenceEqual(last.Items))
            _past[^1] = last with { End = _frame };
        else
            _past.Add((items, level, stars, _frame));
        if (_past[0].End < _frame - FramesOfAll)
            _past.RemoveAt(0);
        (_before, _landed) = (now, 0);
    }

    private static int CountOf(ItemType type, int[] items) => items[Array.IndexOf(Stock.Types, type)];

    /// <summary>Whether a price on the screen, or on something that was there before, is that.</summary>
    private static bool HasPriceTag(string price)
    {
        return Search(Stage.Scenes.Active.Roots.Concat(Stage.Scenes.Lasting.Roots));

        bool Search(IEnumerable<StageObject> objects) => objects.Any(place =>
            place.Name.Contains("price") && place.Get<Label>()?.Text == price || Search(place.Transform.Children.Select(static child => child.Object)));
    }

    private static string Describe(int[] items, int level, int stars) =>
        $"level {level.ToText()}, {stars.ToText()} stars, {string.Join(", ", items.Where((_, i) => !_fleeting.Contains(Stock.Types[i])).Select(static count => count.ToText()))}";
}
