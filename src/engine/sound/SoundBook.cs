using System.Reflection;
using System.Text;
using TootleTown.Engine.Synthesis;

namespace TootleTown.Engine;

/// <summary>The sounds as they are written down: a table of all, a text for each, and the palette that they share.</summary>
internal sealed class SoundBook
{
    /// <summary>Changes whenever the synthesiser does; the build stamps it.</summary>
    private static readonly string _synthVersion = typeof(Synth).Assembly
        .GetCustomAttributes<AssemblyMetadataAttribute>().First(stamp => stamp.Key == "SynthVersion").Value!;

    private readonly string _folder;
    private readonly string _paletteText = "";
    private readonly Palette _palette = new("");
    private readonly Synth _synth;
    private readonly Dictionary<string, List<SoundClip>> _lists = [];

    public SoundBook(string folder)
    {
        _folder = folder;
        try
        {
            _paletteText = File.ReadAllText(Path.Combine(folder, "palette.txt"));
            try
            {
                _palette = new Palette(_paletteText);
            }
            catch (FormatException error)
            {
                throw new FormatException($"palette.txt: {error.Message}");
            }
            Clips = [.. TableRow.ReadAll(File.ReadAllText(Path.Combine(folder, "clips.tsv")), "clips.tsv").SelectMany(ClipsOf)];
        }
        catch (Exception error) when (error is FormatException or IOException)
        {
            Faults.Add(error.Message);
        }
        _synth = new Synth(_palette);

        foreach (SoundClip clip in Clips)
        {
            ListOf(clip.Name).Add(clip);
            if (clip.FileName != clip.Name)
                ListOf(clip.FileName).Add(clip);
        }
    }

    /// <summary>All clips in the order of the table. The steps of a series follow each other.</summary>
    public IReadOnlyList<SoundClip> Clips { get; } = [];

    /// <summary>What could not be read; these sounds are left out.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>The clips of a name in the table, or of a file named without folder and ending.</summary>
    public IReadOnlyList<SoundClip> Find(string name) => _lists.TryGetValue(name, out List<SoundClip>? list) ? list : [];

    public LoudnessClass ClassOf(SoundClip clip) => _palette.Class(clip.Line.Class);

    /// <summary>Renders a clip. Any thread may ask.</summary>
    /// <exception cref="FormatException">Its text has a mistake.</exception>
    public Recording Record(SoundClip clip)
    {
        Piece piece = clip.Line.IsScore ? Performance.Of(new Score(clip.Text)) : new Recipe(clip.Text).Read(clip.Step);
        return _synth.Render(piece, ClassOf(clip));
    }

    /// <summary>Names everything that decides how a clip sounds.</summary>
    public string KeyOf(SoundClip clip)
    {
        string[] parts = [_synthVersion, _paletteText, clip.Line.Class, clip.Step.ToString(), clip.Text];
        return Convert.ToHexString(Checksum.Of(Encoding.UTF8.GetBytes(string.Join('\0', parts))));
    }

    private static SoundLine Read(TableRow row) =>
        new(row.GetText("clip"), row.GetText("file"), row["accompanies"], row.GetText("class"), row.GetFloat("seconds"));

    private SoundClip[] ClipsOf(TableRow row)
    {
        string place = "clips.tsv";
        try
        {
            SoundLine line = Read(row);
            if (!File.Exists(Path.Combine(_folder, line.File)))
            {
                Faults.Add(row.Fault($"there is no file 'sound/{line.File}'").Message);
                return [];
            }
            place = line.File;
            string text = File.ReadAllText(Path.Combine(_folder, line.File));
            if (line.IsScore)
                return [new SoundClip(line, text, 0, line.IsMusic)];
            var recipe = new Recipe(text);
            return [.. Enumerable.Range(0, recipe.Count).Select(step => new SoundClip(line, text, step, recipe.Loops))];
        }
        catch (Exception error) when (error is FormatException or IOException)
        {
            Faults.Add(error.Message.StartsWith(place) ? error.Message : $"{place}: {error.Message}");
            return [];
        }
    }

    private List<SoundClip> ListOf(string name)
    {
        if (!_lists.TryGetValue(name, out List<SoundClip>? list))
            _lists.Add(name, list = []);
        return list;
    }
}
