namespace Tesmer;

// Servers, and what is told to them.
public static partial class RemoteConfig
{
    private static readonly BoolController _brenvikLogEventEnabled = new("brv_log_event_enabled_2", true);
    private static readonly BoolController _protobufLogEventEnabled = new("protobuf_log_event_enabled", true);
    private static readonly StringController _userDataURL = new("user_data_url", Configs.BrenvikUserDataURL);
    private static readonly StringController _analyticsURL = new("analytics_url", Configs.BrenvikAnalyticsURL);
    private static readonly StringController _endpointBusiness = new("protocol_business_url", Configs.EndpointBusiness);
    private static readonly StringController _endpointAnalytics = new("protocol_analytics_url", Configs.EndpointAnalytics);
    private static readonly IntController _getRequestTimeout = new("get_request_timeout", 5);
    private static readonly IntController _rankingTimeout = new("ranking_timeout", 15);
    private static readonly BoolController _getUserDataEnabled = new("get_user_data_enabled", Configs.BrenvikGetUserDataEnabled);
    private static readonly BoolController _setUserDataEnabled = new("set_user_data_enabled", Configs.BrenvikSetUserDataEnabled);
    private static readonly IntController _newRanking = new("New_Ranking", 1);
    private static readonly BoolController _remoteCommandEnabled = new("remote_command_enabled", false);
    private static readonly BoolController _remoteGiftEnabled = new("remote_gift_enabled", false);
    private static readonly StringController _supportMail = new("support_mail", Configs.SupportMail);
    private static readonly IntController _requiredVersion = new("required_version", 0);
    private static readonly StringController _forceUpdateVersions = new("force_update_versions", "");
    private static readonly StringController _giftCode = new("gift_code", "");

    public static bool BrenvikLogEventEnabled => _brenvikLogEventEnabled.Value;
    public static bool ProtobufLogEventEnabled => _protobufLogEventEnabled.Value;
    public static string UserDataURL => _userDataURL.Value;
    public static string AnalyticsURL => _analyticsURL.Value;

    /// <summary>The servers of the protocol with binary messages.</summary>
    public static string EndpointBusiness => _endpointBusiness.Value;

    /// <inheritdoc cref="EndpointBusiness"/>
    public static string EndpointAnalytics => _endpointAnalytics.Value;

    /// <summary>Seconds.</summary>
    public static int GetRequestTimeout => _getRequestTimeout.Value;

    /// <summary>Seconds.</summary>
    public static int RankingTimeout => _rankingTimeout.Value;

    /// <summary>The player's state is read from the grouped store.</summary>
    public static bool GetUserDataEnabled => _getUserDataEnabled.Value;

    /// <summary>The player's state is written there too.</summary>
    public static bool SetUserDataEnabled => _setUserDataEnabled.Value;

    public static bool RemoteCommandEnabled => _remoteCommandEnabled.Value;
    public static bool RemoteGiftEnabled => _remoteGiftEnabled.Value;
    public static string SupportMail => _supportMail.Value;

    /// <summary>A gift code for everybody.</summary>
    public static string GiftCode => _giftCode.Value;

    // Switches of older versions that are on for good, whatever the service still says

    public static bool NewRanking => true;
    public static bool BrenvikServerEnabled => true;
    public static bool BrenvikCloudEnabled => true;
    public static bool AnalyticsSdkLogEventEnabled => true;

    /// <summary>Whether a version of the program is too old to go on: older than the required one, and listed if there is a list.</summary>
    public static bool IsForceUpdate(int version) =>
        version < _requiredVersion.Value
        && (_forceUpdateVersions.Value == "" || Array.Exists(_forceUpdateVersions.Value.Split(ItemSeparator), listed => listed.ToInt(0) == version));
}
