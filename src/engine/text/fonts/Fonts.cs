using System.Globalization;
using System.Text;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>The fonts that texts are written with, in the order in which letters look for themselves.</summary>
public sealed class Fonts
{
    /// <summary>Its first lines explain it.</summary>
    internal const string Table = "fonts/fonts.tsv";

    private readonly List<FontFamily> _families = [];
    private readonly List<FontFamily> _order = [];
    private readonly HashSet<int> _missing = [];
    private readonly List<string> _missingFiles = [];
    private readonly FontFace _empty = new("none", static () => SKData.Empty);

    internal Fonts()
    {
        Assets.Table(Table, Read);
        _order.AddRange(_families);
        if (_missingFiles.Count > 0)
            Stage.Log.Warn($"{_missingFiles.Count} fonts are missing, the system's serve instead: build with npm on the path to fetch them");
    }

    /// <summary>The language that is played, in two letters: "ja". Japanese and Chinese write many signs differently.</summary>
    public string Language { get; set => Change(ref field, value); } = "";

    /// <summary>A font that came later. What the main font can't write is looked for there first; none for most languages.</summary>
    public FontFace? Fallback { get; set => Change(ref field, value); }

    /// <summary>Files that the build could not fetch.</summary>
    public IReadOnlyList<string> MissingFiles => _missingFiles;

    /// <summary>Grows when texts must look for their letters anew.</summary>
    internal int Version { get; private set; }

    /// <summary>Whether the game's own fonts have a letter.</summary>
    public bool Has(Rune letter) => IsInvisible(letter.Value) || _families.Exists(family => family.Find(letter.Value) != null);

    /// <summary>Whether a word can be written on this machine, with our fonts or the system's. It reads none of ours.</summary>
    /// <param name="language">The word's <see cref="Language"/>.</param>
    public bool CanWrite(string word, string language = "")
    {
        foreach (Rune letter in word.EnumerateRunes())
            if (!IsInvisible(letter.Value) && !IsOurs(letter.Value) && Fallback?.Has(letter.Value) != true && SystemFonts.Find(letter.Value) == null)
                return false;
        return true;

        bool IsOurs(int letter) => _families.Exists(family => (family.Language == "" || family.Language == language) && family.Covers(letter));
    }

    /// <summary>Reads the fonts of a text in the background, before it is shown: thousands of signs take their time.</summary>
    /// <param name="whenDone">Called at the beginning of a frame; a run without a window waits for the fonts instead.</param>
    public void Preload(string text, Action whenDone)
    {
        FontFamily[] order = [.. _order];
        if (!Stage.Pictures.Live)
        {
            Find();
            whenDone();
            return;
        }
        Task.Run(Find).ContinueWith(_ => Stage.Post(whenDone));

        void Find()
        {
            foreach (Rune letter in text.EnumerateRunes())
                Array.Find(order, family => family.Find(letter.Value) != null);
        }
    }

    /// <summary>The first family that has all letters of a word, or none.</summary>
    internal FontFamily? FamilyOf(ReadOnlySpan<char> word)
    {
        foreach (FontFamily family in _order)
            if (HasAll(family, word))
                return family;
        return null;
    }

    /// <summary>The font of a single letter. When there is none, an empty frame stands for it, and the log names it once.</summary>
    internal FontFace FaceOf(int letter)
    {
        foreach (FontFamily family in _order)
            if (family.Find(letter) is { } face)
                return face;
        if (!_missing.Contains(letter))
        {
            if (SystemFonts.Find(letter) is { } system)
                return system;
            _missing.Add(letter);
            // Without ours it is no wonder, and has been said.
            if (_missingFiles.Count == 0)
                Stage.Log.Warn($"no font has the letter '{char.ConvertFromUtf32(letter)}' (U+{letter:X4})");
        }
        return letter == 'A' ? _empty : FaceOf('A');
    }

    /// <summary>Whether a letter only steers its neighbours or parts them, as thin blanks do: no font needs to have it.</summary>
    internal static bool IsInvisible(int letter) =>
        letter is 0xAD or 0xFEFF or (>= 0x2000 and <= 0x200F) or (>= 0x202A and <= 0x202F) or (>= 0x205F and <= 0x206F) or (>= 0xFE00 and <= 0xFE0F);

    /// <summary>
    /// Where the build puts a font. It lies there unpacked: the system reads only the parts of the file that somebody looks into, and a font of
    /// thousands of signs takes little memory.
    /// </summary>
    internal static string PathOf(string package, string file) =>
        Path.Combine(Assets.Baked, "fonts", Path.GetFileName(package), Path.ChangeExtension(file, ".ttf"));

    /// <summary>Sets what decides where letters are looked for first.</summary>
    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Order();
    }

    private void Order()
    {
        _order.Clear();
        _order.AddRange(_families.OrderByDescending(family => family.Language == "").ThenByDescending(family => family.Language == Language));
        if (Fallback != null)
            _order.Insert(Math.Min(_order.Count, 1), new FontFamily(Fallback.Name, "", [Fallback]));
        Version++;
    }

    private static bool HasAll(FontFamily family, ReadOnlySpan<char> word)
    {
        foreach (Rune letter in word.EnumerateRunes())
            if (!IsInvisible(letter.Value) && family.Find(letter.Value) == null)
                return false;
        return true;
    }

    private void Read(TableRow row)
    {
        (string package, string file, string language) = (row.GetText("package"), row.GetText("file"), row["language"]);
        string path = PathOf(package, file);
        if (!File.Exists(path))
        {
            _missingFiles.Add(file);
            return;
        }
        string name = package[..package.LastIndexOf('@')];
        if (_families.Find(family => family.Name == name && family.Language == language) is not { } family)
            _families.Add(family = new FontFamily(name, language, []));
        family.Faces.Add(new FontFace(file, () => SKData.Create(path)) { Letters = ReadLetters(row), Bolder = row.GetFloat("bolder") });
    }

    /// <summary>Reads the first and the last letter, "0400-04FF".</summary>
    private static (int First, int Last) ReadLetters(TableRow row) =>
        row["letters"].Split('-') is [string first, string last]
        && int.TryParse(first, NumberStyles.HexNumber, null, out int from) && int.TryParse(last, NumberStyles.HexNumber, null, out int to)
            ? (from, to)
            : throw row.Fault($"'{row["letters"]}' in column letters is no range: write 0400-04FF");
}
