namespace Tesmer;

/// <summary>For those who have bought all offers that are made once: two packs side by side.</summary>
public sealed class PopupTwoOffers : BasePackOffers, IOffer2Pack
{
    protected override (Vector2 Packs, Vector2 Items, int ItemsPerRow) Order => (new Vector2(456, 0), new Vector2(168, 174), 2);

    protected override IReadOnlyList<TypeIAP> GetPacks() => Configs.twoPackTypeIAPs;

    public override void OnOpenPopup()
    {
        PathTypeIDWrap.TwoPack();
        base.OnOpenPopup();
    }
}
