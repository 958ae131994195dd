namespace Tesmer;

/// <summary>The outside servers, as "tables/addresses.txt" names them. Nothing is asked of one whose address is empty.</summary>
public static class Addresses
{
    private static readonly Dictionary<string, string> _all = Read(Stage.Try(() => Assets.Text("tables/addresses.txt"), ""));

    /// <summary>Tells the date with every answer.</summary>
    public static string Time => Get("time");

    /// <summary>Answers whoever has a connection.</summary>
    public static string Probe => Get("probe");

    /// <summary>Pictures of players; {0} is the player's id in their social network.</summary>
    public static string Picture => Get("picture");

    /// <summary>The address behind a name; empty when the file has none.</summary>
    public static string Get(string name) => _all.GetValueOrDefault(name, "");

    private static Dictionary<string, string> Read(string text) => text.ToLines()
        .Where(line => !line.StartsWith('#') && line.Contains('='))
        .ToLookup(line => line[..line.IndexOf('=')], line => line[(line.IndexOf('=') + 1)..].Trim())
        .ToDictionary(static line => line.Key, static line => line.First());
}
