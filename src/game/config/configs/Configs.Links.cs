namespace Tesmer;

// Servers and pages outside. Their addresses stand in "tables/addresses.txt". What leads to a page without one isn't shown.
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

    public static string POLICY_URL => RemoteConfig.GetPage("privacy");

    public static string FAQ_URL => RemoteConfig.GetPage("help");

    public static string WEB_STORE_ID_URL => RemoteConfig.GetPage("store");

    // What the service for advertisements calls ours

    public static string RewardedVideoID => Addresses.Get("rewarded video");

    public static string InterstitialID => Addresses.Get("interstitial");

    /// <summary>Where players can write to, unless a server names another address.</summary>
    internal static string SupportMail => Addresses.Get("support");

    /// <summary>There is a place where players can say what they think of the game.</summary>
    public static bool HasAppStore => WEB_STORE_ID_URL != "";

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
        WebviewManager.OpenWebsite($"mailto:{receiver}?subject={subject}", receiver);
    }

    public static void OpenPolicy() => OpenOwn(POLICY_URL, "privacy");

    public static void OpenHelp() => OpenOwn(FAQ_URL, "help");

    private static void Open(string page) => WebviewManager.OpenWebsite(RemoteConfig.GetPage(page));

    /// <summary>Opens a page on the web, else the one that the game brings along: in the player's language, or in English where there is none.</summary>
    private static void OpenOwn(string address, string page)
    {
        string own = $"pages/{TextManager.CurrentLanguage}/{page}.html";
        if (address != "")
            WebviewManager.OpenWebsite(address);
        else
            WebviewManager.OpenFile(Assets.PathOf(Assets.Exists(own) ? own : $"pages/{LanguageType.English}/{page}.html"));
    }
}
