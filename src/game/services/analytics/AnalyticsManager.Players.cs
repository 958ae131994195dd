/*
 * Reports purchases, advertisements, ratings, cloud saves, complaints and sign-ins, each through
 * Report, which asks the switches before it runs anything. Advertisements are first looked up in
 * two tables that give their name for the analytics service and their type for the protocol. Both
 * purchase reports share AddLogIAP, so that the start and the answer of the store can be compared
 * field by field. The sign-in reports go to the JSON server alone.
 */
using QuillmoorServer.Shared.Enum;
using Tesmer.SavedGame;

namespace Tesmer;

// Purchases, films, and what players do outside of the game.
public static partial class AnalyticsManager
{
    /// <summary>What a film for a reward is called; there is none for more moves.</summary>
    private static readonly Dictionary<RewardedVideoFromType, (string Name, AdsTypeProto Type)> _videos = new()
    {
        [RewardedVideoFromType.DailyRewards] = ("IAP_Daily", AdsTypeProto.RewardsVideoCoin),
        [RewardedVideoFromType.BuyMoreLive] = ("Free_Live", AdsTypeProto.RewardsVideoLive),
        [RewardedVideoFromType.BuyMoreTickets] = ("Free_Ticket", AdsTypeProto.RewardsVideoLive),
        [RewardedVideoFromType.LuckyCards] = ("Lucky_Card", AdsTypeProto.RewardsVideoLuckyCard),
    };

    /// <summary>
    /// Needs a row for each InterstitialFromType: LogShowInterstitial reads it by index, which
    /// throws for a missing one, unlike the lookup of films above.
    /// </summary>
    private static readonly Dictionary<InterstitialFromType, (string Name, AdsTypeProto Type)> _interstitials = new()
    {
        [InterstitialFromType.WinLevel] = ("WinLevel", AdsTypeProto.InterstitalWinLevel),
        [InterstitialFromType.ClaimChallengeRewards] = ("Claim_Reward_Rush", AdsTypeProto.InterstitalClaimRewards),
    };

    /// <summary>The player goes to the store with a product.</summary>
    public static void LogStartIAP(TypeIAP packageType, PathIDType[] paths) => Report(
        protocol: () => EventAnalyticsManager.LogEvent("10_StartIAP", $"{packageType}|{GetPath(paths)}"),
        json: () => LogEvent("StartIAP", SharedDict.AddLogIAP(packageType, paths)));

    /// <summary>The store has answered.</summary>
    public static void LogBuyIAP(TypeIAP packageType, PathIDType[] paths, string? transactionID, bool failed)
    {
        (long fromStart, long fromInstall, int days) = (TimerCounter.TimeFromStart, TimerCounter.TimeFromFirstOpen, TimeHelper.DaysFromFirstOpen);
        // The times were read before this, so both servers get the same ones although their
        // lambdas run one after the other. The stock and the purchase counts are read by AddLogIAP
        // only as the JSON report is built, and show a purchase only if the caller has booked it
        // by then. The transaction goes to the JSON server alone.
        Report(
            protocol: () => EventAnalyticsManager.LogBuyIAP(packageType, paths, fromStart, fromInstall, days, failed),
            json: () => LogEvent("BuyIAP", SharedDict.AddLogIAP(packageType, paths)
                .AddParam(Keys.TransactionID, transactionID).With(Keys.SecondsFromStart, fromStart).With(Keys.SecondsFromFirstOpen, fromInstall)
                .With(Keys.DaysFromFirstOpen, days).AddParam(Keys.Failed, failed)));
    }

    /// <summary>A film was seen to its end. Who reports one of the daily gifts sets <see cref="Params.Days"/> first.</summary>
    public static void LogShowRewardedVideo(RewardedVideoFromType fromType)
    {
        // BuyMoreMoves has no row, so the name and the protocol report below become null and
        // Report skips them. The JSON server still hears of that film, with 3 as its origin.
        bool isKnown = _videos.TryGetValue(fromType, out (string Name, AdsTypeProto Type) video);
        Report(
            service: isKnown ? string.Format(Configs.LOG_EVENT_ADSSDK_REWARD_ADS, video.Name) : null,
            protocol: isKnown ? () => EventAnalyticsManager.LogEventAds(video.Type) : null,
            json: () =>
            {
                // Kept in a local because one origin adds a field to it.
                Dictionary<string, object> dict = SharedDict.With(Keys.From, (int)fromType).WithMaxLevel();
                // Params.Days is read only now, within the call, so a value left from an earlier
                // gift would be sent if the caller hadn't set it anew.
                LogEvent("RewardedVideo", fromType == RewardedVideoFromType.DailyRewards ? dict.With(Keys.Days, Params.Days) : dict);
            });
    }

    /// <summary>
    /// The level comes from Context, not from the caller: report before another level is set there,
    /// or the advertisement is counted for the wrong one.
    /// </summary>
    public static void LogShowInterstitial(InterstitialFromType fromType)
    {
        (string name, AdsTypeProto type) = _interstitials[fromType];
        // The row is looked up before any switch is asked, so an origin without one throws even
        // when nobody listens. WinLevel puts its name into the format for the service and sends 0
        // as its origin in JSON.
        Report(
            service: string.Format(Configs.LOG_EVENT_ADSSDK_INTERSTITIAL, name),
            protocol: () => EventAnalyticsManager.LogEventAds(type),
            json: () => LogEvent("Interstitial", SharedDict
                .With(Keys.From, (int)fromType).WithMaxLevel().With(Keys.LevelType, (int)Context.LevelType).With(Keys.Level, Context.Level)));
    }

    /// <summary>The player went to rate the game.</summary>
    public static void LogRateUs(SceneID sceneID) => Report(
        protocol: () => EventAnalyticsManager.LogEventRateUs(sceneID),
        json: () => LogEvent("RateUs", SharedDict.With(Keys.From, (int)sceneID.ToSceneType()).WithMaxLevel()));

    /// <summary>
    /// The two servers are told opposite things: a success is true for the protocol, but false
    /// under the key for failure in JSON.
    /// </summary>
    public static void LogSyncCloud(bool isSuccess) => Report(
        protocol: () => EventAnalyticsManager.LogEventSyncCloud(isSuccess),
        json: () => LogEvent("SyncCloud", SharedDict.WithMaxLevel().AddParam(Keys.Failed, !isSuccess)));

    /// <summary>A player tells of a fault: with it go the records as they are.</summary>
    public static void SendUserData(string email, string message, string? cloudJson, string[] localJsons) => Report(
        protocol: () => EventAnalyticsManager.PostUserData(new TrackUserData(message, email, Stage.Device.Id, cloudJson ?? "", localJsons)),
        json: () => LogEvent(
            "SendUserData",
            SharedDict.AddParam("email", email).AddParam("message", message).AddParam("userId", GameDataManager.UserID)
                .AddParam("cloudJson", cloudJson).AddParam("localJsons", JsonHelper.JoinLines(localJsons)),
            WriteAsText));

    // The social network: its sign-in tells the other two itself

    public static void LogLoginFacebookSuccess(string fbId, string fbName) => Report(
        json: () => LogEvent("LoginFacebookSuccess", SharedDict.With(Keys.FacebookId, fbId).With(Keys.FacebookName, fbName).WithMaxLevel()));

    /// <summary>The player is signed in, but nobody tells who they are.</summary>
    public static void LogLoginFacebookSuccess(string getError) => Report(
        json: () => LogEvent("LoginFacebookSuccess", SharedDict.With(Keys.Error, getError).WithMaxLevel()));

    /// <summary>
    /// Has the same fields as the report of a sign-in without a known player; only the event name
    /// tells the server that here the sign-in itself failed.
    /// </summary>
    public static void LogLoginFacebookFailed(string error) => Report(
        json: () => LogEvent("LoginFacebookFailed", SharedDict.With(Keys.Error, error).WithMaxLevel()));
}
