using Brenvik;

namespace Tesmer;

/// <summary>One day of the calendar: a wrapped gift, then what is in it with a button, then a pale memory with a tick.</summary>
internal sealed class ItemDailyReward
{
    private static readonly string[] _gifts = ["pink", "blue", "orange", "purple", "green", "red"];

    private readonly LayoutView _view;
    private readonly ItemsCreator _items;
    private readonly string _picture;
    private readonly Vector2 _rewardsPlace;

    /// <param name="order">From 1 on. The last day's tile is larger than the others, and a pile of gifts lies on it.</param>
    public ItemDailyReward(LayoutView view, int order, Callback<int> onClaim)
    {
        (_view, _items) = (view, view.Items("item", new Vector2(150, 0)));
        _picture = view.Image("gift").Sprite!.Name.EndsWith("pile") ? "meta/daily-tile-7" : "meta/daily-tile";
        _rewardsPlace = view["rewards"].Rect.AnchoredPosition;
        view.SetText("number", order);
        Button = view.Button("claim button", () => onClaim(order - 1));
        if (order > _gifts.Length)
            return;
        view.Image("gift").Sprite = Stage.Pictures.Get($"meta/gift-box-{_gifts[order - 1]}");
        GiftTile.ChangeSides(view, order, "tab", "tick");
    }

    public BaseButton Button { get; }

    /// <summary>Where its gifts can be seen, in the world.</summary>
    public Vector3 Place => _view["rewards"].Transform.Position;

    /// <param name="isFree">No film has to be watched for it.</param>
    public void SetData(IReadOnlyList<ItemData> items, bool isToday, bool isClaimed, bool isFree)
    {
        string state = isClaimed ? "taken" : isToday ? "today" : "normal";
        _view.Root.Get<Image>()!.Sprite = Stage.Pictures.Get($"{_picture}-{state}");
        _view.Image("tab").Sprite = Stage.Pictures.Get($"meta/daily-tab-{state}");
        bool hasButton = isToday && !isClaimed;
        _view["gift"].SetActive(!isToday && !isClaimed);
        _view["rewards"].SetActive(isToday || isClaimed);
        _view["claim button"].SetActive(hasButton);
        _view["video mark"].SetActive(!isFree);
        _view["tick"].SetActive(isClaimed);
        _items.SetDatas(items);
        GiftTile.SetRewards(_view["rewards"], hasButton ? _rewardsPlace : null, isPale: isClaimed);
    }
}
