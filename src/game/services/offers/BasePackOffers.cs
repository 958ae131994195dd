using Brenvik;

namespace Tesmer;

/// <summary>An offer with several packs, two in a row, on boards of two colours.</summary>
public abstract class BasePackOffers : MultiOffers
{
    /// <summary>From one pack that unfolds to the next, and how long each takes.</summary>
    private const float NextPack = 0.1f, PackTime = 0.25f;

    private readonly Dictionary<LayoutView, ItemShop> _packs = [];
    private ItemsCreator _views = null!;
    private SpreadingItem _spread = null!;

    /// <summary>From pack to pack and from row to row, and the same for what is in each.</summary>
    protected abstract (Vector2 Packs, Vector2 Items, int ItemsPerRow) Order { get; }

    public override void OnOpenPopup()
    {
        base.OnOpenPopup();
        _views.InitItems(Packs.Count, (view, index) =>
        {
            if (!_packs.TryGetValue(view, out ItemShop? pack))
            {
                _packs[view] = pack = new ItemShop(view, "", Order.Items, Order.ItemsPerRow, OnBuyItem);
                _spread.AddItem(view.Root.Transform);
            }
            pack.SetData(Packs[index]);
            view.Root.Name = Packs[index].ToString();
            // Like a chessboard.
            view.Root.Get<Image>()!.Sprite = Stage.Pictures.Get($"ui/offer-board-{((index / 2 + index) % 2 == 0 ? "orange" : "blue")}");
        });
        _spread.SpreadItems();
    }

    protected override void OnCreate()
    {
        _views = View.Items("pack", Order.Packs, perRow: 2);
        _spread = Object.Add<SpreadingItem>(static spread => (spread.Delay, spread.DurationScale) = (NextPack, PackTime));
        SetTitle(TextID.Title_Special_Offer);
    }
}
