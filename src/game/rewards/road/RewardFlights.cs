namespace Tesmer;

/// <summary>
/// Lets what the player has claimed fly from where it was shown to the counters, which count it as it lands: a swarm of icons
/// drops out of each item, and one after another finds its way. The player owned it before, so whatever becomes of a flight,
/// nothing is lost. Nothing can be pressed meanwhile.
/// </summary>
public sealed class RewardFlights : Component
{
    private const float NextIcon = 0.1f;

    /// <summary>How far the icons scatter, in the world: to both sides, and between once and twice as far down.</summary>
    private const float Scatter = 0.5f;

    private static RewardFlights? _instance;

    private readonly List<MovingItemReward> _icons = [];
    private readonly Dictionary<ItemType, int> _awaited = [];
    private int _flying;

    /// <summary>The one of the current scene.</summary>
    private static RewardFlights Instance => _instance.OrNone() ?? (_instance = new StageObject("reward flights").Add<RewardFlights>());

    /// <summary>Sends items on their way. What has no counter on the screen stays, and counts at once.</summary>
    /// <param name="items">Each with its place in the world.</param>
    /// <param name="onLanded">Called when everything has arrived; at once when nothing flies.</param>
    public static void Send(IEnumerable<(ItemData Item, Vector3 Place)> items, Callback? onLanded)
    {
        Listen();
        foreach ((ItemData item, Vector3 place) in items)
            Messenger.Broadcast(EventID.CollectReward, item, place);
        if (Instance._flying > 0)
            Messenger.AddListener(EventID.MovingItemRewardCompleted, Finish);
        else
            onLanded?.Invoke();

        void Finish()
        {
            Messenger.RemoveListener(EventID.MovingItemRewardCompleted, Finish);
            onLanded?.Invoke();
        }
    }

    /// <summary>From now on whatever is collected in this scene flies.</summary>
    public static void Listen() => _ = Instance;

    /// <summary>The player owns these already, and will see them counted when they have flown.</summary>
    public static void Await(IEnumerable<ItemData> items)
    {
        foreach ((ItemType type, int amount) in items.SelectMany(GetParts))
            Instance.ChangeAwaited(type, amount);
    }

    /// <summary>How much of what the player owns hasn't reached its counter yet.</summary>
    public static int GetAwaited(ItemType type) => _instance.OrNone()?._awaited.GetValueOrDefault(type) ?? 0;

    protected override void OnCreate()
    {
        Object.Add<Canvas>(canvas => (canvas.SortingLayer, canvas.SortingOrder, canvas.TakesPointer) =
            (SortingLayer.UI, SortingOrders.SortingOrderButtonTutorial + 1, false));
        Messenger.AddListener<ItemData, Vector3>(EventID.CollectReward, Collect);
    }

    /// <summary>What of an item is counted where, and how much of it.</summary>
    private static IEnumerable<(ItemType Type, int Amount)> GetParts(ItemData item) => item.ItemType switch
    {
        ItemType.Jackpot => [(ItemType.Joker, item.Number), (ItemType.Clown, item.Number), (ItemType.PoliceCar, item.Number)],
        ItemType.Live when item.Number < 0 => [(ItemType.UnlimitedLive, 1)],
        var type => [(type, type.ExceptionItemType(includeUnlimitedLive: true) ? 1 : item.Number)],
    };

    private void Collect(ItemData item, Vector3 place)
    {
        foreach ((ItemType type, int amount) in GetParts(item))
            if (CollectItemRewards.Find(type) is { } goal)
                Launch(type, amount, item.ItemType == ItemType.Jackpot ? UIFactory.GetSpriteItemRewards(type) : ItemReward.GetPicture(item), place, goal);
            else if (amount > 0)
                Count(type, amount);
    }

    private void Launch(ItemType type, int amount, Sprite? picture, Vector3 from, CollectItemRewards goal)
    {
        var flight = new MovingItemRewardData(amount);
        if (flight.Number == 0)
            return;
        Spectacle.Begin(this);
        _flying += flight.Number;
        goal.Expect(flight.Number);
        for (int i = 0; i < flight.Number; i++)
        {
            int share = flight.GetNumberChange(i);
            var drop = new Vector3(Stage.Random.Range(-Scatter, Scatter), Stage.Random.Range(-2 * Scatter, -Scatter), 0);
            GetFreeIcon().Fly(picture, from, from + drop, goal.Target, i * NextIcon, () => Land(goal, type, share));
        }
    }

    private void Land(CollectItemRewards goal, ItemType type, int share)
    {
        if (goal.Exists())
            goal.OnArrived();
        Count(type, share);
        if (--_flying > 0)
            return;
        Spectacle.End(this);
        Messenger.Broadcast(EventID.MovingItemRewardCompleted);
    }

    private void Count(ItemType type, int amount)
    {
        ChangeAwaited(type, -amount);
        Messenger.Broadcast(EventID.ItemChanged, type, amount);
    }

    /// <summary>What was never awaited can arrive all the same.</summary>
    private void ChangeAwaited(ItemType type, int change) => _awaited[type] = Math.Max(_awaited.GetValueOrDefault(type) + change, 0);

    private MovingItemReward GetFreeIcon()
    {
        MovingItemReward? icon = _icons.Find(static icon => !icon.Object.ActiveSelf);
        if (icon == null)
            _icons.Add(icon = new StageObject("reward", Transform).Add<MovingItemReward>());
        return icon;
    }
}
