using System.Text.RegularExpressions;
using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Checks that every language says all that the English one says, with the same values and coloured words in it.</summary>
internal static partial class WordCheck
{
    private static readonly string[] _folders = ["texts/Languages", "texts/Texts/Desc", "texts/Texts/Info"];

    public static IEnumerable<string> Run()
    {
        foreach (string folder in _folders)
        {
            string[] english = Read(folder, LanguageType.English);
            for (LanguageType language = LanguageType.English + 1; language < LanguageType.Limit; language++)
            {
                string[] lines = Read(folder, language);
                if (lines.Length != english.Length)
                    yield return $"{folder}/{language}.txt: it has {lines.Length} lines, and the English one {english.Length}";
                for (int i = 0; i < Math.Min(lines.Length, english.Length); i++)
                    if (lines[i].Length == 0 != (english[i].Length == 0) || MarksOf(lines[i]) != MarksOf(english[i]))
                        yield return $"{folder}/{language}.txt:{i}: '{lines[i]}' leaves out or adds something to '{english[i]}'";
            }
        }
    }

    private static string[] Read(string folder, LanguageType language) => Assets.Text($"{folder}/{language}.txt").Split('\n');

    /// <summary>Words may stand in another order in another language.</summary>
    private static string MarksOf(string text) => string.Join(' ', Mark().Matches(text).Select(mark => mark.Value).Order());

    [GeneratedRegex(@"\{\d\}|<[^>]*>")]
    private static partial Regex Mark();
}
