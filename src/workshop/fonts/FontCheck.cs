using System.Text;
using System.Text.RegularExpressions;
using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop;

/// <summary>Finds letters of the game's texts that no font has.</summary>
internal static partial class FontCheck
{
    private static readonly string _folder = System.IO.Path.Combine(Assets.Baked, "fonts");

    /// <summary>So many letters of a file are named: without a font it may lack a thousand.</summary>
    private const int Told = 5;

    /// <summary>Whether the build could fetch any.</summary>
    public static bool HasFonts => Directory.Exists(_folder) && Directory.GetFiles(_folder, "*.ttf", SearchOption.AllDirectories).Length > 0;

    public static IEnumerable<string> Run() => MissingLetters().Concat(Table());

    /// <summary>The table of fonts; and those which it names, but nobody has.</summary>
    private static IEnumerable<string> Table()
    {
        var proof = new Proof();
        proof.Try(() =>
        {
            foreach (TableRow row in Assets.Table(Fonts.Table))
                proof.Try(() =>
                {
                    proof.Holds(Package().IsMatch(row.GetText("package")), row.Fault("its package isn't written as @fontsource/FAMILY@VERSION").Message);
                    proof.Holds(File.Exists(Fonts.PathOf(row["package"], row.GetText("file"))), row.Fault("there is no such font").Message);
                    proof.Holds(row["language"] == "" || TextManager.Hands.Contains(row["language"]), row.Fault($"no language asks for letters of '{row["language"]}': {string.Join(", ", TextManager.Hands)}").Message);
                    proof.Holds(row.GetFloat("bolder") is >= 0 and < 0.1f, row.Fault("is made too bold").Message);
                });
        });
        return proof.Faults;
    }

    private static IEnumerable<string> MissingLetters()
    {
        foreach (string file in Assets.Files("texts"))
        {
            var missing = new HashSet<Rune>();
            (int line, int first) = (1, 0);
            // Not as an asset that is read: letters say nothing about what stands there.
            foreach (Rune letter in File.ReadAllText(Assets.PathOf(file)).EnumerateRunes())
            {
                if (letter.Value == '\n')
                    line++;
                else if (!Rune.IsControl(letter) && !Stage.Fonts.Has(letter) && missing.Add(letter) && missing.Count == 1)
                    first = line;
            }
            if (missing.Count > 0)
                yield return $"{file}:{first}: no font has {string.Join(", ", missing.Take(Told).Select(static letter => $"'{letter}' (U+{letter.Value:X4})"))}{(missing.Count > Told ? $" and {missing.Count - Told} more" : "")}";
        }
    }

    [GeneratedRegex(@"^@fontsource/[a-z0-9-]+@\d+\.\d+\.\d+$")]
    private static partial Regex Package();
}
