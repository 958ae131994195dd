namespace TootleTown.Engine;

/// <summary>Effects described in a table; its first lines explain every column.</summary>
public sealed class EffectTable
{
    private static readonly Library<EffectTable> _known = new(static name => Stage.Try(() => Parse(Assets.Text(name), name, leavesOut: true), new EffectTable(name)));

    private readonly Dictionary<string, Effect> _effects = [];
    private readonly Dictionary<string, EffectDress> _dresses = [];
    private readonly string _name;
    private readonly string _folder;

    private EffectTable(string name) => (_name, _folder) = (name, Path.GetFileName(Path.GetDirectoryName(name)) ?? "");

    /// <summary>All effects, as the table lists them.</summary>
    public IReadOnlyCollection<Effect> Effects => _effects.Values;

    /// <summary>What the words in the table stand for when no other dress says so.</summary>
    public EffectDress UsualDress { get; } = new(null);

    internal IEnumerable<EffectDress> Dresses => _dresses.Values.Append(UsualDress);

    /// <summary>Reads a table among the assets, for example "art/effects/effects.tsv". Each is read once, without what is damaged.</summary>
    public static EffectTable Load(string name) => _known.Get(name);

    /// <summary>Reads effects from a text.</summary>
    /// <param name="name">Names the text in messages; its folder holds the pictures without a folder.</param>
    /// <exception cref="FormatException">The text is wrong; the message names it and the line.</exception>
    public static EffectTable Parse(string text, string name) => Parse(text, name, leavesOut: false);

    private static EffectTable Parse(string text, string name, bool leavesOut)
    {
        var table = new EffectTable(name);
        new EffectReader(table, name, leavesOut).Read(text);
        return table;
    }

    /// <summary>An effect. One that the table lacks is told in the log, and shows nothing.</summary>
    public Effect Get(string name) =>
        Stage.Try(() => Find(name) ?? throw new FormatException($"{_name}: there is no effect '{name}'"), new Effect(this, name, "", "", ""));

    /// <summary>The dress of a name; the usual one when the table has no other.</summary>
    public EffectDress Dress(string name) => _dresses.GetValueOrDefault(name, UsualDress);

    internal Effect? Find(string name) => _effects.GetValueOrDefault(name);

    internal Effect Add(Effect effect)
    {
        _effects.Add(effect.Name, effect);
        return effect;
    }

    internal EffectDress AddDress(string name) => _dresses[name] = new EffectDress(UsualDress);

    /// <summary>The full name of a picture, which may be a word in braces.</summary>
    internal string PictureOf(string picture, EffectDress dress)
    {
        if (picture.StartsWith('{'))
            picture = dress.Find(picture)!;
        return picture.Contains('/') ? picture : $"{_folder}/{picture}";
    }

    /// <summary>The colours behind a colour or a word.</summary>
    internal Color[] ColorsOf(string color, EffectDress dress) =>
        [.. (color.StartsWith('#') ? color : dress.Find(color)!).Split('|').Select(Color.Parse)];
}
