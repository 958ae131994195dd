/*
 * Shows the coin counter with two buttons that take turns, a plus that leads to the shop and a
 * close button that leads back. OnShow stores a callback for each way; a press shrinks one button,
 * grows the other and then calls the one that belongs to it. HidePlus and HideClose both go
 * through Shrink, which calls on at once for a button that is already hidden, so the chains work
 * from either state. Opening the counter moves it in front of its siblings.
 */
using Brenvik;
using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// The player's coins, hanging above whatever sells something in a level. Its plus leads to the shop, above which it stays and
/// becomes the way back.
/// </summary>
public sealed class CurrentCoinInGame : Brenvik.BasePopup, ICurrentCoin
{
    /// <summary>
    /// The close button takes all of it and the plus half, so a change in either direction takes
    /// 0.075 + 0.15 = 0.225 seconds.
    /// </summary>
    private const float ButtonTime = 0.15f;

    private StageObject _plus = null!;
    private StageObject _close = null!;
    private BaseButton _shopButton = null!;
    private Callback? _onClickButtonShowShop;
    private Callback? _onClickButtonHideShop;

    public BaseButton BackButtonOfShop => View.Button("shop close");

    public void OnShow(Callback? onClickButtonShowShop, Callback? onClickButtonHideShop, Callback? onComplete)
    {
        (_onClickButtonShowShop, _onClickButtonHideShop) = (onClickButtonShowShop, onClickButtonHideShop);
        // An open counter takes over the new callbacks, comes to the front and turns back to the
        // plus, without opening again.
        if (IsOpen)
        {
            Transform.MoveToLast();
            ShowPlus(onComplete);
            return;
        }
        ShowWayToShop();
        PlayOpenAnimationCallback(onComplete);
    }

    /// <summary>
    /// Leaves the stored callbacks as they are, and an open counter keeps the button that it shows.
    /// </summary>
    public void OnShow(Callback? onComplete)
    {
        if (!IsOpen)
            ShowWayToShop();
        PlayOpenAnimationCallback(onComplete);
    }

    public void OnHide(Callback? onComplete) => PlayCloseAnimationCallback(onComplete);

    /// <summary>
    /// The close button comes only when the opening is over, and onComplete follows once the plus
    /// has shrunk.
    /// </summary>
    public void OnShowShop(Callback? onComplete) => PlayOpenAnimationCallback(() => ShowClose(onComplete));

    public void OnShopHidden(Callback? onComplete) => ShowPlus(onComplete);

    /// <param name="callback">Called when it has come; if it was there already, <paramref name="onComplete"/> is.</param>
    public void OnShowToCollectCoin(Callback? callback, Callback? onComplete)
    {
        // At most one shrink is seen where only one button is showing: the hidden one passes
        // straight on to the next step.
        if (IsOpen)
        {
            HidePlus(() => HideClose(onComplete));
            return;
        }
        SetPlus(false);
        _close.SetActive(false);
        PlayOpenAnimationCallback(callback);
    }

    /// <summary>Draws the eye to the coins, of which there are too few; the shop says the rest.</summary>
    public void Warn()
    {
        Stage.Sound.Play("SwapWarning");
        StageObject icon = View["coin icon"];
        // The last jump may not be over.
        icon.StopAllActions();
        icon.Transform.ResetScale();
        Entity.PlayHighlight(icon);
    }

    /// <summary>Always above what it serves.</summary>
    public override void PlayOpenAnimationCallback(Callback? onComplete = null)
    {
        Transform.MoveToLast();
        base.PlayOpenAnimationCallback(onComplete);
    }

    protected override void OnCreate()
    {
        Behaviour.PostEvent = false;
        View["coin sign"].Add<UserCoins>().Construct(View.Label("coins"), View.Image("coin icon"));
        (_plus, _close) = (View["coin plus"], View["shop close"]);
        _shopButton = View.Button("coin plus", () => ShowClose(_onClickButtonShowShop));
        View.Button("shop close", () => ShowPlus(_onClickButtonHideShop ?? PanelHelper.CloseShopIngame));
    }

    /// <summary>
    /// The callback runs as the close button begins to grow, not when it has grown.
    /// </summary>
    private void ShowClose(Callback? callback) => HidePlus(() =>
    {
        Grow(_close, ButtonTime);
        callback?.Invoke();
    });

    private void ShowPlus(Callback? callback) => HideClose(() =>
    {
        SetPlus(PanelHelper.HasShopIngame);
        Grow(_plus, ButtonTime / 2);
        callback?.Invoke();
    });

    private void HidePlus(Callback? callback)
    {
        // Turned off before the shrinking starts; SetPlus turns it on again.
        _shopButton.Interactable = false;
        Shrink(_plus, ButtonTime / 2, callback);
    }

    private void HideClose(Callback? callback) => Shrink(_close, ButtonTime, callback);

    private void ShowWayToShop()
    {
        SetPlus(PanelHelper.HasShopIngame);
        // It shrinks when the player goes there.
        _plus.Transform.ResetScale();
        _close.SetActive(false);
    }

    private void SetPlus(bool isShown)
    {
        _plus.SetActive(isShown);
        _shopButton.Interactable = isShown;
    }

    private static void Grow(StageObject button, float time)
    {
        button.SetActive(true);
        // Shrink leaves the scale at 0 across, so growing sets its own start and doesn't depend on
        // what came before.
        button.Transform.SetScale(0);
        Tween.Scale(button.Transform, Vector3.One, time).Ease(EaseType.BackOut).Unscaled();
    }

    /// <summary>Nothing can be pressed meanwhile.</summary>
    private void Shrink(StageObject button, float time, Callback? callback)
    {
        // No lock is taken here, and the callback still has to run or the chain that waits for it
        // would stop.
        if (!button.ActiveSelf)
        {
            callback?.Invoke();
            return;
        }
        Stage.Pointers.Lock(this);
        Tween.Scale(button.Transform, new Vector3(0, 0, 1), time).Unscaled().OnComplete(() =>
        {
            // Released and hidden before the callback, which may shrink the other button under a
            // lock of its own.
            Stage.Pointers.Release(this);
            button.SetActive(false);
            callback?.Invoke();
        });
    }
}
