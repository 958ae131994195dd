using System.Text;

namespace TootleTown.Workshop;

/// <summary>Finds letters of the game's texts that no font has.</summary>
internal static class FontCheck
{
    public static IEnumerable<string> Run()
    {
        foreach (string file in Assets.Files("texts"))
        {
            var seen = new HashSet<Rune>();
            int line = 1;
            // Not as an asset that is read: letters say nothing about what stands there.
            foreach (Rune letter in File.ReadAllText(Assets.PathOf(file)).EnumerateRunes())
            {
                if (letter.Value == '\n')
                    line++;
                else if (!Rune.IsControl(letter) && !Stage.Fonts.Has(letter) && seen.Add(letter))
                    yield return $"{file}:{line}: no font has '{letter}' (U+{letter.Value:X4})";
            }
        }
    }
}
