namespace Tesmer;

/// <summary>The membership where it is for sale: what comes with it at once, and what every day brings.</summary>
public sealed class MonthlyPack
{
    private readonly ItemShop _pack;

    /// <param name="beginning">How the names of its parts begin; none when nothing else is for sale there.</param>
    /// <param name="itemStep">From one thing in it to the next.</param>
    public MonthlyPack(LayoutView view, string beginning, float itemStep, Callback<TypeIAP> onBuy)
    {
        _pack = new ItemShop(view, beginning, default, 0, onBuy);
        _pack.SetData(Configs.typeMembershipPack);
        view.SetText(_pack.Part("days"), TextID.Text_reward_days, Membership.Days);
        ShowItems("now item", Configs.GetIAPDataByType(Configs.typeMembershipPack)?.ItemShopDatas ?? []);
        ShowItems("daily item", Membership.DailyGift);

        void ShowItems(string part, IReadOnlyList<ItemData> items) => view.Items(_pack.Part(part), new Vector2(itemStep, 0)).SetDatas(items);
    }

    /// <inheritdoc cref="ItemShop.LoadPrice"/>
    public void LoadPrice() => _pack.LoadPrice();
}
