using System.Text.RegularExpressions;
using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Tables;

/// <summary>A table as the game reads it. Reading it names what the game would silently drop or misread.</summary>
internal sealed class Table
{
    public const string ItemColumns = @"Item1(,Item\d)*";

    /// <summary>Other cells than items that may be empty.</summary>
    private static readonly string[] _mayBeEmpty = ["SalePrice", "Extra", "setting", "announced", "gift", "title", "name", "description"];

    private static readonly HashSet<string> _read = [];

    private readonly Proof _proof;

    /// <param name="name">For example "shop".</param>
    /// <param name="header">The columns, as a pattern.</param>
    public Table(string name, string header, Proof proof)
    {
        (Name, _proof) = ($"tables/{name}.csv", proof);
        _read.Add(Name);
        CheckForm(Assets.Text(Name), header);
        Rows = CSVReader.Read($"tables/{name}");
    }

    public string Name { get; }

    public List<Dictionary<string, object>> Rows { get; }

    /// <summary>The files that no check has looked at.</summary>
    public static IEnumerable<string> Unread => Assets.Files("tables", "*.csv").Where(file => !_read.Contains(file));

    /// <summary>The numbers of a column.</summary>
    public int[] this[string column] => [.. Rows.Select(row => row.GetInt(column))];

    /// <summary>The worth of each row's gifts.</summary>
    public float[] Worths => [.. Rows.Select(row => Worth.Of(row.GetItems()))];

    public void Holds(bool truth, string otherwise) => _proof.Holds(truth, $"{Name}: {otherwise}");

    public static bool IsRising(IEnumerable<float> numbers, bool strictly = true) =>
        numbers.Zip(numbers.Skip(1)).All(pair => strictly ? pair.First < pair.Second : pair.First <= pair.Second);

    public static bool IsRising(IEnumerable<int> numbers, bool strictly = true) => IsRising(numbers.Select(number => (float)number), strictly);

    /// <summary>Checks the text of one gift.</summary>
    public void CheckGift(string cell, int line)
    {
        if (cell.Split('|') is not [string type, string number] || !Enum.TryParse(type, out ItemType known) || known.ToString() != type || !int.TryParse(number, out int count))
        {
            Holds(false, $"line {line}: '{cell}' is no gift");
            return;
        }
        Holds(Worth.Knows(known), $"line {line}: nobody can use {type}");
        Holds(count > 0 || known == ItemType.Live && count < 0, $"line {line}: {cell} gives nothing");
    }

    private void CheckForm(string text, string header)
    {
        Holds(text.EndsWith('\n') && !text.EndsWith("\n\n"), "must end with one line feed");
        Holds(!Regex.IsMatch(text, @"[\r\\""]|^\s|[ \t]$", RegexOptions.Multiline), "carriage return, backslash, quote or stray blank");
        string[] lines = text.TrimEnd('\n').Split('\n');
        Holds(Regex.IsMatch(lines[0], $"^{header}$"), $"the header is {lines[0]}");
        string[] columns = lines[0].Split(',');
        Holds(columns.Distinct().Count() == columns.Length, "a column twice");
        for (int line = 2; line <= lines.Length; line++)
        {
            string[] cells = lines[line - 1].Split(',');
            Holds(cells.Length == columns.Length, $"line {line} has {cells.Length} cells instead of {columns.Length}");
            Holds(cells[0] != "", $"line {line} has no first cell and would be skipped");
            ILookup<bool, (string Text, string Column)> isGift = cells.Zip(columns).ToLookup(cell => cell.Second.Contains(Configs.CSV_IAP_ITEM));
            Holds(isGift[false].All(cell => cell.Text != "" || _mayBeEmpty.Contains(cell.Column)), $"line {line} has an empty cell");
            string[] gifts = [.. isGift[true].Select(cell => cell.Text)];
            Holds(gifts.SkipWhile(gift => gift != "").All(gift => gift == ""), $"line {line} leaves a gap between its items");
            foreach (string gift in gifts.Where(gift => gift != ""))
                CheckGift(gift, line);
        }
    }
}
