namespace Tesmer;

/// <summary>
/// The languages that the game speaks. The player's choice is kept by its name. A new one stands behind the last one that players can
/// take, which <see cref="TextManager.AvailableLangue"/> counts; its words are files of its name and columns below "assets/texts/",
/// its help is a folder in "assets/pages/", and its row in the choice stands in "assets/layouts/popup-language.tsv". Where the system speaks
/// it, the game begins in it as soon as <see cref="ExtensionMethods.ToLanguageType"/> knows its two letters.
/// </summary>
public enum LanguageType
{
    English = 0,
    Japanese = 1,
    French = 2,
    Russian = 3,
    German = 4,
    Korean = 5,
    Spanish = 6,
    ChineseSimplified = 7,
    Portuguese = 8,
    Italian = 9,
    Hebrew = 10,
    Dutch = 11,

    /// <summary>How many there are.</summary>
    Limit = 12,
}
