namespace Tesmer;

/// <summary>The weekend's offer: four packs, dearer ones for those who have spent more. In a level it can take the place of the shop.</summary>
public sealed class PanelFourOffer : BasePackOffers, IWeekendOffer
{
    protected override (Vector2 Packs, Vector2 Items, int ItemsPerRow) Order => (new Vector2(456, 650), new Vector2(96, 0), 4);

    private static ICurrentCoin? Counter => MainGame.Instance != null ? PanelHelper.GetInstance<ICurrentCoin>() : null;

    protected override IReadOnlyList<TypeIAP> GetPacks() => Configs.GetSpecialWeekendPacks();

    public override void OnOpenPopup()
    {
        if (MainGame.Instance == null)
            PathTypeIDWrap.Weekend();
        else
            BackButton = Counter!.BackButtonOfShop;
        base.OnOpenPopup();
        ShowTimeLeft(static () => Configs.WeekendEndTime);
    }

    /// <summary>Who came to the shop stays there.</summary>
    protected override void OnBought(TypeIAP product)
    {
        if (MainGame.Instance == null)
            base.OnBought(product);
        else
            ShowAgain();
    }

    /// <summary>Over a level the way back leads there, as for who presses it.</summary>
    protected override void Leave()
    {
        if (Counter is { } counter)
            counter.BackButtonOfShop.OnClickButton();
        else
            base.Leave();
    }

    protected override Wait? HideCoins() => Counter is { } counter ? For(counter.OnHide) : null;

    protected override void ShowCoins() => Counter?.OnShowShop(null);
}
