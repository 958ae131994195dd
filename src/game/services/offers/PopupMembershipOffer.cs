namespace Tesmer;

/// <summary>Sells a gift for every day of a month.</summary>
public sealed class PopupMembershipOffer : MultiOffers, IMembershipOffer
{
    private const float ItemStep = 166, TotalStep = 264;

    private ItemShop _pack = null!;

    protected override IReadOnlyList<TypeIAP> GetPacks() => [Configs.typeMembershipPack];

    public override void OnOpenPopup()
    {
        PathTypeIDWrap.MemeberShip();
        _pack.LoadPrice();
    }

    protected override void OnCreate()
    {
        _pack = new ItemShop(View, "", default, 0, OnBuyItem);
        _pack.SetData(Configs.typeMembershipPack);
        View.SetText("days", TextID.Text_reward_day, Membership.Days);
        View.Items("now item", new Vector2(ItemStep, 0)).SetDatas(Configs.GetIAPDataByType(Configs.typeMembershipPack)!.ItemShopDatas);
        View.Items("daily item", new Vector2(ItemStep, 0)).SetDatas(Membership.DailyGift);
        View.Items("total", new Vector2(TotalStep, 0)).SetDatas(Membership.Total);
        View.Button("info button", static () => PanelHelper.OpenPopup<IMembershipInfo>());
    }

    protected override void OnBought(TypeIAP product)
    {
        PanelHelper.SetActiveSagaIcon(typeof(IMembershipOffer), false);
        ClosePopup();
    }
}
