using System.Globalization;

namespace TootleTown.Engine;

/// <summary>
/// A line of a table for people: the first line names the columns, a tab stands between cells. Empty lines and those that begin with
/// "#" are skipped. What is wrong with a cell is told with its file, line and column.
/// </summary>
/// <example>foreach (TableRow row in Assets.Table("art/ids.tsv")) ... row.GetText("picture")</example>
public sealed class TableRow
{
    private readonly string[] _columns;
    private readonly string[] _cells;
    private readonly string _place;

    private TableRow(string[] columns, string[] cells, string place) => (_columns, _cells, _place) = (columns, cells, place);

    private delegate bool Parser<T>(string text, out T value);

    /// <summary>Hears of each column that is asked for and isn't there, with the place of a line: its name may be misspelt.</summary>
    internal static event Action<string>? ColumnMissing;

    public IReadOnlyList<string> Columns => _columns;

    /// <summary>Whether the last cells are missing.</summary>
    public bool IsShort => _cells.Length < _columns.Length;

    /// <summary>A cell; nothing when it is empty, or when there is no such column.</summary>
    /// <exception cref="FormatException">The line has more cells than there are columns.</exception>
    public string this[string column]
    {
        get
        {
            if (_cells.Length > _columns.Length)
                throw Fault($"{_cells.Length} cells, and only {_columns.Length} columns");
            int index = Array.IndexOf(_columns, column);
            if (index < 0)
                ColumnMissing?.Invoke(Fault($"the table has no column '{column}'").Message);
            return index >= 0 && index < _cells.Length ? _cells[index] : "";
        }
    }

    /// <param name="file">Names the table in messages.</param>
    public static List<TableRow> ReadAll(string text, string file)
    {
        var rows = new List<TableRow>();
        string[]? columns = null;
        int number = 0;
        foreach (ReadOnlySpan<char> line in text.AsSpan().EnumerateLines())
        {
            number++;
            if (line.IsWhiteSpace() || line[0] == '#')
                continue;
            string[] cells = Split(line);
            if (columns == null)
            {
                columns = cells;
                continue;
            }
            rows.Add(new TableRow(columns, cells, $"{file}:{number}"));
        }
        return rows;
    }

    /// <summary>A cell that must not be empty.</summary>
    public string GetText(string column) => this[column] is { Length: > 0 } text ? text : throw Fault($"column {column} is empty");

    public float GetFloat(string column) => Read<float>(column, TryNumber, "number");

    /// <param name="empty">The number of an empty cell.</param>
    public float GetFloat(string column, float empty) => this[column].Length == 0 ? empty : GetFloat(column);

    public Color GetColor(string column) => Read<Color>(column, Color.TryParse, "colour: write #rrggbb");

    /// <summary>A value of an enumeration, by its name; capitals don't matter.</summary>
    public T GetEnum<T>(string column) where T : struct, Enum => Read<T>(column, TryName, typeof(T).Name);

    /// <summary>Adds what the line says to that of others, under the name that it has in a column and no other may have.</summary>
    public void AddTo<T>(IDictionary<string, T> all, string column, T value)
    {
        if (!all.TryAdd(GetText(column), value))
            throw Fault($"there are two lines for '{this[column]}'");
    }

    /// <summary>The file and the line.</summary>
    public override string ToString() => _place;

    /// <summary>What is wrong here, to be thrown.</summary>
    public FormatException Fault(string message) => new($"{_place}: {message}");

    private static string[] Split(ReadOnlySpan<char> line)
    {
        var cells = new string[line.Count('\t') + 1];
        int index = 0;
        foreach (Range cell in line.Split('\t'))
            cells[index++] = line[cell].Trim().ToString();
        return cells;
    }

    /// <summary>Numbers and lists of names would pass, too, without meaning anything.</summary>
    private static bool TryName<T>(string text, out T value) where T : struct, Enum =>
        (Enum.TryParse(text, out value) || Enum.TryParse(text, ignoreCase: true, out value)) && !char.IsAsciiDigit(text[0]) && !text.Contains(',');

    private static bool TryNumber(string text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    private T Read<T>(string column, Parser<T> parse, string what) =>
        parse(this[column], out T value) ? value : throw Fault($"'{this[column]}' in column {column} is no {what}");
}
