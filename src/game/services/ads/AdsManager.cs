namespace Tesmer;

/// <summary>Where the game asks for advertisements. Each question gets one answer, whatever happens.</summary>
public static class AdsManager
{
    /// <summary>Seconds of silence after which nobody waits for a film any more.</summary>
    private const float Patience = 45;

    /// <summary>New players have other things to load first.</summary>
    private const float NewPlayerDelay = 5;
    private const float InterstitialDelay = 3;

    private static AdsSdkHelper _interstitial = new(AdKind.Interstitial);
    private static AdsSdkHelper _rewardedVideo = new(AdKind.RewardedVideo);

    static AdsManager() => Stage.Closed += () =>
        (ShowingAd, _interstitial, _rewardedVideo) = (false, new AdsSdkHelper(AdKind.Interstitial), new AdsSdkHelper(AdKind.RewardedVideo));

    /// <summary>One covers the game: that is no pause of it.</summary>
    public static bool ShowingAd { get; private set; }

    public static bool InterstitialLoaded => _interstitial.IsLoaded;

    public static bool RewardedVideoLoaded => _rewardedVideo.IsLoaded;

    /// <summary>Begins to fetch them.</summary>
    public static void Init(bool isPassedLevel1)
    {
        float delay = isPassedLevel1 ? 0 : NewPlayerDelay;
        Manager.Instance.DelayCall(delay, _rewardedVideo.Load);
        Manager.Instance.DelayCall(delay + InterstitialDelay, _interstitial.Load);
    }

    /// <summary>Shows one between two screens, if there is one and the player hasn't bought anything yet.</summary>
    public static void ShowInterstitial(Callback<InterstitialResult> callback)
    {
        if (GamePrefs.AdsRemoved)
            callback(InterstitialResult.Removed);
        else if (InterstitialLoaded)
            Show(AdKind.Interstitial, _interstitial, end => callback(end == null ? InterstitialResult.NotReady : InterstitialResult.Closed));
        else
            callback(InterstitialResult.NotReady);
    }

    /// <summary>Shows a film for a reward. The player is told when there is none.</summary>
    /// <param name="from">The feature that asks, for reports.</param>
    public static void ShowRewardedVideo(Callback<RewardedVideoResult> callback, string from)
    {
        if (!ShowingAd && RewardedVideoLoaded)
            Show(AdKind.RewardedVideo, _rewardedVideo, hasEarned =>
            {
                if (hasEarned is { } earned)
                    callback(earned ? RewardedVideoResult.Rewarded : RewardedVideoResult.Closed);
                else
                    HandleWhenAdsError(from, callback);
            });
        else
            Helper.CheckInternetConnection(isOnline =>
            {
                if (isOnline)
                    HandleWhenAdsError(from, callback);
                else
                    Tell(TextID.Title_No_Internet, TextID.Message_No_Internet, RewardedVideoResult.NoInternet, callback);
            });
    }

    /// <summary>There is no film although the player is online. While the service is known to fail, they get the reward all the same.</summary>
    public static void HandleWhenAdsError(string from, Callback<RewardedVideoResult> callback)
    {
        bool isSkipped = RemoteConfig.AdsError != 0 || LocalPrefs.SkipVideo;
        if (RemoteConfig.LogVideoNotReady)
        {
            string reason = _rewardedVideo.Error is { } error ? $"_{error.Code.ToText()}_{error.Message}" : "";
            AnalyticsManager.LogEvent("14_VideoNotReady", $"{from}{reason}{(isSkipped ? "_skip" : "")}");
        }
        if (isSkipped)
            Tell(TextID.Text_Title_Ads_Error, TextID.Text_Desc_Ads_Error, RewardedVideoResult.Rewarded, callback);
        else
            Tell(TextID.Title_End_Rush, TextID.Video_Not_Ready, RewardedVideoResult.NotReady, callback);
    }

    private static void Tell(TextID title, TextID message, RewardedVideoResult result, Callback<RewardedVideoResult> callback) =>
        PanelHelper.ShowPopupConfirm(title, message, () => callback(result), () => callback(result));

    /// <param name="onEnd">Hears whether the reward was earned, or nothing when the service was silent for too long.</param>
    private static void Show(AdKind kind, AdsSdkHelper helper, Callback<bool?> onEnd)
    {
        IAds ads = Stage.Services.Ads;
        var wait = new ServiceWait(() => ads.IsOnScreen, Patience, useIcon: true);
        ShowingAd = true;
        ads.Show(kind, hasEarned =>
        {
            if (wait.End())
                End(hasEarned);
        });
        wait.Begin(() => End(null));

        void End(bool? hasEarned)
        {
            ShowingAd = false;
            helper.Load();
            onEnd(hasEarned);
        }
    }
}
