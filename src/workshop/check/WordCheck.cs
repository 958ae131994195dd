using System.Text.RegularExpressions;
using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>
/// Every text of the game has words, and takes the values that it is given. Names what a language has yet to say of what the English one
/// says, where English is shown until then, and what it says with other values or coloured words in it.
/// </summary>
internal static partial class WordCheck
{
    public const string Ids = "texts/text-ids.tsv";

    /// <summary>How the names of lines begin that wait for a text.</summary>
    private const string Free = "Reserved";

    /// <summary>The folders of texts, and what calls the lines of their files by name.</summary>
    private static readonly (string Folder, Type? Ids)[] _folders =
        [("texts/Languages", typeof(TextID)), ("texts/Texts/Desc", typeof(DescTextID)), ("texts/Texts/Info", typeof(InfoTextID)), ("texts/Texts/Tutorial", null)];

    /// <summary>The kinds of places for texts. Some are measured, and all tell translators how long a text may be.</summary>
    private static readonly string[] _places =
        [.. "badge badge2 banner bubble button caption goal info label line list message none notebody notetitle notice pack quick setting speech tab title".Split(' ')];

    private static readonly LanguageType[] _others = [.. Enum.GetValues<LanguageType>().Where(language => language is > LanguageType.English and < LanguageType.Limit)];

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        foreach ((string folder, Type? ids) in _folders)
            proof.Try(() =>
            {
                string[] english = Read(folder, LanguageType.English);
                var others = new Dictionary<LanguageType, string[]>();
                foreach (LanguageType language in _others)
                    proof.Try(() => others.Add(language, Read(folder, language)));
                proof.Faults.AddRange(Compare(folder, english, others));
                if (ids != null)
                    CheckIds($"{folder}/{LanguageType.English}.txt", english, ids, proof);
            });
        proof.Try(() => CheckNotes(proof));
        proof.Try(() => proof.Faults.AddRange(CheckTalks()));
        return proof.Faults;
    }

    /// <summary>A text without words would be an empty button. A line that nobody calls has none.</summary>
    private static void CheckIds(string file, string[] english, Type ids, Proof proof)
    {
        int last = Enum.GetValues(ids).Cast<int>().Max();
        for (int line = 0; line < Math.Max(english.Length, last + 1); line++)
        {
            string words = line < english.Length ? english[line] : "";
            string? name = Enum.GetName(ids, line) is { } known and not nameof(TextID.Blank_Text) ? known : null;
            proof.Holds(name != null || words == "", $"{file}:{line + 1}: '{words}' belongs to no text");
            proof.Holds(name == null || words != "", $"{file}:{line + 1}: {name} has no words");
            proof.Holds(IsWhole(words), $"{file}:{line + 1}: '{words}' has a bracket alone, or coloured words without an end");
        }
    }

    private static bool IsWhole(string words) =>
        Mark().Replace(words, "").IndexOfAny(['{', '}', '<', '>']) < 0 && Colour().Count(words) == Regex.Count(words, "</m>");

    /// <summary>The notes on the texts are true: their numbers, their names, and the values that the game puts into them.</summary>
    private static void CheckNotes(Proof proof)
    {
        string[] english = Read(_folders[0].Folder, LanguageType.English);
        List<TableRow> rows = Assets.Table(Ids);
        foreach (TableRow row in rows)
            proof.Try(() =>
            {
                int number = (int)row.GetFloat("number");
                proof.Holds(_places.Contains(row["place"]), row.Fault($"'{row["place"]}' is no kind of place: {string.Join(", ", _places)}").Message);
                proof.Holds(row["id"].StartsWith(Free) || (int)row.GetEnum<TextID>("id") == number, row.Fault($"{row["id"]} has another number").Message);
                proof.Holds(MarksOf(Value().Matches(english[number])) == MarksOf(Value().Matches(row["arguments"])),
                    row.Fault($"'{english[number]}' takes other values than its arguments name").Message);
            });
        foreach (string id in Enum.GetNames<TextID>().Except(rows.Select(static row => row["id"])))
            proof.Holds(false, $"{Ids}: there is no line for {id}");
    }

    private static IEnumerable<string> Compare(string folder, string[] english, Dictionary<LanguageType, string[]> others)
    {
        foreach ((LanguageType language, string[] lines) in others.Where(other => other.Value.Length != english.Length))
            yield return $"{folder}/{language}.txt: has {lines.Length} lines, and English {english.Length}";
        for (int i = 0; i < english.Length; i++)
        {
            if (NameMissing(others.Where(other => i >= other.Value.Length || other.Value[i].Length == 0).Select(other => other.Key)) is { } missing && english[i].Length > 0)
                yield return $"{folder}/{LanguageType.English}.txt:{i + 1}: '{english[i]}' is missing in {missing}";
            foreach ((LanguageType language, string[] lines) in others)
                if (i < lines.Length && lines[i].Length > 0 && (!IsWhole(lines[i]) || MarksOf(Mark().Matches(lines[i])) != MarksOf(Mark().Matches(english[i])) || lines[i].Count('|') != english[i].Count('|')))
                    yield return $"{folder}/{language}.txt:{i + 1}: '{lines[i]}' leaves out or adds something to '{english[i]}'";
        }
        foreach ((LanguageType language, string[] lines) in others)
            for (int i = 0; i < lines.Length; i++)
                if (lines[i].Length > 0 && (i >= english.Length || english[i].Length == 0))
                    yield return $"{folder}/{language}.txt:{i + 1}: '{lines[i]}' stands for nothing in English";
    }

    private static IEnumerable<string> CheckTalks() =>
        from row in CSVReader.Read(Configs.RESOURCE_DIALOGUE_TABLEASSET)
        let missing = NameMissing(_others.Where(language => row.GetText(language.ToString()) == ""))
        where missing != null
        select $"{row}: '{row.GetText(nameof(LanguageType.English))}' is missing in {missing}";

    /// <summary>None when there are none.</summary>
    private static string? NameMissing(IEnumerable<LanguageType> languages) => string.Join(", ", languages) is { Length: > 0 } names ? names : null;

    private static string[] Read(string folder, LanguageType language) => Assets.Text($"{folder}/{language}.txt").Split('\n');

    /// <summary>Words may stand in another order in another language.</summary>
    private static string MarksOf(MatchCollection marks) => string.Join(' ', marks.Select(mark => mark.Value).Order());

    [GeneratedRegex(@"\{\d\}|<[^>]*>")]
    private static partial Regex Mark();

    [GeneratedRegex("<m[gpry]>")]
    private static partial Regex Colour();

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Value();
}
