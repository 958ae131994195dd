namespace Tesmer;

/// <summary>Where the game asks for advertisements.</summary>
public static class AdsManager
{
    /// <summary>Seconds after which nobody waits for an answer any more.</summary>
    private const float Patience = 45;

    /// <param name="callback">Called when it is over, or when there is none.</param>
    public static void ShowInterstitial(Callback callback) => callback();

    /// <summary>Shows a film for a reward. The player is told when there is none.</summary>
    /// <param name="callback">Called once, whatever happens.</param>
    /// <param name="from">The feature that asks.</param>
    public static void ShowRewardedVideo(Callback<RewardedVideoResult> callback, string from)
    {
        IAds ads = Stage.Services.Ads;
        PanelHelper.StartWaiting(useIcon: true);
        if (ads.IsLoaded(AdKind.RewardedVideo))
            Ask(then => ads.Show(AdKind.RewardedVideo, then), End);
        else
            Ask(then => ads.Load(AdKind.RewardedVideo, then), isLoaded =>
            {
                if (isLoaded == true)
                    ShowRewardedVideo(callback, from);
                else
                    Helper.CheckInternetConnection(Refuse);
            });

        void End(bool? isSeen)
        {
            if (isSeen is not { } hasEarned)
            {
                Refuse(isOnline: true);
                return;
            }
            PanelHelper.StopWaiting();
            callback(hasEarned ? RewardedVideoResult.Rewarded : RewardedVideoResult.Closed);
        }

        void Refuse(bool isOnline)
        {
            PanelHelper.StopWaiting();
            (TextID title, TextID message) = isOnline ? (TextID.Title_End_Rush, TextID.Video_Not_Ready) : (TextID.Title_No_Internet, TextID.Message_No_Internet);
            Callback answer = () => callback(isOnline ? RewardedVideoResult.NotReady : RewardedVideoResult.NoInternet);
            PanelHelper.ShowPopupConfirm(title, message, answer, answer);
        }
    }

    /// <summary>Asks a service that may never answer.</summary>
    /// <param name="answered">Hears the answer, or none after a long silence.</param>
    private static void Ask(Action<Action<bool>> ask, Action<bool?> answered)
    {
        bool isOver = false;
        Manager.Instance.DelayCall(Patience, () => Answer(null));
        ask(result => Answer(result));

        void Answer(bool? result)
        {
            if (isOver)
                return;
            isOver = true;
            answered(result);
        }
    }
}
