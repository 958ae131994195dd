/*
 * Offers more moves for the usual price or for a video. Both the video and the question about
 * giving up first play this popup's closing animation; it then either plays the opening one again
 * or ends.
 */
namespace Tesmer;

/// <inheritdoc cref="IRushAddMoveOption"/>
public sealed class PopupRushAddMoveOption : BaseRushAddMove, IRushAddMoveOption
{
    /// <summary>
    /// Kept because the video's result comes only after OnShow has returned.
    /// </summary>
    private Callback<int>? _onWatchAds;

    public void OnShow(int boughtCount, Callback<int>? onKeepPlaying, Callback<int>? onWatchAds, Callback? onClose, bool hardLevel)
    {
        _onWatchAds = onWatchAds;
        OnShow(boughtCount, onKeepPlaying, onClose, hardLevel);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        View.SetText("video moves", PanelHelper.FormatNumberReward(Configs.NoMoreMovesVideoAddMoves));
        View.Button("video button", () => PlayCloseAnimationCallback(() => AdsManager.ShowRewardedVideo(OnWatched, "ChallengeAddMoves")));
    }

    /// <summary>Who wants to keep playing sees the offer again.</summary>
    protected override void ShowConfirm() => PlayCloseAnimationCallback(() =>
        PanelHelper.Show<IConfirmCloseRushAddMove>(popup => popup.ShowConfirm(() => PlayOpenAnimationCallback(), () => ClosePopup()), () => ClosePopup()));

    private void OnWatched(RewardedVideoResult result)
    {
        if (result != RewardedVideoResult.Rewarded)
        {
            // Without a reward the offer comes back as it was: OnShow is not run again, so its
            // callbacks stay.
            PlayOpenAnimationCallback();
            return;
        }
        AnalyticsManager.LogBuyMoreMoves(0);
        HideWith(() => _onWatchAds?.Invoke(Configs.NoMoreMovesVideoAddMoves));
    }
}
