/*
 * Parses the shared text once, in the constructor, into two tables that Class and Find then only
 * read. A line that begins with neither class nor instrument becomes a layer of the instrument
 * named last, so the order of the lines counts.
 */
namespace TootleTown.Engine.Synthesis;

/// <summary>What all sounds share: the loudness classes and the instruments.</summary>
internal sealed class Palette
{
    private readonly Dictionary<string, LoudnessClass> _classes = [];
    private readonly Dictionary<string, Instrument> _instruments = [];

    public Palette(string text)
    {
        Instrument? instrument = null;
        foreach (string line in Words.Lines(text))
        {
            string[] words = Words.Split(line);
            // Add throws on a name that is already taken, so a repeated class or instrument cannot
            // replace the earlier one.
            if (words[0] == "class")
                _classes.Add(words[1], new(words[1], Words.Number(words[2]), Words.Number(words[3])));
            else if (words[0] == "instrument")
                _instruments.Add(words[1], instrument = new(Words.Number(words[2]), []));
            else
                (instrument ?? throw new FormatException($"'{line}' belongs to no instrument")).Parts.Add(new Layer(line));
        }
    }

    public LoudnessClass Class(string name) =>
        _classes.TryGetValue(name, out LoudnessClass? found) ? found : throw new FormatException($"'{name}' is no loudness class");

    /// <summary>The instrument of that name, or nothing when there is none.</summary>
    public Instrument? Find(string name) => _instruments.GetValueOrDefault(name);
}
