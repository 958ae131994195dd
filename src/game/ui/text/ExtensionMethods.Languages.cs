namespace Tesmer;

public static partial class ExtensionMethods
{
    private static readonly Dictionary<string, LanguageType> _systemLanguages = new()
    {
        ["ja"] = LanguageType.Japanese,
        ["fr"] = LanguageType.French,
        ["ru"] = LanguageType.Russian,
        ["de"] = LanguageType.German,
        ["ko"] = LanguageType.Korean,
        ["es"] = LanguageType.Spanish,
        ["zh"] = LanguageType.ChineseSimplified,
    };

    /// <summary>Where Chinese is written with the old characters, which we don't have.</summary>
    private static readonly string[] _traditionalChinese = ["zh-TW", "zh-HK", "zh-MO", "zh-Hant"];

    /// <summary>The language to begin with on a system with this one, such as "de" or "pt-BR"; English when we don't offer it.</summary>
    public static LanguageType ToLanguageType(this string systemLanguage) => _traditionalChinese.Any(systemLanguage.StartsWith)
        ? LanguageType.English
        : _systemLanguages.GetValueOrDefault(systemLanguage.Split('-')[0]);
}
