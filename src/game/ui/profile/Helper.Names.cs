namespace Tesmer;

public static partial class Helper
{
    private const string DefaultGroup = "English";

    /// <summary>For everybody, when the table is lost.</summary>
    internal const string DefaultName = "Driver";

    /// <summary>Invented names of players, by language, and those for rankings.</summary>
    internal static ILookup<string, string> UserNames => field ??=
        Assets.Table("texts/names.tsv", static row => (Group: row.GetText("group"), Name: row.GetText("name")))
            .ToLookup(static row => row.Group, static row => row.Name);

    /// <summary>Those in the language that is played; English ones in languages that can't be chosen yet.</summary>
    internal static IEnumerable<string> LocalUserNames
    {
        get
        {
            string language = LocalPrefs.GetString(Configs.KEY_LANGUAGE);
            bool isOffered = UserNames.Contains(language) && (int)language.ToEnum<LanguageType>() < TextManager.AvailableLangue;
            return UserNames[isOffered ? language : DefaultGroup];
        }
    }

    /// <summary>A name for a player who has none.</summary>
    public static string RandomUserName() => LocalUserNames.ToList().GetRandom() ?? DefaultName;

    public static List<string> GetRandomUserNames(int count)
    {
        List<string> names = [.. UserNames[DefaultGroup]];
        return [.. Enumerable.Range(0, count).Select(_ => names.GetRandom() ?? DefaultName)];
    }
}
