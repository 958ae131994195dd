namespace Tesmer;

// Pages that players can open. As long as no service names another one, "tables/addresses.txt" says where each is.
public static partial class RemoteConfig
{
    /// <summary>By their names in that table. The live setting of "fan page" is "fan_page_url".</summary>
    private static readonly Dictionary<string, StringController> _pages =
        ((string[])["store", "website", "privacy", "help", "fan page", "fan group", "photos", "news", "films", "feedback"])
        .ToDictionary(static page => page, static page => new StringController($"{page.Replace(' ', '_')}_url", Addresses.Get(page)));

    /// <summary>The address of a page; empty while there is none.</summary>
    public static string GetPage(string name) => _pages[name].Value;
}
