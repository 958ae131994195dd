/*
 * Offers coins for a watched video and counts down to the next offer. A click leads through
 * OnClickButton to the ad, and OnResult stores the next end time, redraws and shows the reward.
 * The constructor only wires the view, so its owner has to call Refresh for the first state; the
 * countdown gets Refresh as its OnFinish.
 */
using QuillmoorServer.Shared.Enum;

namespace Tesmer;

/// <summary>The coins that a card of the house brings, once a day.</summary>
public sealed class ItemFreeVideoCoin
{
    private readonly LayoutView _view;
    private readonly TimeCountdown2 _countdown;
    private readonly Callback? _onTaken;
    private bool _isWatching;

    /// <param name="onTaken">Called when the player has got them.</param>
    public ItemFreeVideoCoin(LayoutView view, Callback? onTaken)
    {
        (_view, _onTaken) = (view, onTaken);
        view.SetText("free coins amount", $"+{Coins.Sum(static item => item.Number).ToText()}");
        view.Button("free coins button", OnClickButton);
        _countdown = view["free coins"].Add<TimeCountdown2>(countdown =>
            (countdown.TextCooldown, countdown.OnFinish) = (view["free coins time"].GetOrAdd<SetupText>(), Refresh));
    }

    private static IReadOnlyList<ItemData> Coins => Configs.GetIAPDataByType(Configs.typeVideoCoin)?.ItemShopDatas ?? [];

    public void Refresh()
    {
        bool hasCoins = GamePrefs.HasFreeVideoCoins;
        // Without coins in the pack the card stays hidden. It also hides while none are ready and
        // no end time is stored, as there is nothing to count down to.
        _view["free coins"].SetActive(Coins.Count > 0 && (hasCoins || GamePrefs.FreeCoinsVideoEndTime != null));
        _view["free coins button"].SetActive(hasCoins);
        _view["free coins time plate"].SetActive(!hasCoins);
        if (!hasCoins)
            _countdown.Follow(static () => GamePrefs.FreeCoinsVideoEndTime);
    }

    private void OnClickButton()
    {
        if (_isWatching)
            return;
        // Set before the ad is asked for: if the answer came at once, setting it afterwards would
        // leave the button dead.
        _isWatching = true;
        AdsManager.ShowRewardedVideo(OnResult, "");
    }

    private void OnResult(RewardedVideoResult result)
    {
        _isWatching = false;
        if (result != RewardedVideoResult.Rewarded)
            return;
        AnalyticsServiceEvents.LogEvent(string.Format(Configs.LOG_EVENT_ADSSDK_REWARD_ADS, "IAP_Free_Coin"));
        if (RemoteConfig.ProtobufLogEventEnabled)
            EventAnalyticsManager.LogEventAds(AdsTypeProto.RewardsVideoCoin);
        // Stored before Refresh, which reads it.
        GamePrefs.FreeCoinsVideoEndTime = TimeHelper.GetNextDateTime(Configs.FreeChestSeconds);
        GamePrefs.NewFreeVideoCoin = true;
        Refresh();
        PanelHelper.ShowReward([.. Coins], _view["free coins picture"].Transform.Position, _onTaken);
    }
}
