using Brenvik;

namespace Tesmer;

// Who watches a film gets everything twice. No feature offers that so far.
public sealed partial class PanelReward
{
    private const int Rate = 2;

    private static readonly string[] _offerButtons = ["watch button", "continue button"];

    private bool _isShowAds;
    private bool _watchedAds;

    protected override string[] LastButtons => _isShowAds ? _offerButtons : base.LastButtons;

    /// <summary>Offers it for what is being shown, as long as that still jumps out of the present.</summary>
    public void OnShowWatchAds() => _isShowAds = true;

    protected override void OnCreate()
    {
        base.OnCreate();
        View.Button("watch button", WatchAds);
        View.Button("continue button", OnClickButton);
    }

    /// <summary>Tells whether the player took the offer, if there was one.</summary>
    private void ReportOffer()
    {
        if (_isShowAds)
            AnalyticsManager.LogEvent($"Claim_{SpecialEventManager.CurrentEventType}_Reward", _watchedAds ? "1" : "0");
        _watchedAds = false;
    }

    private void HideOffer()
    {
        _isShowAds = false;
        View["continue button"].Get<ButtonSkin>()!.Color = ColorType.Blue;
        foreach (string button in _offerButtons)
            View[button].SetActive(false);
    }

    private void WatchAds() => AdsManager.ShowRewardedVideo(
        result =>
        {
            if (result != RewardedVideoResult.Rewarded)
                return;
            _watchedAds = true;
            View["watch button"].SetActive(false);
            View["continue button"].Get<ButtonSkin>()!.Color = ColorType.Green;
            MultipleRewards(Rate);
        },
        "");

    /// <summary>Gives what is missing to so many times as much. Of pictures, frames and limits there is only one.</summary>
    private void MultipleRewards(int rate)
    {
        List<ItemData> more = [];
        for (int i = 0; i < Items.Count; i++)
        {
            ItemData item = Items[i];
            if (item.ItemType.ExceptionItemType(includeUnlimitedLive: false))
                continue;
            more.Add(new ItemData(item.ItemType, item.Number * (rate - 1)));
            Change(i, new ItemData(item.ItemType, item.Number * rate));
        }
        Take(more);
    }
}
