using System.Collections.ObjectModel;

namespace Tesmer;

/// <summary>
/// The dress of a season: the pictures that are shown in place of others, as "assets/art/seasons.tsv" lists them. Halloween has its own music too.
/// </summary>
public static class EventAssetBundle
{
    /// <summary>Only seasons have a picture for it.</summary>
    public const string BedEdge = "board/flower-bed-edge";

    private static readonly Lazy<ILookup<SpecialEventType, (string Picture, string Wears)>> _table = new(static () =>
        Assets.Table("art/seasons.tsv", static row => (Season: row.GetEnum<SpecialEventType>("season"), Picture: row.GetText("picture"), Wears: row.GetText("wears")))
            .ToLookup(static row => row.Season, static row => (row.Picture, row.Wears)));

    /// <summary>
    /// Whether a dress is on, until the program ends. That of Halloween changes whole levels: it waits until the player knows them, and can be
    /// switched off.
    /// </summary>
    public static bool Activated => SpecialEventManager.CurrentEventType switch
    {
        SpecialEventType.None => false,
        SpecialEventType.Halloween => RemoteConfig.EventAssetBundleEnabled && SpecialEventManager.EventUnlocked,
        _ => true,
    };

    /// <summary>The music of levels, in place of their own; none in most seasons.</summary>
    public static string? MainGameBGM => Activated && SpecialEventManager.CurrentEventType == SpecialEventType.Halloween ? "HalloweenBGM" : null;

    /// <summary>Whether the season has an area of the map of its own, which stands in the place of all others.</summary>
    public static bool HasOwnMap => Stage.Pictures.Dress.ContainsKey("map/zone-meadow");

    /// <summary>What stands in an area of that map; none on the usual one. Below the first area the last building stands.</summary>
    public static Sprite? GetBuildingDeco(int index)
    {
        if (!HasOwnMap)
            return null;
        int count = 1;
        while (Stage.Pictures.Exists(NameOf(count + 1)))
            count++;
        return Stage.Pictures.Get(NameOf(index < 0 ? count : index % count + 1));

        static string NameOf(int number) => $"meta/christmas-building-{number.ToText()}";
    }

    /// <summary>What lies on the upper edges of flower beds; none in most seasons.</summary>
    public static Sprite? FlowerTop => Stage.Pictures.Dress.ContainsKey(BedEdge) ? Stage.Pictures.Get(BedEdge) : null;

    /// <summary>What children have drawn on the streets.</summary>
    public static IReadOnlyList<Sprite> Drawings =>
        Activated && PictureList.All.TryGetValue($"{SpecialEventManager.CurrentEventType}Drawing", out PictureList? drawings)
            ? [.. drawings.Pictures.Select(static picture => Stage.Pictures.Get(picture))]
            : [];

    /// <summary>The season's pictures that came after the game.</summary>
    private static IReadOnlyDictionary<string, Sprite> Redrawn => SpecialEventManager.CurrentEventType switch
    {
        SpecialEventType.Halloween => HalloweenAssetBundle.Instance?.Pictures,
        SpecialEventType.Thanksgiving => ThanksgivingAssetBundle.Instance?.Pictures,
        SpecialEventType.Xmas => XmasAssetBundle.Instance?.Pictures,
        _ => null,
    } ?? ReadOnlyDictionary<string, Sprite>.Empty;

    /// <summary>
    /// Puts the dress on, or none. Each scene begins with it, before it asks for its pictures. What only a season's own screens show stays in
    /// the dress of the last one: its gifts may still be waiting.
    /// </summary>
    public static void Load()
    {
        Stage.Pictures.Redrawn = Redrawn;
        Stage.Pictures.Dress = _table.Value[SpecialEventManager.LastEventType]
            .Where(static entry => Activated || IsOfSeasons(entry.Picture))
            .ToDictionary(static entry => entry.Picture, static entry => entry.Wears);
    }

    /// <summary>The tables of those screens name the pictures of Halloween.</summary>
    private static bool IsOfSeasons(string picture) => picture.Contains("halloween") || picture.Contains("icon-event-item");
}
