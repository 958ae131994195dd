namespace Tesmer;

/// <summary>Letters that the main font lacks, for languages whose players the service sends some.</summary>
public sealed class FallbackFontAssetBundle : BaseAssetBundle<FallbackFontAssetBundle>
{
    private static readonly Dictionary<LanguageType, FontFace> _fonts = [];

    private FontFace? _font;

    static FallbackFontAssetBundle() => Stage.Closed += _fonts.Clear;

    /// <summary>The font that came last.</summary>
    public static FontFace? FontAsset => Instance?._font;

    /// <summary>Whether there is a font to fetch for a language.</summary>
    public static bool IsOffered(LanguageType language) => Find(language).Link.Length > 0;

    /// <summary>Gets the font of a language, at once if it is there already.</summary>
    /// <param name="callback">Gets none when it doesn't come.</param>
    /// <param name="showWaiting">Keeps the player waiting for it.</param>
    /// <returns>Whether there is none to wait for: then nobody is called back.</returns>
    public static bool LoadFontFontAsset(LanguageType language, Callback<FontFace?>? callback, bool showWaiting = false)
    {
        if (_fonts.TryGetValue(language, out FontFace? known))
        {
            callback?.Invoke(known);
            return false;
        }
        (string link, int version, string fontName) = Find(language);
        if (link.Length == 0)
            return true;
        if (showWaiting)
            PanelHelper.StartWaiting(useIcon: true);
        Load(link, version, fontName, isLoaded =>
        {
            if (showWaiting)
                PanelHelper.StopWaiting();
            FontFace? font = isLoaded ? FontAsset : null;
            if (font != null)
                _fonts[language] = font;
            callback?.Invoke(font);
        }, timeout: -1);
        return false;
    }

    protected override bool Take(string name, byte[] content) => (_font = FontFace.FromFile(name, content)) != null;

    private static (string Link, int Version, string FontName) Find(LanguageType language) => language switch
    {
        LanguageType.Japanese => (RemoteConfig.JapanesePath, RemoteConfig.JapaneseBundleVersion, "Japanese"),
        LanguageType.Russian => (RemoteConfig.GreekPath, RemoteConfig.GreekBundleVersion, "Greek"),
        LanguageType.Korean => (RemoteConfig.KoreanPath, RemoteConfig.KoreanBundleVersion, "Korean"),
        LanguageType.ChineseSimplified => (RemoteConfig.ChinesePath, RemoteConfig.ChineseBundleVersion, "Chinese"),
        _ => ("", 0, ""),
    };
}
