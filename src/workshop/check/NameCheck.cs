using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Names that the game gives to new players must pass for typed ones, none longer than a player may write, and every language has some.</summary>
internal static class NameCheck
{
    private const string File = "texts/names.tsv";

    /// <summary>Those with whom the game fills rankings.</summary>
    private const string Rivals = "Ranking";

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        List<TableRow> rows = Assets.Table(File);
        foreach (TableRow row in rows)
        {
            string name = row["name"];
            bool fits = name.Length is > 0 and <= Configs.MaxCharacterUserName && name == name.WithoutMarks().Trim();
            proof.Holds(fits, row.Fault($"'{name}' can't be a player's name").Message);
            proof.Holds(row["group"] == Rivals || Enum.TryParse(row["group"], out LanguageType _), row.Fault($"'{row["group"]}' is no language").Message);
        }
        IEnumerable<string> needed = Enum.GetNames<LanguageType>()[..TextManager.AvailableLangue].Append(Rivals);
        foreach (string group in needed.Except(rows.Select(static row => row["group"])))
            proof.Holds(false, $"{File}: there are no names for {group}");
        return proof.Faults;
    }
}
