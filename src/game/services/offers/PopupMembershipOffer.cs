/*
 * Passes its single pack to the buying flow of MultiOffers and draws it with a MonthlyPack, built
 * once on creation, whose price is loaded anew at each opening.
 */
namespace Tesmer;

/// <summary>Sells a gift for every day of a month.</summary>
public sealed class PopupMembershipOffer : MultiOffers, IMembershipOffer
{
    private const float ItemStep = 166, TotalStep = 264;

    private MonthlyPack _pack = null!;

    protected override IReadOnlyList<TypeIAP> GetPacks() => [Configs.typeMembershipPack];

    public override void OnOpenPopup()
    {
        base.OnOpenPopup();
        PathTypeIDWrap.MemeberShip();
        _pack.LoadPrice();
    }

    protected override void OnCreate()
    {
        _pack = new MonthlyPack(View, "", ItemStep, OnBuyItem);
        View.Items("total", new Vector2(TotalStep, 0)).SetDatas(Membership.Total);
        View.Button("info button", static () => PanelHelper.OpenPopup<IMembershipInfo>());
    }

    /// <summary>
    /// Replaces the base's step, so the popup closes after a purchase without asking whether the
    /// store still suggests the pack.
    /// </summary>
    protected override void OnBought(TypeIAP product)
    {
        PanelHelper.SetActiveSagaIcon(typeof(IMembershipOffer), false);
        ClosePopup();
    }
}
