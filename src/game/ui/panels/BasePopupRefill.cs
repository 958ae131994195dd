namespace Tesmer;

/// <summary>Fills up for coins what comes back by itself, lives or tickets, and shows when the next one comes.</summary>
public abstract class BasePopupRefill : BaseUseCoin, IPopupRefill
{
    private Callback<ItemData>? _onSuccess;
    private TimeCountdown2 _countdown = null!;

    protected override string ButtonElement => "refill button";

    protected abstract ItemType RefillItemType { get; }

    protected abstract int CurrentItem { get; }

    protected abstract int MaxItem { get; }

    protected abstract DateTime? FreeItemNextTime { get; }

    protected abstract int OldPrice { get; }

    /// <summary>The element that tells how many there are.</summary>
    protected abstract string NumberElement { get; }

    public void OnShow(Callback<ItemData>? onSuccess, Callback? onCancel)
    {
        _onSuccess = onSuccess;
        ShowPopupUseCoin(onCancel);
    }

    public override void OnOpenPopup() => ShowStock();

    protected override void OnCreate()
    {
        base.OnCreate();
        View.SetText("old price", OldPrice);
        _countdown = View["countdown"].Add<ClockCountdown>();
        _countdown.TextCooldown = View["countdown"].GetOrAdd<SetupText>();
        _countdown.OnFinish = ShowStock;
    }

    /// <summary>The last one may have come back since the click: then there is nothing to pay for.</summary>
    protected override void BuyProcessing()
    {
        if (CurrentItem < MaxItem)
            base.BuyProcessing();
        else
            _onSuccess?.Invoke(new ItemData(RefillItemType, 0));
    }

    /// <summary>More may have come back while the popup was open: they are not paid for.</summary>
    protected override void BuySucced()
    {
        var item = new ItemData(RefillItemType, MaxItem - CurrentItem);
        PanelHelper.ShowReward(item, () => _onSuccess?.Invoke(item));
    }

    private void ShowStock()
    {
        int count = CurrentItem;
        bool isFull = count >= MaxItem;
        View.SetText(NumberElement, count);
        View["countdown label"].SetActive(!isFull);
        MainButton.Interactable = !isFull;
        _countdown.FinishTime = isFull ? null : FreeItemNextTime;
        if (isFull)
            View.SetText("countdown", TextID.Full);
    }

    /// <summary>Counts as a clock does: "12:41".</summary>
    private sealed class ClockCountdown : TimeCountdown2
    {
        protected override string GetText(int seconds) => seconds.ToHHMMSSString();
    }
}
