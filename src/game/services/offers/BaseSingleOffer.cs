namespace Tesmer;

/// <summary>An offer with one pack, whose name stands on its sign.</summary>
public abstract class BaseSingleOffer : MultiOffers
{
    private const float ItemStep = 178;

    private ItemShop _pack = null!;

    public override void OnOpenPopup()
    {
        base.OnOpenPopup();
        _pack.SetData(Packs[0]);
        ItemShop.ShowName(View, "title", Packs[0]);
    }

    protected override void OnCreate() => _pack = new ItemShop(View, "", new Vector2(ItemStep, 0), int.MaxValue, OnBuyItem);
}
