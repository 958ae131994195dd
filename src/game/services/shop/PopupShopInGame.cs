namespace Tesmer;

/// <summary>The shop over a level. The player's coins hang above it, with the way back.</summary>
public sealed class PopupShopInGame : BasePopup, IShopInGame
{
    private const float GlideDelay = 0.2f;

    private ShopIAP _shop = null!;
    private bool _isAtStore;
    private bool _hasBroughtCoins;

    private static ICurrentCoin Counter => PanelHelper.GetInstance<ICurrentCoin>()!;

    public override void OnOpenPopup()
    {
        BackButton = Counter.BackButtonOfShop;
        _shop.SetCollapseItems();
        _shop.ScrollRect.VerticalPosition = 0.5f;
        _shop.GlideToTop(GlideDelay);
    }

    /// <summary>Whoever came without the coins finds them here, and leaves without them.</summary>
    public override void OnOpenComplete()
    {
        if (_isAtStore || Counter.BackButtonOfShop.Running)
            return;
        _hasBroughtCoins = true;
        Counter.OnShowShop(null);
    }

    public override void OnCloseComplete()
    {
        if (!_hasBroughtCoins || Behaviour.IsOpened)
            return;
        _hasBroughtCoins = false;
        Counter.OnHide(null);
    }

    /// <summary>Free coins land on the player's counter, which goes when they have: without it there would be no way back.</summary>
    protected override void OnCreate() =>
        _shop = Object.Add<ShopIAP>(shop => (shop.View, shop.Buy, shop.OnFreeCoinsTaken) = (View, Buy, static () => Counter.OnShowShop(null)));

    /// <summary>The shop hides meanwhile: the road runs on the popups' manager, which stays.</summary>
    private void Buy(TypeIAP product) => Brenvik.PoolManager.Instance.StartRoutine(VisitStore(product));

    private IEnumerator<Wait?> VisitStore(TypeIAP product)
    {
        _isAtStore = true;
        yield return For(Counter.OnHide);
        yield return For(PlayCloseAnimationCallback);
        yield return For(done => ProcessIAPSystem.BuyItem(product, (_, _) => done()));
        _shop.Refresh();
        Counter.OnShowShop(null);
        yield return For(PlayOpenAnimationCallback);
        _isAtStore = false;
    }
}
