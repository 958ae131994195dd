namespace TootleTown.Engine;

/// <summary>What the tags of a text can name. The game fills in its own.</summary>
public static class TextVocabulary
{
    /// <summary>Finishes, for &lt;material="NAME"&gt;.</summary>
    public static Dictionary<string, TextLook> Looks { get; } = [];

    /// <summary>Pictures by short names or numbers, for &lt;sprite index=NAME&gt;. Those of the assets need no entry: "ui/coin".</summary>
    public static Dictionary<string, string> Pictures { get; } = [];

    /// <summary>Colours, for &lt;color=NAME&gt;.</summary>
    public static Dictionary<string, Color> Colors { get; } = new()
    {
        ["black"] = Color.Black,
        ["white"] = Color.White,
        ["red"] = Color.Parse("#F03A3F"),
        ["green"] = Color.Parse("#52C83B"),
        ["blue"] = Color.Parse("#219FF7"),
        ["yellow"] = Color.Parse("#FFC31F"),
        ["purple"] = Color.Parse("#7E37D4"),
        ["orange"] = Color.Parse("#FF8420"),
    };
}
