using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Names that the game gives to new players must pass for typed ones: none longer than a player may write.</summary>
internal static class NameCheck
{
    private const string File = "texts/names.tsv";

    public static IEnumerable<string> Run() =>
        from row in Assets.Table(File)
        let name = row["name"]
        where name.Length is 0 or > Configs.MaxCharacterUserName || name != name.WithoutMarks().Trim()
        select $"{File}: '{name}' can't be a player's name";
}
