using System.Text;

namespace Tesmer;

/// <summary>
/// Reads tables with a comma between cells. The first line names the columns; each further line is a row, a map from column to
/// cell in the order of the columns.
/// </summary>
/// <remarks>
/// Forgiving: a row without a first cell doesn't exist, an empty cell isn't in its row. A cell that holds a comma stands between
/// double quotes. Cells are whole numbers, else decimal numbers, else texts.
/// </remarks>
public static class CSVReader
{
    private const char Quote = '"';

    /// <summary>Reads a table among the assets, for example "tables/shop". One in the player's folder "Resources" comes first.</summary>
    /// <param name="canEmptyValue">Empty cells are empty texts in their row, and don't lack there.</param>
    public static List<Dictionary<string, object>> Read(string file, bool canEmptyValue = false)
    {
        string name = file.Replace('\\', '/') + ".csv";
        string ownName = "Resources/" + name;
        if (Stage.PlayerFolder.Read(ownName) is { } own)
            return Read(new StreamReader(new MemoryStream(own), Encoding.UTF8).ReadToEnd(), ownName, canEmptyValue);
        return Read(FileHelper.LoadResourcesBinary(name) ?? "", name, canEmptyValue);
    }

    /// <summary>Takes each row of a table that can be done without: a damaged one is left out, and the log says so.</summary>
    public static void Read(string file, Action<Dictionary<string, object>> take) =>
        Stage.Try(() => Read(file), []).ForEach(row => Stage.Try(() => take(row)));

    /// <summary>What the rows of such a table say.</summary>
    /// <param name="read">Makes something of a row.</param>
    public static List<T> Read<T>(string file, Func<Dictionary<string, object>, T> read)
    {
        var all = new List<T>();
        Read(file, row => all.Add(read(row)));
        return all;
    }

    public static List<Dictionary<string, object>> GetListFromContent(string fileContents, bool canEmptyValue = false) =>
        Read(fileContents, "table", canEmptyValue);

    private static List<Dictionary<string, object>> Read(string fileContents, string name, bool canEmptyValue)
    {
        List<string> lines = SplitLines(fileContents);
        List<string> headers = SplitCells(lines[0]).ConvertAll(Clean);
        var rows = new List<Dictionary<string, object>>();
        for (int line = 1; line < lines.Count; line++)
        {
            List<string> cells = SplitCells(lines[line]);
            if (cells[0].Length == 0)
                continue;
            var row = new CSVRow($"{name}:{line + 1}");
            for (int i = 0; i < Math.Min(headers.Count, cells.Count); i++)
                if (cells[i].Length > 0 || canEmptyValue)
                    row[headers[i]] = GetValue(Clean(cells[i]));
            rows.Add(row);
        }
        return rows;
    }

    /// <summary>A line also ends at a backslash with an n behind it.</summary>
    private static List<string> SplitLines(string text)
    {
        var lines = new List<string>();
        int start = 0;
        for (int i = 0; i < text.Length; i++)
        {
            char next = i + 1 < text.Length ? text[i + 1] : '\0';
            int length = (text[i], next) switch
            {
                ('\r', '\n') or ('\n', '\r') or ('\\', 'n') => 2,
                ('\r' or '\n', _) => 1,
                _ => 0,
            };
            if (length == 0)
                continue;
            lines.Add(text[start..i]);
            start = i + length;
            i = start - 1;
        }
        lines.Add(text[start..]);
        return lines;
    }

    /// <summary>A comma parts cells when the quotes behind it come in pairs.</summary>
    private static List<string> SplitCells(string line)
    {
        var cells = new List<string>();
        int quotes = line.AsSpan().Count(Quote);
        int start = 0;
        for (int i = 0; i < line.Length; i++)
        {
            if (line[i] == Quote)
                quotes--;
            else if (line[i] == ',' && quotes % 2 == 0)
            {
                cells.Add(line[start..i]);
                start = i + 1;
            }
        }
        cells.Add(line[start..]);
        return cells;
    }

    private static string Clean(string cell) => cell.Trim(Quote).Replace("\\", "");

    private static object GetValue(string cell) =>
        ExtensionMethods.TryParse(cell, out int whole) ? whole : ExtensionMethods.TryParse(cell, out float number) ? number : cell;
}
