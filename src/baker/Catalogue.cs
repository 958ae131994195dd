using System.Globalization;

namespace TootleTown.Baking;

/// <summary>
/// The catalogues of the art: a table in each folder that tells what its pictures are. Three columns are for the game:
/// "pivot" (x y), "border" and "margin" (left top right bottom). They are empty where the usual holds: the pivot in the
/// middle of the thing, nothing kept when it is stretched, the margin that the drawing itself has.
/// </summary>
internal sealed class Catalogue
{
    private static readonly string[] _forGame = ["pivot", "border", "margin"];

    private readonly Dictionary<string, TableRow> _rows = [];

    public Catalogue()
    {
        foreach (string file in Assets.Files("art", "catalogue.tsv"))
        {
            try
            {
                Read(file);
            }
            catch (FormatException error)
            {
                Faults.Add(error.Message);
            }
        }
    }

    /// <summary>Rows that can't be true. What they say is left out.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>The rows of pictures.</summary>
    public IReadOnlyDictionary<string, TableRow> Rows => _rows;

    public Shape Of(ArtFile art)
    {
        TableRow? row = _rows.GetValueOrDefault(art.Name);
        float usual = art.HasUsualMargin ? 20 * art.Times : 0;
        Vector4 room = Numbers(art, row, "margin", 4) is [var left, var top, var right, var bottom]
            ? new Vector4(left, top, right, bottom) : new Vector4(usual);
        var middle = new Vector2((room.X + art.Width - room.Z) / 2, (room.Y + art.Height - room.W) / 2);
        return new Shape(
            Numbers(art, row, "pivot", 2) is [var x, var y] ? new Vector2(x, y) : middle,
            Numbers(art, row, "border", 4) is [var l, var t, var r, var b] ? new Vector4(l, t, r, b) : default,
            room);
    }

    private float[] Numbers(ArtFile art, TableRow? row, string column, int count)
    {
        if (row == null || row[column] == "")
            return [];
        string[] parts = row[column].Split(' ');
        var numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            if (parts.Length != count || !float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
            {
                Faults.Add(row.Fault($"'{row[column]}' in column {column} should be {count} numbers").Message);
                return [];
            }
            numbers[i] *= art.Times;
        }
        return numbers;
    }

    private void Read(string file)
    {
        string folder = file["art/".Length..^"catalogue.tsv".Length];
        List<TableRow> rows = Assets.Table(file);
        if (rows.Count == 0 || _forGame.Except(rows[0].Columns).Any())
            Faults.Add($"{file}: a column {string.Join(" or ", _forGame)} is missing");
        foreach (TableRow row in rows)
        {
            string name = row.GetText("file");
            if (!name.EndsWith(".svg"))
            {
                // Some rows are notes, on other files here or on how pictures are put together.
                if (name.Contains('.') && !name.Contains(' ') && !Assets.Exists($"art/{folder}{name}"))
                    Faults.Add(row.Fault($"there is no file '{name}'").Message);
                continue;
            }
            if (row.IsShort)
                Faults.Add(row.Fault("cells are missing at the end").Message);
            else if (!_rows.TryAdd(folder + name[..^".svg".Length], row))
                Faults.Add(row.Fault($"there are two rows '{name}'").Message);
        }
    }
}
