using System.Text.Json;
using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>The page of the settings as it is when everything that it can lead to has an address. As shipped, most of it has none.</summary>
internal static class SettingsPage
{
    private static readonly string[] _pages = ["store", "website", "fan_page", "fan_group", "photos", "news", "films", "feedback"];

    public static void Build()
    {
        Dictionary<string, string> settings = _pages.ToDictionary(static page => $"{page}_url", static page => $"https://tootletown.example/{page}");
        settings["support_mail"] = "help@tootletown.example";
        Stage.PlayerFolder.Write("settings.json", JsonSerializer.SerializeToUtf8Bytes(settings));
        Shot.Show("page:Setting");
    }

    /// <summary>The same with its second tab.</summary>
    public static void BuildCommunity()
    {
        Build();
        Manager.Instance.DelayCall(1, static () =>
        {
            var tabs = new List<TabGroup>();
            Stage.Scenes.Active.Roots.ToList().ForEach(root => root.CollectInChildren(tabs));
            tabs.ForEach(static group => group.Select(1));
        });
    }
}
