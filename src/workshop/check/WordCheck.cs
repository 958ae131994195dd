using System.Text.RegularExpressions;
using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>
/// Names what a language has yet to say of what the English one says, where English is shown until then, and what it says with other values
/// or coloured words in it.
/// </summary>
internal static partial class WordCheck
{
    private static readonly string[] _folders = ["texts/Languages", "texts/Texts/Desc", "texts/Texts/Info"];

    private static readonly LanguageType[] _others = [.. Enum.GetValues<LanguageType>().Where(language => language is > LanguageType.English and < LanguageType.Limit)];

    public static IEnumerable<string> Run() => [.. _folders.SelectMany(CheckFolder), .. CheckTalks()];

    private static IEnumerable<string> CheckFolder(string folder)
    {
        string[] english = Read(folder, LanguageType.English);
        Dictionary<LanguageType, string[]> others = _others.ToDictionary(language => language, language => Read(folder, language));
        for (int i = 0; i < english.Length; i++)
        {
            if (NameMissing(others.Where(other => i >= other.Value.Length || other.Value[i].Length == 0).Select(other => other.Key)) is { } missing && english[i].Length > 0)
                yield return $"{folder}: '{english[i]}', line {i + 1}, is missing in {missing}";
            foreach ((LanguageType language, string[] lines) in others)
                if (i < lines.Length && lines[i].Length > 0 && MarksOf(lines[i]) != MarksOf(english[i]))
                    yield return $"{folder}/{language}.txt:{i + 1}: '{lines[i]}' leaves out or adds something to '{english[i]}'";
        }
        foreach ((LanguageType language, string[] lines) in others)
            for (int i = 0; i < lines.Length; i++)
                if (lines[i].Length > 0 && (i >= english.Length || english[i].Length == 0))
                    yield return $"{folder}/{language}.txt:{i + 1}: '{lines[i]}' stands for nothing in English";
    }

    private static IEnumerable<string> CheckTalks() =>
        from row in CSVReader.Read(Configs.RESOURCE_DIALOGUE_TABLEASSET)
        let missing = NameMissing(_others.Where(language => !row.ContainsKey(language.ToString())))
        where missing != null
        select $"{row}: '{row.GetText(nameof(LanguageType.English))}' is missing in {missing}";

    /// <summary>None when there are none.</summary>
    private static string? NameMissing(IEnumerable<LanguageType> languages) => string.Join(", ", languages) is { Length: > 0 } names ? names : null;

    private static string[] Read(string folder, LanguageType language) => Assets.Text($"{folder}/{language}.txt").Split('\n');

    /// <summary>Words may stand in another order in another language.</summary>
    private static string MarksOf(string text) => string.Join(' ', Mark().Matches(text).Select(mark => mark.Value).Order());

    [GeneratedRegex(@"\{\d\}|<[^>]*>")]
    private static partial Regex Mark();
}
