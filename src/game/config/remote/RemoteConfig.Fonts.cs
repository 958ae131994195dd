/*
 * Gives each downloadable font two live settings, an address and a version number, which join
 * `BaseController.All` when their fields are made and are read through the properties.
 */
namespace Tesmer;

// Fonts that can be fetched for some languages. An empty address fetches nothing.
public static partial class RemoteConfig
{
    private static readonly StringController _japanesePath = new("japanese_path", "");
    /// <summary>
    /// If the service sends 3, `OnFetched` puts 3 in force and on the device; a later answer
    /// without this key brings back 0 and stores that too.
    /// </summary>
    private static readonly IntController _japaneseBundleVersion = new("japanese_bundle_version", 0);
    private static readonly StringController _koreanPath = new("korean_path", "");
    private static readonly IntController _koreanBundleVersion = new("korean_bundle_version", 0);
    private static readonly StringController _chinesePath = new("chinese_path", "");
    private static readonly IntController _chineseBundleVersion = new("chinese_bundle_version", 0);
    private static readonly StringController _greekPath = new("greek_path", "");
    private static readonly IntController _greekBundleVersion = new("greek_bundle_version", 0);

    /// <summary>
    /// Read anew at each call, so a copy kept by a caller misses later fetches.
    /// </summary>
    public static string JapanesePath => _japanesePath.Value;
    public static int JapaneseBundleVersion => _japaneseBundleVersion.Value;
    public static string KoreanPath => _koreanPath.Value;
    public static int KoreanBundleVersion => _koreanBundleVersion.Value;
    public static string ChinesePath => _chinesePath.Value;
    public static int ChineseBundleVersion => _chineseBundleVersion.Value;

    /// <summary>Holds the Russian letters too.</summary>
    public static string GreekPath => _greekPath.Value;

    /// <summary>
    /// Falls back independently of the path: an answer with only `greek_path` leaves 0 here.
    /// </summary>
    public static int GreekBundleVersion => _greekBundleVersion.Value;
}
