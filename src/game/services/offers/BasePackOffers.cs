using Brenvik;

namespace Tesmer;

/// <summary>An offer with several packs, two in a row, on boards of two colours.</summary>
public abstract class BasePackOffers : MultiOffers
{
    private readonly Dictionary<LayoutView, ItemShop> _packs = [];
    private ItemsCreator _views = null!;

    /// <summary>From pack to pack and from row to row, and the same for what is in each.</summary>
    protected abstract (Vector2 Packs, Vector2 Items, int ItemsPerRow) Order { get; }

    public override void OnOpenPopup()
    {
        IReadOnlyList<TypeIAP> products = GetPacks();
        _views.InitItems(products.Count, (view, index) =>
        {
            if (!_packs.TryGetValue(view, out ItemShop? pack))
                _packs[view] = pack = new ItemShop(view, "", Order.Items, Order.ItemsPerRow, OnBuyItem);
            pack.SetData(products[index]);
            view.Root.Name = products[index].ToString();
            // Like a chessboard.
            view.Root.Get<Image>()!.Sprite = Stage.Pictures.Get($"ui/offer-board-{((index / 2 + index) % 2 == 0 ? "orange" : "blue")}");
        });
    }

    protected override void OnCreate()
    {
        _views = View.Items("pack", Order.Packs, perRow: 2);
        SetTitle(TextID.Title_Special_Offer);
    }
}
