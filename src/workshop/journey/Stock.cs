using Tesmer;

namespace TootleTown.Workshop.Journeys;

/// <summary>Watches what the player owns, and tells what came and what went.</summary>
internal sealed class Stock(Action<string> tell)
{
    private static readonly (ItemType Type, Func<int> Count)[] _items =
    [
        (ItemType.Coin, static () => GamePrefs.Coins),
        (ItemType.Live, static () => GamePrefs.TotalLives),
        (ItemType.Joker, static () => GamePrefs.Jokers),
        (ItemType.Clown, static () => GamePrefs.Clowns),
        (ItemType.PoliceCar, static () => GamePrefs.PoliceCars),
        (ItemType.ChangeCar, static () => GamePrefs.ChangeCars),
        (ItemType.NextCar, static () => GamePrefs.NextCars),
        (ItemType.AddMoves, static () => GamePrefs.AddMoves),
        (ItemType.DoubleMana, static () => GamePrefs.DoubleManas),
        (ItemType.Ticket, static () => GamePrefs.TotalTickets),
        (ItemType.BrainOutTicket, static () => GamePrefs.BrainOutTickets),
        (ItemType.Star, static () => GamePrefs.ChestStars),
        (ItemType.EventItem, static () => GamePrefs.SeasonPoints),
        (ItemType.MaxLive, static () => GamePrefs.MaxLives),
        (ItemType.RemoveAds, static () => GamePrefs.AdsRemoved ? 1 : 0),
        (ItemType.Avatar, static () => CountBought((int)UserAvatarType.Limit, GamePrefs.IsBoughtAvatar)),
        (ItemType.AvatarBorder, static () => CountBought((int)UserAvatarBorderType.Limit, GamePrefs.IsBoughtAvatarBorder)),
    ];

    private readonly int[] _counts = new int[_items.Length];
    private DateTime? _unlimitedLivesEnd;
    private SpecialEventType _season;
    private bool _isKnown;

    /// <summary>The items that are counted, in the order of <see cref="Now"/>.</summary>
    public static ItemType[] Types { get; } = Array.ConvertAll(_items, static item => item.Type);

    /// <summary>How many of each the player owns just now.</summary>
    public static int[] Now => Array.ConvertAll(_items, static item => item.Count());

    /// <summary>Looks again. What a game begins with is no news.</summary>
    public void Update()
    {
        if (!GamePrefs.Initialized)
            return;
        // A start finds the season after the record, and with it the lives that its pass has brought before.
        bool isSeasonFound = _season != SpecialEventManager.CurrentEventType;
        _season = SpecialEventManager.CurrentEventType;
        for (int i = 0; i < _items.Length; i++)
        {
            int count = _items[i].Count();
            if (!isSeasonFound || _items[i].Type != ItemType.MaxLive)
                Tell(_items[i].Type, (long)count - _counts[i]);
            _counts[i] = count;
        }
        DateTime? end = GamePrefs.UnlimitedLivesEndTime;
        if (end > (_unlimitedLivesEnd ?? DateTime.MinValue))
            Tell(ItemType.UnlimitedLive, MinutesUntil(end.Value));
        // What a clock that is ahead has ended, and goes on, is no news either.
        _unlimitedLivesEnd = end ?? _unlimitedLivesEnd;
        _isKnown = true;
    }

    private void Tell(ItemType type, long change)
    {
        if (_isKnown && change != 0)
            tell($"{(change > 0 ? "got" : "paid")} {type} {Math.Abs(change)}");
    }

    /// <summary>The minutes that were added: what was left of the last time counts on.</summary>
    private int MinutesUntil(DateTime end)
    {
        DateTime from = TimeHelper.CurrentDateTime;
        if (_unlimitedLivesEnd > from)
            from = _unlimitedLivesEnd.Value;
        return (int)Math.Round((end - from).TotalMinutes);
    }

    private static int CountBought(int limit, Func<int, bool> isBought) => Enumerable.Range(0, limit).Count(isBought);
}
