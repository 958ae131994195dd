namespace Tesmer;

/// <summary>
/// Counts the player's coins, where a screen has room for that. Coins that were won count when they have flown here. A tap
/// leads to the shop.
/// </summary>
public sealed class UserCoins : Component
{
    private RollingNumber _number = null!;

    /// <summary>What it counts; never shown below 0, as it is while coins that were spent already are still on their way.</summary>
    public int CurrentCoin { get; private set; }

    /// <param name="number">Shows the coins.</param>
    /// <param name="icon">Where coins fly that were won.</param>
    public void Construct(Label number, Image? icon = null)
    {
        _number = number.Object.GetOrAdd<RollingNumber>();
        ShowAtOnce();
        Object.Add<CollectItemRewards>(place => (place.ItemTypes, place.Target) = ([ItemType.Coin], icon?.Transform ?? Transform));
        Messenger.AddListener<int>(EventID.CoinsChanged, OnCoinsChanged);
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, OnItemChanged);
    }

    public void ClickButton()
    {
        PathTypeIDWrap.MenuShop();
        PanelHelper.OpenMainPanel(MainPanelID.ShopIAP);
    }

    protected override void OnEnable()
    {
        if (_number != null)
            ShowAtOnce();
    }

    protected override void OnGone()
    {
        Messenger.RemoveListener<int>(EventID.CoinsChanged, OnCoinsChanged);
        Messenger.RemoveListener<ItemType, int>(EventID.ItemChanged, OnItemChanged);
    }

    private void ShowAtOnce()
    {
        CurrentCoin = GamePrefs.Coins - RewardFlights.GetAwaited(ItemType.Coin);
        _number.Show(Math.Max(CurrentCoin, 0));
    }

    private void OnCoinsChanged(int coins) => RollTo(coins - RewardFlights.GetAwaited(ItemType.Coin));

    private void RollTo(int coins)
    {
        CurrentCoin = coins;
        _number.RollTo(Math.Max(CurrentCoin, 0));
    }

    private void OnItemChanged(ItemType type, int change)
    {
        if (type == ItemType.Coin)
            RollTo(CurrentCoin + change);
    }
}
