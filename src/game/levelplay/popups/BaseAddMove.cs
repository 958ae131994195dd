/*
 * Sells extra moves through the coin popup of its base: OnShow takes the price from how often
 * moves were bought already and opens the popup, the open and close hooks raise and lower the
 * moves card, and BuySucced, which runs once the coins are taken, hands the moves to the caller's
 * callback.
 */
namespace Tesmer;

/// <summary>Offers more moves for coins. The card with the moves hangs above it, so that the player sees them come.</summary>
public abstract class BaseAddMove : BaseUseCoin
{
    protected const int NumberMoves = Configs.NoMoreMovesAddMoves;

    private Callback<int>? _onKeepPlaying;
    private IShowMoves? _moves;

    public virtual void OnShow(int boughtCount, Callback<int>? onKeepPlaying, Callback? onClose, bool hardLevel)
    {
        PathTypeIDWrap.InGameBuyMoreMove();
        _onKeepPlaying = onKeepPlaying;
        _moves = MainGame.Instance?.MovesCard;
        // The setter also writes the price label, so this comes before the popup opens.
        Price = Configs.GetNoMoreMovesCoins(boughtCount);
        ChangeSkin(hardLevel);
        ShowPopupUseCoin(onClose);
    }

    public override void OnOpenPopup()
    {
        base.OnOpenPopup();
        _moves?.OnUp();
    }

    public override void OnClosePopup(bool viaButton)
    {
        base.OnClosePopup(viaButton);
        _moves?.OnDown();
    }

    protected override void BuySucced()
    {
        AnalyticsManager.LogBuyMoreMoves(Price);
        Stage.Sound.Play("addMovesBuyed");
        _onKeepPlaying?.Invoke(NumberMoves);
    }
}
