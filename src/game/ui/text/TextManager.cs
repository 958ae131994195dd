namespace Tesmer;

/// <summary>The texts of the interface in the player's language, and the choice of that language.</summary>
public static class TextManager
{
    /// <summary>Languages below this number can be chosen.</summary>
    public const int AvailableLangue = 8;

    /// <summary>Languages whose letters need a hand of their own, as the fonts name them.</summary>
    private static readonly Dictionary<LanguageType, string> _hands = new()
    {
        [LanguageType.Japanese] = "ja",
        [LanguageType.Korean] = "ko",
        [LanguageType.ChineseSimplified] = "zh",
    };

    internal static IEnumerable<string> Hands => _hands.Values;

    private static readonly TextTable<TextID> _texts = new("texts/Languages", static line => line.Trim().Replace("\\n", "\n"));

    static TextManager() => Stage.Closed += () => SetLanguage(LanguageType.English);

    public static LanguageType CurrentLanguage { get; private set; }

    /// <summary>Takes the saved language or, at the very first start, the system's.</summary>
    public static void Init(Callback? callback = null)
    {
        string saved = LocalPrefs.GetString(Configs.KEY_LANGUAGE);
        if (saved.Length == 0)
        {
            saved = Stage.Device.Language.ToLanguageType().ToString();
            LocalPrefs.SetString(Configs.KEY_LANGUAGE, saved);
        }
        LanguageType language = Enum.TryParse(saved, out LanguageType known) && Enum.IsDefined(known) ? known : LanguageType.English;
        UIFactory.LoadFallbackFontAssets(language, _ =>
        {
            // Without letters for it the choice stays as it is: they may be there the next time.
            SetLanguage(CanShow(language) ? language : LanguageType.English);
            callback?.Invoke();
        });
    }

    /// <summary>Whether this machine has letters for a language.</summary>
    public static bool CanShow(LanguageType language) =>
        Stage.Fonts.CanWrite(GetText(TextID.Text_Change_Language, language), _hands.GetValueOrDefault(language, ""));

    public static string GetText(TextID textID) => GetText(textID, CurrentLanguage);

    public static string GetText(TextID textID, LanguageType language) => _texts.GetText(textID, language);

    /// <summary>A text with another one in the place of its {0}.</summary>
    public static string GetText(TextID formatID, TextID valueID) => GetTextWithFormat(formatID, GetText(valueID));

    /// <summary>A text with a value in the place of its {0}.</summary>
    public static string GetTextWithFormat(TextID formatID, object? value) => TextHelper.Fill(GetText(formatID), value);

    /// <summary>Changes the language for good. Whoever shows a fixed text hears of it.</summary>
    public static void SetCurrentLanguage(LanguageType language)
    {
        if (language == CurrentLanguage)
            return;
        SetLanguage(language);
        LocalPrefs.SetString(Configs.KEY_LANGUAGE, language.ToString());
        Messenger.Broadcast(EventID.ChangeLanguage, true);
    }

    /// <summary>The pieces in which a text can be shown one after another: words, or letters where words aren't parted.</summary>
    public static string[] SplitText(string text) => CurrentLanguage
        is LanguageType.Japanese or LanguageType.Korean or LanguageType.ChineseSimplified or LanguageType.Hebrew
        ? [.. text.Select(letter => letter.ToString())]
        : text.Split(' ');

    private static void SetLanguage(LanguageType language)
    {
        CurrentLanguage = language;
        Stage.Fonts.Language = _hands.GetValueOrDefault(language, "");
    }
}
