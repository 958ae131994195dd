namespace Tesmer;

// Servers and pages outside. Their addresses stand in "tables/addresses.txt"; where one is empty players are told so.
public sealed partial class Configs
{
    public const bool BrenvikGetUserDataEnabled = false;
    public const bool BrenvikSetUserDataEnabled = false;

    public static string BrenvikUserDataURL => Addresses.Get("user data");

    public static string BrenvikAnalyticsURL => Addresses.Get("analytics");

    /// <summary>The servers of the protocol with binary messages.</summary>
    public static string EndpointAnalytics => Addresses.Get("protocol analytics");

    /// <inheritdoc cref="EndpointAnalytics"/>
    public static string EndpointBusiness => Addresses.Get("protocol business");

    /// <summary>Tells where the player is; empty without such a service. The address holds the key of our account: it belongs into no log.</summary>
    public static string IP_API => Addresses.Get("location") is { Length: > 0 } service
        ? $"{service}/json/?fields=status,message,continent,country,regionName,city,zip,lat,lon,timezone,currency,query&key={Addresses.Get("location key")}"
        : "";

    public static string POLICY_URL => Addresses.Get("privacy");

    public static string FAQ_URL => Addresses.Get("help");

    public static string WEB_STORE_ID_URL => Addresses.Get("store");

    // What the service for advertisements calls ours

    public static string RewardedVideoID => Addresses.Get("rewarded video");

    public static string InterstitialID => Addresses.Get("interstitial");

    /// <summary>Where players can write to, unless a server names another address.</summary>
    internal static string SupportMail => Addresses.Get("support");

    public static void OpenAppStore() => Open("store");

    public static void OpenFacebookFanpage() => Open("fan page");

    public static void OpenFacebookFBGroup() => Open("fan group");

    public static void OpenInsta() => Open("photos");

    public static void OpenTwitter() => Open("news");

    public static void OpenYoutube() => Open("films");

    public static void OpenFeedback() => Open("feedback");

    public static void OpenWebsite() => Open("website");

    /// <summary>Begins a letter to us.</summary>
    public static void OpenContactUs()
    {
        // The address may come from a server: nothing but the receiver is taken from it.
        string receiver = RemoteConfig.SupportMail.Split('?', '&')[0];
        string subject = Uri.EscapeDataString($"User Feedback at version {Stage.Device.AppVersion}");
        WebviewManager.OpenWebsite(receiver != "" ? $"mailto:{receiver}?subject={subject}" : "");
    }

    public static void OpenPolicy() => Open("privacy");

    public static void OpenHelp() => Open("help");

    private static void Open(string page) => WebviewManager.OpenWebsite(Addresses.Get(page));
}
