/*
 * Runs one cell of the booster strip and redraws it when the choice or the number in stock
 * changes. The number is read from GamePrefs once and then follows the event given to the
 * constructor. A click on a locked item tells at which level it opens, one in stock is chosen or
 * put back, and one that has run out goes to the buying callback. The choice is passed on to
 * MainGame at once.
 */
using Brenvik;

namespace Tesmer;

/// <summary>One of the things that can be taken along into a level: chosen, in stock, for sale, or not open yet.</summary>
public sealed class ItemBeginBooster
{
    private readonly LayoutView _view;
    private readonly BeginItemType _type;
    private readonly BuyItemData _offer;
    private readonly bool _isUnlocked;
    private readonly Callback<BuyItemData> _onBuyItem;
    private int _numberItem;

    /// <param name="changed">Tells of another number.</param>
    public ItemBeginBooster(LayoutView view, BeginItemType type, BuyItemData offer, bool isUnlocked, EventID changed, Callback<BuyItemData> onBuyItem)
    {
        _view = view;
        _type = type;
        _offer = offer;
        _isUnlocked = isUnlocked;
        _onBuyItem = onBuyItem;
        view.Root.Name = type.ToString();
        view.Image("picture").Sprite = UIFactory.GetSpriteItemRewards(offer.ItemData.ItemType);
        view.Image("picture").Material = isUnlocked ? Material.Default : Material.Grey;
        if (!isUnlocked)
            Lock.Add(view["picture"], view["picture"].Rect.Width / 2);
        view.Root.Add<CommonButton>().Clicked += Select;
        // The setter calls Show, so this also draws the cell for the first time.
        NumberItem = GamePrefs.GetBeginItemCount(type);
        Messenger.AddListener<int>(changed, number => NumberItem = number);
    }

    /// <summary>Whether the player takes it along.</summary>
    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            // Told on each set, even to the same value, so a reset to false clears the choice
            // there too.
            MainGame.SetBeginItem(_type, value);
            Show();
        }
    }

    private int NumberItem
    {
        set
        {
            _numberItem = value;
            Show();
        }
    }

    private void Select()
    {
        // The lock is tested first, so a locked item can't be chosen even with some in stock.
        if (!_isUnlocked)
            PanelHelper.ShowUnlockAtLevel(LevelUnlockFunctionTableAsset.Instance.GetLevelUnlockBeginItem(_type));
        else if (_numberItem > 0)
            IsSelected = !IsSelected;
        else
            _onBuyItem(_offer);
    }

    /// <summary>
    /// A chosen item shows only its tick. Otherwise an unlocked one with 3 in stock shows the count
    /// badge and "3", one with 0 shows the plus badge without a number, and a locked one shows
    /// neither.
    /// </summary>
    private void Show()
    {
        _view["tick"].SetActive(IsSelected);
        _view["badge"].SetActive(_isUnlocked && !IsSelected);
        _view["count"].SetActive(_isUnlocked && !IsSelected && _numberItem > 0);
        _view.Image("badge").Sprite = Stage.Pictures.Get(_numberItem > 0 ? "screen/badge-count" : "screen/badge-plus");
        _view.SetText("count", _numberItem.ToText());
    }
}
