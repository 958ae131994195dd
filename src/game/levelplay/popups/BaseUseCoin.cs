namespace Tesmer;

/// <summary>
/// A popup that sells one thing for coins. The player's coins hang above it. Who can't pay is shown the shop, and gets the
/// thing at once when they come back with enough.
/// </summary>
public abstract class BaseUseCoin : BasePopupHasButton
{
    protected int Price
    {
        get;
        set
        {
            field = value;
            View.Label("price").Text = value.ToText();
        }
    }

    private bool CanBuy => GamePrefs.Coins >= Price;

    /// <summary>The coins are taken: here is what they were for.</summary>
    protected abstract void BuySucced();

    protected override void OnCreate()
    {
        base.OnCreate();
        View["coin sign"].Add<UserCoins>().Construct(View.Label("coins"));
        View.Button("coin plus", () => VisitShop(() => PlayOpenAnimationCallback()));
    }

    protected override void OnClickButton()
    {
        if (CanBuy)
            HideWith(BuyProcessing);
        else
            NotEnoughCoin();
    }

    private void NotEnoughCoin()
    {
        Stage.Sound.Play("SwapWarning");
        Entity.PlayHighlight(View["coin icon"]);
        VisitShop(OnShopCloseComplete);
    }

    private void VisitShop(Callback onClose)
    {
        if (PanelHelper.GetInstance<IShopInGame>() != null)
            PlayCloseAnimationCallback(() => PanelHelper.OpenShopIngame(onClose));
    }

    private void OnShopCloseComplete()
    {
        if (CanBuy)
            HideWith(BuyProcessing);
        else
            PlayOpenAnimationCallback();
    }

    private void BuyProcessing()
    {
        GamePrefs.AddCoins(-Price, broadcast: true);
        BuySucced();
    }
}
