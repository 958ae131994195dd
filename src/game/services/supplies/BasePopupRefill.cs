namespace Tesmer;

/// <summary>
/// Fills up for coins what comes back by itself, lives or tickets, and shows when the next one comes. Who has none left may get one for
/// a film now and then.
/// </summary>
public abstract class BasePopupRefill : BaseUseCoin, IPopupRefill
{
    /// <summary>What the free button needs below the others, and how far all go up for it.</summary>
    private const float FreeHeight = 186, FreeRise = 90;

    private Callback<ItemData>? _onSuccess;
    private bool _isFreeShown;
    private TimeCountdown2 _countdown = null!;

    protected override string ButtonElement => "refill button";

    protected abstract ItemType RefillItemType { get; }

    protected abstract int CurrentItem { get; }

    protected abstract int MaxItem { get; }

    protected abstract DateTime? FreeItemNextTime { get; }

    protected abstract int OldPrice { get; }

    /// <summary>Tells that there are more or fewer, or that the player may own another number of them.</summary>
    protected abstract EventID Changed { get; }

    /// <summary>The element that tells how many there are.</summary>
    protected abstract string NumberElement { get; }

    /// <summary>What is full costs nothing.</summary>
    protected override bool CanBuy => IsFull || base.CanBuy;

    /// <summary>Whether there is something for a film now.</summary>
    protected virtual bool HasFree => false;

    private bool IsFull => CurrentItem >= MaxItem;

    public void OnShow(Callback<ItemData>? onSuccess, Callback? onCancel)
    {
        _onSuccess = onSuccess;
        ShowPopupUseCoin(onCancel);
    }

    public override void OnOpenPopup()
    {
        base.OnOpenPopup();
        ShowStock();
        if (View.Has("free button"))
            ShowFree(HasFree);
    }

    /// <summary>Something was given for a film: the next one waits.</summary>
    protected virtual void OnSetNextTimeFreeVideo()
    {
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        View.SetText("old price", OldPrice);
        if (View.Has("free button"))
        {
            View.HangFromTop("board");
            View["free button"].SetActive(false);
            View.Button("free button", () => Brenvik.PoolManager.Instance.StartRoutine(WatchFilm()));
        }
        _countdown = View["countdown"].Add<ClockCountdown>();
        _countdown.TextCooldown = View["countdown"].GetOrAdd<SetupText>();
        _countdown.OnFinish = ShowStock;
        Messenger.AddListener<int>(Changed, OnChanged);
    }

    protected override void OnGone() => Messenger.RemoveListener<int>(Changed, OnChanged);

    /// <summary>All may have come back while the popup was open: then there is nothing to pay for, and the player goes on.</summary>
    protected override void BuyProcessing()
    {
        if (IsFull)
            _onSuccess?.Invoke(new ItemData(RefillItemType, 0));
        else
            base.BuyProcessing();
    }

    /// <summary>More may have come back while the popup was open: they are not paid for.</summary>
    protected override void BuySucced()
    {
        var item = new ItemData(RefillItemType, MaxItem - CurrentItem);
        PanelHelper.ShowBought([item], PlaceOf(NumberElement), () => _onSuccess?.Invoke(item));
    }

    private void ShowFree(bool isShown)
    {
        if (_isFreeShown == isShown)
            return;
        _isFreeShown = isShown;
        View["free button"].SetActive(isShown);
        View.SetText("free amount", PanelHelper.FormatNumberReward(RemoteConfig.FreeLiveVideo));
        View["board"].Rect.Height += isShown ? FreeHeight : -FreeHeight;
        foreach (Transform part in View.Body.Transform.Children)
            part.Object.Rect.AnchoredPosition += new Vector2(0, isShown ? FreeRise : -FreeRise);
    }

    private IEnumerator<Wait?> WatchFilm()
    {
        var result = RewardedVideoResult.Closed;
        yield return For(PlayCloseAnimationCallback);
        yield return For<RewardedVideoResult>(done => AdsManager.ShowRewardedVideo(done, $"Refill{RefillItemType}"), answer => result = answer);
        if (result == RewardedVideoResult.Rewarded)
        {
            OnSetNextTimeFreeVideo();
            yield return For(done => PanelHelper.ShowReward([new ItemData(RefillItemType, RemoteConfig.FreeLiveVideo)], PlaceOf(NumberElement), done));
        }
        yield return For(PlayOpenAnimationCallback);
        if (result == RewardedVideoResult.Rewarded)
            Tween.PunchScale(View[NumberElement].Transform, new Vector3(0.3f, 0.3f, 0), 0.5f, 4);
    }

    private void OnChanged(int _) => ShowStock();

    private void ShowStock()
    {
        bool isFull = IsFull;
        View.SetText(NumberElement, CurrentItem);
        // Before the first challenge nothing comes back yet: then there is no time to tell.
        bool hasTime = isFull || FreeItemNextTime != null;
        foreach (string element in (ReadOnlySpan<string>)["countdown plate", "clock", "countdown"])
            View[element].SetActive(hasTime);
        View["countdown label"].SetActive(hasTime && !isFull);
        _countdown.Follow(() => IsFull ? null : FreeItemNextTime);
        if (isFull)
            View.SetText("countdown", TextID.Full);
    }

    /// <summary>Counts as a clock does: "12:41".</summary>
    private sealed class ClockCountdown : TimeCountdown2
    {
        protected override string GetText(int seconds) => seconds.ToHHMMSSString();
    }
}
