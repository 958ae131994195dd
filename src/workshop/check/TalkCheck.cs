/*
 * Checks the table of characters and the dialogue table on which the talks rest. Run looks at the
 * people first, then at the dialogue file as raw lines, where form and repetitions show, and last
 * at the same file through CSVReader, where the numbers get their meaning. Faults gather in one
 * Proof, and a row that can't be read doesn't keep the others from being checked.
 */
using System.Text.RegularExpressions;
using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>The people of the town have names, and in their talks nobody speaks whom the game doesn't know, or with a face that nobody can make.</summary>
internal static partial class TalkCheck
{
    private const string Names = "texts/characters.tsv";
    private const string Talks = $"{Configs.RESOURCE_DIALOGUE_TABLEASSET}.csv";

    /// <summary>Everybody who can talk.</summary>
    public static readonly CharacterType[] People = [.. Enum.GetValues<CharacterType>().Where(static type => type is >= 0 and < CharacterType.limit)];

    /// <summary>
    /// GetNames sorts by value, so cutting at Limit gives the right names only while the languages
    /// are numbered from 0 without gaps.
    /// </summary>
    private static readonly string[] _languages = Enum.GetNames<LanguageType>()[..(int)LanguageType.Limit];

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        proof.Try(() => CheckPeople(proof));
        HashSet<string> known = [];
        proof.Lines(Talks, (line, holds) =>
        {
            // The heading, known by its first column, must name all languages, in whatever order.
            // The pattern for a sentence accepts any number of quoted texts, so the quotes are
            // counted too: with 3 languages there must be 6.
            holds(
                line.StartsWith(Configs.CSV_LEVEL) ? !_languages.Except(line.Split(',')).Any() : Sentence().Count(line) == 1 && line.Count('"') == 2 * _languages.Length,
                $"is no sentence: five numbers, and the words in {_languages.Length} languages, each between quotes");
            holds(known.Add(line), "the same sentence stands there twice");
        });
        // CheckSentence stops at the first value that can't be read, so each row gets its own Try.
        foreach (Dictionary<string, object> row in CSVReader.Read(Configs.RESOURCE_DIALOGUE_TABLEASSET))
            proof.Try(() => CheckSentence(row, proof), row.ToString()!);
        return proof.Faults;
    }

    private static void CheckPeople(Proof proof)
    {
        List<TableRow> rows = Assets.Table(Names);
        // Rows must follow the order of the enum, because talks name a speaker by number alone.
        proof.InOrder(Names, rows.Select(static row => (row.ToString(), row["id"])), People.Select(static type => type.ToString()));
        foreach (TableRow row in rows)
            foreach (string column in _languages.Append("number"))
                proof.Try(() => proof.Holds(row.GetText(column).Length <= Configs.MaxCharacterUserName, row.Fault($"'{row[column]}' in column {column} is too long for a name").Message));
        // Compared as text with the row's position from 0: the third row must say "2", and "02"
        // would be a fault.
        for (int i = 0; i < rows.Count; i++)
            proof.Holds(rows[i]["number"] == i.ToText(), rows[i].Fault($"has number {i.ToText()} in talks").Message);
    }

    /// <summary>
    /// Casting a number to an enum never fails, so each value is tested for being defined. Speakers
    /// are looked up in People instead, which leaves out the end marker limit and anything
    /// negative.
    /// </summary>
    private static void CheckSentence(Dictionary<string, object> row, Proof proof)
    {
        Holds(Enum.IsDefined((LocationDialogue)row.GetInt(Configs.CSV_LOCATION)), Configs.CSV_LOCATION, "place for a talk");
        Holds(row.GetInt(Configs.CSV_LEVEL) is var level && level > 0 && level <= LevelConfig.MaxLevel, Configs.CSV_LEVEL, "level");
        Holds(People.Contains((CharacterType)row.GetInt(Configs.CSV_ID_CHARACTER)), Configs.CSV_ID_CHARACTER, "one of the town");
        Holds(row.GetInt(Configs.CSV_ID_EMOTION) >= 0 && Enum.IsDefined((CharacterAnimation)row.GetInt(Configs.CSV_ID_EMOTION)), Configs.CSV_ID_EMOTION, "emotion");
        // Moods are matched as text against the ids of the pictures, and -1 skips that search.
        int mood = row.GetInt(Configs.CSV_ID_EMOTION_EXTRA);
        Holds(mood == -1 || PictureList.All["Mood"].Ids.Contains(mood.ToText()), Configs.CSV_ID_EMOTION_EXTRA, "mood: write -1 for none");

        void Holds(bool truth, string column, string what) => proof.Holds(truth, $"{row}: '{row.GetText(column)}' in column {column} is no {what}");
    }

    /// <summary>
    /// The numbers may be negative, as a mood of -1 needs. No quote can stand inside a text, and
    /// the anchors make the whole line match, so the count is 0 or 1.
    /// </summary>
    [GeneratedRegex("""^(-?\d+,){5}"[^"]*"(,"[^"]*")*$""")]
    private static partial Regex Sentence();
}
