/*
 * Gives each kind of analytics message a class and an endpoint; the classes have no code of their
 * own. A caller makes a new one and hands its message to Send, inherited from BaseAPIHandler,
 * which passes both to NetworkManager.Dispatch. That reads the attribute by reflection to find the
 * server and the endpoint, and builds the key for unsent messages from the class name. Renaming a
 * class therefore changes its key, and whatever is still kept under the old one is no longer
 * picked up.
 */
namespace Tesmer.Server;

// The kinds of messages that the analytics server takes, each with its place there. Their names are also those under which unsent ones are kept.

[APIHandler("100001", Server.Analytic)]
public sealed class EconomyAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100002", Server.Analytic)]
public sealed class BuyBoosterAnalyticAPIHandler : BaseAPIHandler;

/// <summary>
/// The spelling of the name is part of the key, API_FAIL_IAPAnalyticsAPIHander, so changing it cuts
/// off the messages that are kept under it.
/// </summary>
[APIHandler("100003", Server.Analytic)]
public sealed class IAPAnalyticsAPIHander : BaseAPIHandler;

[APIHandler("100004", Server.Analytic)]
public sealed class WinAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100005", Server.Analytic)]
public sealed class LoseAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100006", Server.Analytic)]
public sealed class UserEngagementAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100007", Server.Analytic)]
public sealed class UseBoosterAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100008", Server.Analytic)]
public sealed class RetryAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100009", Server.Analytic)]
public sealed class SpinLuckyWheelAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100010", Server.Analytic)]
public sealed class BuyMoreMoveAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100011", Server.Analytic)]
public sealed class CreateComboAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100012", Server.Analytic)]
public sealed class AdsAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100013", Server.Analytic)]
public sealed class LoginFBAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100014", Server.Analytic)]
public sealed class GiftCodeAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100015", Server.Analytic)]
public sealed class RateUsAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100016", Server.Analytic)]
public sealed class SyncCloudAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100017", Server.Analytic)]
public sealed class RefillLiveAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100018", Server.Analytic)]
public sealed class OpenStarChestAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100019", Server.Analytic)]
public sealed class PlayRushAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100020", Server.Analytic)]
public sealed class PiggyPackAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("100021", Server.Analytic)]
public sealed class LevelAnalyticDataAPIHandler : BaseAPIHandler;

/// <summary>
/// Dispatch only puts the endpoint behind a slash, here as /20000, so gaps and jumps between the
/// numbers make no difference on this side.
/// </summary>
[APIHandler("20000", Server.Analytic)]
public sealed class MiniGameAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("20001", Server.Analytic)]
public sealed class PlayMiniGameAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("20002", Server.Analytic)]
public sealed class PlayGameAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("20003", Server.Analytic)]
public sealed class RefillAnalyticsAPIHandler : BaseAPIHandler;

[APIHandler("20004", Server.Analytic)]
public sealed class RedeemEventGiftAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("20005", Server.Analytic)]
public sealed class RefreshEventGiftAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("20006", Server.Analytic)]
public sealed class ClaimSeasonRewardsAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("20007", Server.Analytic)]
public sealed class LogEventAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("300000", Server.Analytic)]
public sealed class UseBeginBoosterAnalyticAPIHandler : BaseAPIHandler;

[APIHandler("300001", Server.Analytic)]
public sealed class GetItemAnalyticsAPIHander : BaseAPIHandler;

/// <summary>
/// A kind apart from AdsAnalyticAPIHandler: its unsent messages have a key of their own and don't
/// travel with those for 100012.
/// </summary>
[APIHandler("300002", Server.Analytic)]
public sealed class AdsAnalyticAPIHandler2 : BaseAPIHandler;

/// <summary>
/// PostLocalUserData sends its reports with this kind and logs a refusal. The endpoint is a word
/// here, which works because it is plain text to Dispatch.
/// </summary>
[APIHandler("PostLocalData", Server.Analytic)]
public sealed class PostLocalUserDataAPIHandler : BaseAPIHandler;
