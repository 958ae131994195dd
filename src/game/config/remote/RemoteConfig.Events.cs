using System.Globalization;

namespace Tesmer;

// Seasons, and what they bring along.
public static partial class RemoteConfig
{
    /// <summary>How dates of the service look.</summary>
    internal const string DateForm = "d MMMM yyyy";

    private const string Halloween = "halloween2021";
    private const string Thanksgiving = "thanksgiving";
    private const string Xmas = "xmas2020";

    private static readonly BoolController _seasonPassEnabled = new("season_pass_enabled", true);
    private static readonly BoolController _eventAssetBundleEnabled = new("event_asset_bundle_enabled", true);
    private static readonly StringController _halloweenPath = new("halloween_path", "");
    private static readonly IntController _halloweenBundleVersion = new("halloween_bundle_version", 4);
    private static readonly StringController _thanksgivingPath = new("thanksgiving_path", "");
    private static readonly IntController _thanksgivingBundleVersion = new("thanksgiving_bundle_version", 0);
    private static readonly StringController _xmasPath = new("xmas_path", "");
    private static readonly IntController _xmasBundleVersion = new("xmas_bundle_version", 7);
    private static readonly StringController _eventName = new("event_name", "");
    private static readonly StringController _halloweenEndTime = new("halloween_end_time", "5 November 2021");
    private static readonly StringController _thanksgivingEndTime = new("thanksgiving_end_time", "8 December 2020");
    private static readonly StringController _xmasEndTime = new("xmas_end_time", "8 January 2021");

    public static bool SeasonPassEnabled => _seasonPassEnabled.Value;

    /// <summary>The pictures of a season are fetched.</summary>
    public static bool EventAssetBundleEnabled => _eventAssetBundleEnabled.Value;

    public static string HalloweenPath => _halloweenPath.Value;
    public static int HalloweenBundleVersion => _halloweenBundleVersion.Value;
    public static string ThanksgivingPath => _thanksgivingPath.Value;
    public static int ThanksgivingBundleVersion => _thanksgivingBundleVersion.Value;
    public static string XmasPath => _xmasPath.Value;
    public static int XmasBundleVersion => _xmasBundleVersion.Value;

    /// <summary>What a server says under this name counts for nothing, see <see cref="LevelUnlockEvent"/>.</summary>
    internal const string IgnoredKey = "level_unlock_event";

    /// <summary>Seasons open at this level, whatever a server says.</summary>
    public static int LevelUnlockEvent => 28;

    public static string EventName => _eventName.Value;

    /// <summary>The season that runs.</summary>
    public static SpecialEventType CurrentEventType => GetEventType(EventName);

    /// <summary>The season that settings and "assets/tables/seasons.csv" call so; none for any other name.</summary>
    public static SpecialEventType GetEventType(string name) => name switch
    {
        Halloween => SpecialEventType.Halloween,
        Thanksgiving => SpecialEventType.Thanksgiving,
        Xmas => SpecialEventType.Xmas,
        _ => SpecialEventType.None,
    };

    public static DateTime? HalloweenEndTime => ParseTime(_halloweenEndTime.Value);

    public static DateTime? ThanksgivingEndTime => ParseTime(_thanksgivingEndTime.Value);

    public static DateTime? XmasEndTime => ParseTime(_xmasEndTime.Value);

    /// <summary>Reads a date as people write it, "5 November 2021"; none for any other text.</summary>
    public static DateTime? ParseTime(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out DateTime date) ? date : null;

    /// <summary>Whether a season that ends then is over; one without an end never began.</summary>
    public static bool IsPassedTime(DateTime? date) => TimeHelper.IsNowOver(date);

    /// <summary>Switches a season off whose time is over.</summary>
    private static void CheckSpecialEventsFinished()
    {
        bool over = CurrentEventType switch
        {
            SpecialEventType.Halloween => IsPassedTime(HalloweenEndTime),
            SpecialEventType.Thanksgiving => IsPassedTime(ThanksgivingEndTime),
            SpecialEventType.Xmas => IsPassedTime(XmasEndTime),
            _ => false,
        };
        if (over)
            _eventName.Value = "";
    }
}
