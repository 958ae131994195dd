/*
 * Builds a strip of three boosters into the body of the host popup and handles buying one that has
 * run out. OnCreate reads Host, so Host has to be set before that runs. The host calls
 * ResetSelectdItems for each level it shows, which clears the choice and places the strip. A
 * purchase hides the host and opens a buying popup; bought or not, the way back goes through
 * OnClose, which opens the host again.
 */
namespace Tesmer;

/// <summary>Lets players choose what they take along, below the board of a popup that begins a level.</summary>
public sealed class BeginBoosters : Component
{
    private const float ItemStep = 210;

    /// <summary>Between the board, with what seasons lay at its foot, and the strip.</summary>
    private const float Gap = 20;

    private readonly List<ItemBeginBooster> _itemList = [];
    private LayoutView _strip = null!;

    /// <summary>The popup on which it stands.</summary>
    public BasePopup Host { get; set; } = null!;

    /// <summary>Nothing is chosen for another level than that for which it was.</summary>
    public void ResetSelectdItems()
    {
        _itemList.ForEach(static item => item.IsSelected = false);
        // The strip's middle is put under the board as it stands now, so the board needs its final
        // height and place first. With the board at 100, its bottom at -300 and a strip 200 high,
        // y becomes 100 - 300 - 20 - 100 = -320.
        UIRect board = Host.View["board"].Rect, strip = _strip["strip"].Rect;
        strip.AnchoredPosition = new Vector2(0, board.Transform.LocalPosition.Y + board.Bounds.Bottom - Gap - strip.Height / 2);
    }

    public void ChangeSkin(bool isHardLevel) => _strip.Label("select label").Color = UIFactory.GetTextColor(isHardLevel ? ColorType.Red : ColorType.Blue);

    protected override void OnCreate()
    {
        _strip = Layout.Find("begin-boosters").Build(Host.View.Body.Transform);
        _strip.Root.Transform.MoveToFirst();
        (BeginItemType Type, BuyItemData Offer, bool IsUnlocked, EventID Changed)[] items =
        [
            (BeginItemType.NextCar, BuyItemData.NextCar, GamePrefs.NextCarUnlocked, EventID.NextCarChanged),
            (BeginItemType.AddMove, BuyItemData.AddMove, GamePrefs.AddMoveUnlocked, EventID.AddMovesChanged),
            (BeginItemType.DoubleMana, BuyItemData.DoubleMana, GamePrefs.DoubleManaUnlocked, EventID.DoubleManaChanged),
        ];
        _strip.Items("booster", new Vector2(ItemStep, 0)).InitItems(items.Length, (view, index) =>
        {
            (BeginItemType type, BuyItemData offer, bool isUnlocked, EventID changed) = items[index];
            // The item keeps the unlock state read above, so something unlocked later stays locked
            // in this strip.
            _itemList.Add(new ItemBeginBooster(view, type, offer, isUnlocked, changed, OnBuyItem));
        });
    }

    /// <summary>The popup hides meanwhile.</summary>
    private void OnBuyItem(BuyItemData offer) => Host.PlayCloseAnimationCallback(() =>
    {
        bool isInLevel = MainGame.Instance != null;
        if (isInLevel)
            PathTypeIDWrap.InGameBuyBeginBooster();
        else
            PathTypeIDWrap.MenuBuyBeginBooster();
        // A challenge uses the same buying popup as a running level, even when begun from the
        // menu; the menu's own popup is left for other levels.
        if (isInLevel || Context.LevelType.IsChallenge())
            PanelHelper.ShowPopupBuyItemByCoin(offer, OnBought, OnClose);
        else
            PanelHelper.ShowPopupBuyItemByCoinMenu(offer, OnBought, OnClose);
    });

    private void OnBought(ItemData item)
    {
        PathTypeIDWrap.SetPrevious();
        AnalyticsManager.LogBuyBeginBooster(item);
        OnClose();
    }

    private void OnClose()
    {
        PathTypeIDWrap.SetPrevious();
        Host.PlayOpenAnimationCallback();
    }
}
