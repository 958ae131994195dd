using System.Collections.ObjectModel;

namespace Tesmer;

/// <summary>
/// The table of a screen or popup, "assets/layouts/NAME.tsv": what stands where and looks how. Designers move things in
/// it; code binds to the elements by their names.
/// </summary>
public sealed class Layout
{
    /// <summary>As they are written in tables.</summary>
    private static readonly Dictionary<string, LayoutStyle> _styles = Enum.GetValues<LayoutStyle>().ToDictionary(static style => style.ToString().ToLowerInvariant());

    private static readonly Library<Layout> _known = new(static name => Make(name, Assets.Table($"layouts/{name}.tsv", ReadElement)));

    /// <summary>Those that can be done without, as far as they can be read.</summary>
    private static readonly Library<Layout> _found = new(static name => Stage.Try(() => Get(name), new Layout(name, [])));

    private Layout(string name, List<LayoutElementData> elements) => (Name, Elements) = (name, elements);

    public string Name { get; }

    /// <summary>From the lowest to the topmost.</summary>
    public IReadOnlyList<LayoutElementData> Elements { get; }

    /// <summary>The names of all tables.</summary>
    public static IEnumerable<string> Names => Assets.Files("layouts", "*.tsv").Select(file => System.IO.Path.GetFileNameWithoutExtension(file));

    /// <summary>The table of a name, read once: for screens without which nobody could play. A damaged line is left out.</summary>
    /// <exception cref="FormatException">There is nothing in it; the message names the file.</exception>
    public static Layout Get(string name) => _known.Get(name);

    /// <summary>The same for all others: a table that is lost has no elements.</summary>
    public static Layout Find(string name) => _found.Get(name);

    /// <summary>Reads all tables in the background.</summary>
    public static void ReadAhead() => _known.ReadAhead(Names);

    /// <summary>Builds the screen below a parent that is as large as the view.</summary>
    public LayoutView Build(Transform parent) => new(this, new StageObject(Name, parent), isPopup: false);

    /// <summary>Builds the popup into an object, so that its ground and its body can move apart.</summary>
    internal LayoutView BuildPopup(StageObject root) => new(this, root, isPopup: true);

    /// <summary>Lets the pictures be read before the screen is built.</summary>
    public void Preload()
    {
        foreach (LayoutElementData element in Elements)
            element.GetSprite();
    }

    internal static Layout Read(string name, string text) => Make(name, TableRow.ReadAll(text, $"layouts/{name}.tsv").ConvertAll(ReadElement));

    private static Layout Make(string name, List<LayoutElementData> elements) =>
        elements.Count > 0 ? new Layout(name, elements) : throw new FormatException($"layouts/{name}.tsv: there is no element in it");

    private static LayoutElementData ReadElement(TableRow row)
    {
        float size = row.GetFloat("size", 0);
        string[] outline = row["outline"].Split(',', StringSplitOptions.TrimEntries);
        float outlineWidth = 0;
        if (outline.Length > 1 && !ExtensionMethods.TryParse(outline[1], out outlineWidth))
            throw row.Fault($"'{outline[1]}' in column outline is no number");
        return new LayoutElementData(
            row["element"], row["in"], row["picture"],
            new Vector2(row.GetFloat("x", 0), row.GetFloat("y", 0)), new Vector2(row.GetFloat("width", 0), row.GetFloat("height", 0)), row.GetFloat("turned", 0),
            row["text"].Length > 0 ? row.GetEnum<TextID>("text") : null, row["words"], size, ReadColor(row, row["colour"]), ReadColor(row, outline[0]),
            size > 0 ? outlineWidth / size : 0, ReadStyle(row));
    }

    /// <summary>Reads "#rrggbb" and "#rrggbb 55%".</summary>
    private static Color? ReadColor(TableRow row, string text)
    {
        if (text.Length == 0)
            return null;
        string[] parts = text.Split(' ');
        float percent = 100;
        if (!Color.TryParse(parts[0], out Color color) || parts.Length > 1 && !(parts[1].EndsWith('%') && ExtensionMethods.TryParse(parts[1][..^1], out percent)))
            throw row.Fault($"'{text}' is no colour: write #rrggbb or #rrggbb 55%");
        return parts.Length > 1 ? color.WithAlpha(percent / 100) : color;
    }

    /// <summary>Reads "inside 12 corner 33": words, some with a number behind them.</summary>
    private static IReadOnlyDictionary<LayoutStyle, float> ReadStyle(TableRow row)
    {
        if (row["style"].Length == 0)
            return ReadOnlyDictionary<LayoutStyle, float>.Empty;
        var styles = new Dictionary<LayoutStyle, float>();
        LayoutStyle last = default;
        foreach (string word in row["style"].Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (styles.Count > 0 && ExtensionMethods.TryParse(word, out float number))
                styles[last] = number;
            else if (!_styles.TryGetValue(word, out last) || !styles.TryAdd(last, 0))
                throw row.Fault($"'{word}' in column style means nothing there");
        }
        return styles;
    }
}
