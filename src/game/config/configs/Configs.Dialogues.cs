namespace Tesmer;

// The talks before and after levels. Each is heard once.
public sealed partial class Configs
{
    private static readonly Lazy<List<DialogueData>> _dialogueDatas = new(ReadDialogues);

    /// <summary>Reads the talks in the background: the next level asks whether there is one for it.</summary>
    public static void ReadDialoguesAhead() => Task.Run(static () => _dialogueDatas.Value);

    /// <summary>The talk at a level and place; none when there is no such one.</summary>
    public static DialogueData? GetDialogueData(int level, LocationDialogue location) =>
        _dialogueDatas.Value.Find(dialogue => dialogue.Level == level && dialogue.Location == location);

    /// <summary>Who speaks in a talk, in the order of their first words.</summary>
    public static List<int> GetAmountCharacterInDialogue(int level, LocationDialogue location) =>
        [.. (GetDialogueData(level, location)?.Sentences ?? []).Select(sentence => sentence.IdCharacter).Distinct()];

    /// <summary>Whether a talk was heard. Once a level's last talk was heard, all its others count as heard too.</summary>
    public static bool CheckDialogueWasShowed(int level, LocationDialogue location) =>
        LocalPrefs.HasKey(KeyOf(level, LocationDialogue.win)) || LocalPrefs.HasKey(KeyOf(level, location));

    /// <summary>Whether there is something to hear that was not heard yet.</summary>
    public static bool CheckLevelHasDialogue(int level, LocationDialogue location) =>
        !CheckDialogueWasShowed(level, location) && GetDialogueData(level, location) != null;

    /// <summary>Notes that a talk was heard, or forgets it.</summary>
    public static void SetDialogueShowed(int level, LocationDialogue location, bool isShowed)
    {
        if (isShowed)
            LocalPrefs.SetInt(KeyOf(level, location), 1);
        else
            LocalPrefs.DeleteKey(KeyOf(level, location));
    }

    public static string GetSentence(SentenceData sentence, LanguageType language) => sentence.Sentences.Get((int)language, "");

    private static string KeyOf(int level, LocationDialogue location) =>
        string.Format(FORMAT_SAVE_DIALOGUE, level.ToText(), ((int)location).ToText());

    /// <summary>Each row is a sentence; those of a talk need not stand together. A talk with a damaged one is passed over.</summary>
    private static List<DialogueData> ReadDialogues()
    {
        string[] languages = Enum.GetNames<LanguageType>()[..(int)LanguageType.Limit];
        return [.. CSVReader.Read(RESOURCE_DIALOGUE_TABLEASSET, row => (
                Level: row.GetInt(CSV_LEVEL),
                Location: (LocationDialogue)row.GetInt(CSV_LOCATION),
                Sentence: Stage.Try(() => ReadSentence(row), null)))
            .GroupBy(static row => (row.Level, row.Location), static row => row.Sentence)
            .Where(static talk => !talk.Contains(null))
            .Select(static talk => new DialogueData(talk.Key.Level, talk.Key.Location, [.. talk.OfType<SentenceData>()]))];

        SentenceData? ReadSentence(Dictionary<string, object> row) => new(
            ReadId(row, CSV_ID_CHARACTER, (int)CharacterType.limit), ReadId(row, CSV_ID_EMOTION, CHARACTER_ANIMATION_NAMES.Length), row.GetInt(CSV_ID_EMOTION_EXTRA),
            Array.ConvertAll(languages, language => Read(row, row.ContainsKey(language) ? language : nameof(LanguageType.English))));

        static int ReadId(Dictionary<string, object> row, string column, int count) =>
            row.GetInt(column) is var id && id >= 0 && id < count ? id : throw row.Fault(column, $"number from 0 to {count - 1}");

        static string Read(Dictionary<string, object> row, string language) => TextHelper.ReplaceLineEnds(row.GetText(language).Trim());
    }
}
