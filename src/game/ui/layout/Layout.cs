using System.Globalization;

namespace Tesmer;

/// <summary>
/// The table of a screen or popup, "assets/layouts/NAME.tsv": what stands where and looks how. Designers move things in
/// it; code binds to the elements by their names.
/// </summary>
public sealed class Layout
{
    private static readonly Library<Layout> _known = new(static name => Read(name, Assets.Text($"layouts/{name}.tsv")));

    private Layout(string name, List<LayoutElementData> elements) => (Name, Elements) = (name, elements);

    public string Name { get; }

    /// <summary>From the lowest to the topmost.</summary>
    public IReadOnlyList<LayoutElementData> Elements { get; }

    /// <summary>The names of all tables.</summary>
    public static IEnumerable<string> Names => Assets.Files("layouts", "*.tsv").Select(file => System.IO.Path.GetFileNameWithoutExtension(file));

    /// <summary>The table of a name, read once.</summary>
    /// <exception cref="FormatException">A line can't be read; the message names file and line.</exception>
    public static Layout Get(string name) => _known.Get(name);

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

    internal static Layout Read(string name, string text)
    {
        var elements = new List<LayoutElementData>();
        string[]? head = null;
        string[] lines = text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Length == 0 || lines[i][0] == '#')
                continue;
            string[] cells = lines[i].Split('\t');
            if (head == null)
                head = cells;
            else
                elements.Add(ReadElement(new Row(head, cells, $"layouts/{name}.tsv:{i + 1}")));
        }
        return new Layout(name, elements);
    }

    private static LayoutElementData ReadElement(Row row)
    {
        string[] outline = row["outline"].Split(',', StringSplitOptions.TrimEntries);
        float size = row.Number("size");
        return new LayoutElementData(
            row["element"], row["in"], row["picture"],
            new Vector2(row.Number("x"), row.Number("y")), new Vector2(row.Number("width"), row.Number("height")), row.Number("turned"),
            row.Text(), row["words"], size, row.Color(row["colour"]), row.Color(outline[0]),
            outline.Length > 1 && size > 0 ? row.Number(outline[1], "outline") / size : 0,
            row["style"].Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }

    /// <summary>The cells of a line by the names in the first one.</summary>
    private sealed class Row(string[] head, string[] cells, string place)
    {
        public string this[string column]
        {
            get
            {
                int index = Array.IndexOf(head, column);
                return index >= 0 && index < cells.Length ? cells[index].Trim() : "";
            }
        }

        public float Number(string column) => this[column].Length == 0 ? 0 : Number(this[column], column);

        public float Number(string text, string column) =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
                ? number
                : throw new FormatException($"{place}: '{text}' in column {column} is no number");

        public TextID? Text()
        {
            if (this["text"].Length == 0)
                return null;
            return Enum.TryParse(this["text"], out TextID id) ? id : throw new FormatException($"{place}: there is no text '{this["text"]}'");
        }

        /// <summary>Reads "#rrggbb" and "#rrggbb 55%".</summary>
        public Color? Color(string text)
        {
            if (text.Length == 0)
                return null;
            string[] parts = text.Split(' ');
            if (!TootleTown.Engine.Color.TryParse(parts[0], out Color color))
                throw new FormatException($"{place}: '{text}' is no colour: write #rrggbb or #rrggbb 55%");
            return parts.Length > 1 ? color.WithAlpha(Number(parts[1].TrimEnd('%'), "colour") / 100) : color;
        }
    }
}
