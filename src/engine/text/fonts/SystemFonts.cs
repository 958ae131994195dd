using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>The fonts of the player's system: for letters that ours lack, and for all when ours are missing.</summary>
internal static class SystemFonts
{
    private static readonly string[] _folders =
    [
        "/usr/share/fonts",
        "/usr/local/share/fonts",
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".fonts"),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "fonts"),
    ];

    private static List<FontFace>? _files;

    /// <summary>A font that has a letter, or none.</summary>
    public static FontFace? Find(int letter)
    {
        foreach (FontFace known in _files ??= [])
            if (known.Has(letter))
                return known;
        return Match(letter) ?? Search(letter);
    }

    /// <summary>Asks the system, where it can be asked.</summary>
    private static FontFace? Match(int letter)
    {
        int number = 0;
        using SKTypeface? typeface = SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, letter);
        using SKStreamAsset? stream = typeface?.OpenStream(out number);
        if (typeface == null || stream == null)
            return null;
        SKData file = SKData.Create(stream);
        return Keep(new FontFace(typeface.FamilyName, () => file) { Number = number }, letter);
    }

    /// <summary>Looks through the folders where fonts lie on a system that can't be asked.</summary>
    private static FontFace? Search(int letter)
    {
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        foreach (string file in _folders.Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*.?tf", options))
            .OrderByDescending(file => file.Contains("Bold") && !file.Contains("Oblique") && !file.Contains("Italic")))
        {
            using SKTypeface? typeface = SKTypeface.FromFile(file);
            using var font = new SKFont(typeface);
            if (typeface != null && font.ContainsGlyph(letter))
                return Keep(new FontFace(typeface.FamilyName, () => SKData.Create(file)), letter);
        }
        return null;
    }

    private static FontFace? Keep(FontFace face, int letter)
    {
        if (!face.Has(letter))
            return null;
        _files!.Add(face);
        return face;
    }
}
