using System.Text.RegularExpressions;
using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>
/// What the game's code names has to be there: sounds, tables of screens, elements, files. Whether an element is in the right table is seen when
/// <see cref="ScreenCheck"/> opens the screen.
/// </summary>
internal static partial class CodeCheck
{
    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        var sounds = new SoundBook(Assets.PathOf("sound"));
        // When none can be read at all, that is told once, with the sounds.
        if (sounds.Clips.Count > 0)
            Check(SoundName(), name => sounds.Find(name).Count > 0, "sound/clips.tsv: there is no sound");
        Check(TableName(), Layout.Names.Contains, "layouts/*.tsv: there is no table");
        string[] elements = [.. Layout.Names.SelectMany(static name => Layout.Get(name).Elements).Select(static element => element.Name)];
        // What lies in a copied row is called without the row's name: "name" for "place 4 name".
        Check(ElementName(), name => Array.Exists(elements, element => element == name || element.EndsWith($" {name}", StringComparison.Ordinal)),
            "layouts/*.tsv: no table has an element");
        string[] files = [.. Assets.Files(""), .. Assets.Files("art").Select(static file => file["art/".Length..])];
        HashSet<string> folders = [.. files.Where(static file => file.Contains('/')).Select(FolderOf)];
        // Words that begin with another folder name something else. The edge of a flower bed is there only in some seasons.
        Check(FileName(), name => !folders.Contains(FolderOf(name)) || name == EventAssetBundle.BedEdge || Array.Exists(files, file => IsMeant(file, name)), "there is no file");
        foreach (string table in Layout.Names.Where(static name => !Source.Names(name)))
            proof.Holds(false, $"layouts/{table}.tsv: nobody opens it");
        return proof.Faults;

        void Check(Regex names, Func<string, bool> exists, string otherwise)
        {
            foreach ((string name, string place) in Source.Find(names))
                proof.Holds(exists(name), $"{otherwise} '{name}': {place} asks for it");
        }
    }

    private static string FolderOf(string file) => file[..file.IndexOf('/')];

    /// <summary>Whether a name is that of a file, with or without its ending, or how several of them begin.</summary>
    private static bool IsMeant(string file, string name) =>
        file.StartsWith(name, StringComparison.Ordinal) && (file.Length == name.Length || name[^1] is '-' or '/' || file[name.Length] is '.' or '-' or '/');

    /// <summary>Such as Stage.Sound.Play("Deploy"), also behind a condition, and [SoundID.Score] = "score".</summary>
    [GeneratedRegex(@"(?<=\bSound(?:\w*\.\w+\([^,()]*|ID\.\w+\] = ))""(\w+)""")]
    private static partial Regex SoundName();

    /// <summary>Such as Layout.Find("shop"), also in the list of popups.</summary>
    [GeneratedRegex(@"(?<=\b(?:Layout\.\w+|Recipe\.Of<\w+>)\()""([\w-]+)""")]
    private static partial Regex TableName();

    /// <summary>Such as View["board"] and choice.Button("start button").</summary>
    [GeneratedRegex(@"(?<=\b_?[vV]iew(?:\[|\.SetText\()|\.(?:Button|Image|Items|Label|List)\()""([^""]+)""")]
    private static partial Regex ElementName();

    /// <summary>Such as "ui/close-button" and $"ui/button-{color}".</summary>
    [GeneratedRegex(@"""([\w-]+/[^""{ ]*)[""{]")]
    private static partial Regex FileName();
}
