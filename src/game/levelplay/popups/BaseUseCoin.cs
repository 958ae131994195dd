namespace Tesmer;

/// <summary>
/// A popup that sells one thing for coins. Where no menu counts the player's coins, they hang above it, beside what the level still asks for.
/// Who can't pay is led to the shop, and gets the thing at once when they come back with enough.
/// </summary>
public abstract class BaseUseCoin : BasePopupHasButton
{
    protected virtual int Price
    {
        get;
        set
        {
            field = value;
            View.Label("price").Text = value.ToText();
        }
    }

    protected virtual bool CanBuy => GamePrefs.Coins >= Price;

    /// <summary>Whether it lives in a level. There it has a shop of its own, from which players come back.</summary>
    protected virtual bool IsInGame => PanelHelper.GetMainMenu() == null;

    /// <summary>None where the menu counts them.</summary>
    private ICurrentCoin? Counter => IsInGame ? PanelHelper.GetInstance<ICurrentCoin>() : null;

    public override void PlayOpenAnimationCallback(Callback? onComplete = null) => base.PlayOpenAnimationCallback(() =>
    {
        Counter?.OnShow(null);
        onComplete?.Invoke();
    });

    public override void PlayCloseAnimationCallback(Callback? onComplete = null) => HideCurrentCoin(() => base.PlayCloseAnimationCallback(onComplete));

    public override void OnOpenPopup() => MainGame.Instance?.Board.TargetController.SetAbovePopups(true);

    public override void OnClosePopup(bool viaButton)
    {
        MainGame.Instance?.Board.TargetController.SetAbovePopups(false);
        if (viaButton)
            HideCurrentCoin(null);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        MainButton.NeedsCalm = true;
    }

    /// <summary>The coins are taken: here is what they were for.</summary>
    protected abstract void BuySucced();

    protected void ShowPopupUseCoin(Callback? onClose)
    {
        OpenPopup(onClose);
        Counter?.OnShow(VisitShop, PanelHelper.CloseShopIngame, null);
    }

    protected void HideCurrentCoin(Callback? callback)
    {
        if (Counter is { } counter)
            counter.OnHide(callback);
        else
            callback?.Invoke();
    }

    protected override void OnClickButton()
    {
        if (CanBuy)
            Buy();
        else
            NotEnoughCoin();
    }

    protected virtual void NotEnoughCoin()
    {
        if (Counter is not { } counter)
        {
            HideWith(static () => PanelHelper.OpenMainPanel(MainPanelID.ShopIAP));
            return;
        }
        counter.Warn();
        VisitShop(OnShopCloseComplete);
    }

    /// <summary>Takes the coins, now that the popup has gone.</summary>
    protected virtual void BuyProcessing()
    {
        GamePrefs.AddCoins(-Price, broadcast: true);
        BuySucced();
    }

    /// <summary>Also for who comes back from the shop, while the popup is still hidden.</summary>
    private void Buy() => HideCurrentCoin(() => HideWith(BuyProcessing));

    private void VisitShop() => VisitShop(() => PlayOpenAnimationCallback());

    /// <summary>The coins stay on show above the shop.</summary>
    private void VisitShop(Callback onClose)
    {
        if (PanelHelper.HasShopIngame)
            base.PlayCloseAnimationCallback(() => Counter?.OnShowShop(() => PanelHelper.OpenShopIngame(onClose)));
    }

    private void OnShopCloseComplete()
    {
        if (CanBuy)
            Buy();
        else
            PlayOpenAnimationCallback();
    }
}
