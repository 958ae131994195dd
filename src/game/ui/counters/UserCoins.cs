namespace Tesmer;

/// <summary>
/// Counts the player's coins, where a screen has room for that. Coins that were won count when they have flown here. A tap
/// leads to the shop.
/// </summary>
public sealed class UserCoins : Component
{
    private RollingNumber _number = null!;

    /// <summary>What it counts; never shown below 0.</summary>
    public int CurrentCoin { get; private set; }

    /// <param name="number">Shows the coins.</param>
    public void Construct(Label number)
    {
        _number = number.Object.GetOrAdd<RollingNumber>();
        CurrentCoin = GamePrefs.Coins;
        _number.Show(CurrentCoin);
        Messenger.AddListener<int>(EventID.CoinsChanged, OnCoinsChanged);
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, OnItemChanged);
    }

    public void ClickButton() => PanelHelper.OpenMainPanel(MainPanelID.ShopIAP);

    protected override void OnEnable() => _number?.Show(GamePrefs.Coins);

    protected override void OnGone()
    {
        Messenger.RemoveListener<int>(EventID.CoinsChanged, OnCoinsChanged);
        Messenger.RemoveListener<ItemType, int>(EventID.ItemChanged, OnItemChanged);
    }

    private void OnCoinsChanged(int coins)
    {
        CurrentCoin = coins;
        _number.RollTo(Math.Max(CurrentCoin, 0));
    }

    private void OnItemChanged(ItemType type, int change)
    {
        if (type == ItemType.Coin)
            OnCoinsChanged(CurrentCoin + change);
    }
}
