/*
 * Reads one table, checks its form and its gifts, and gives the other checks the tools to state
 * rules about it. The constructor does the work in a fixed order: it notes the name, looks at the
 * raw text, lets CSVReader read the rows and then tests each gift cell. After that, callers use
 * Rows, the columns and methods such as Says and Rises. Faults go to the Proof from the
 * constructor, while the static list of names is shared by all tables, so that Unread can tell
 * which files were left out.
 */
using System.Text.RegularExpressions;
using Tesmer;
using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Tables;

/// <summary>A table as the game reads it. Reading it names what the game would silently drop or misread.</summary>
internal sealed class Table
{
    /// <summary>
    /// Asks for Item1 and allows more after it, each with a single digit.
    /// </summary>
    public const string ItemColumns = @"Item1(,Item\d)*";

    /// <summary>Other cells than items that may be empty.</summary>
    private static readonly string[] _mayBeEmpty = ["SalePrice", "Extra", "setting", "announced", "gift", "title", "name", "description"];

    /// <summary>
    /// Filled by the constructor and never emptied. Unread is only worth asking once the checks
    /// have run.
    /// </summary>
    private static readonly HashSet<string> _read = [];

    private readonly Proof _proof;

    /// <param name="name">For example "shop".</param>
    /// <param name="header">The columns, as a pattern.</param>
    public Table(string name, string header, Proof proof)
    {
        (Name, _proof) = ($"tables/{name}.csv", proof);
        _read.Add(Name);
        // Must look at the text itself, because a line without a first cell no longer shows in the
        // rows.
        CheckForm(Assets.Text(Name), header);
        Rows = CSVReader.Read($"tables/{name}");
        foreach (Dictionary<string, object> row in Rows)
            foreach (string column in row.Keys.Where(IsGift))
                CheckGift(row.GetText(column), row);
    }

    /// <summary>
    /// Folder and ending belong to it: Unread compares it with the names of the files, and messages
    /// begin with it.
    /// </summary>
    public string Name { get; }

    public List<Dictionary<string, object>> Rows { get; }

    /// <summary>The files that no check has looked at.</summary>
    public static IEnumerable<string> Unread => Assets.Files("tables", "*.csv").Where(file => !_read.Contains(file));

    /// <summary>The numbers of a column.</summary>
    public int[] this[string column] => [.. Rows.Select(row => row.GetInt(column))];

    /// <summary>The worth of each row's gifts.</summary>
    public float[] Worths => [.. Rows.Select(row => Worth.Of(row.GetItems()))];

    /// <summary>
    /// For faults of the table as a whole; those of one row go to the Proof with the row in front.
    /// </summary>
    public void Holds(bool truth, string otherwise) => _proof.Holds(truth, $"{Name}: {otherwise}");

    /// <summary>Each row is right. Those that aren't are named.</summary>
    public void Each(Func<Dictionary<string, object>, bool> isRight, string otherwise)
    {
        foreach (Dictionary<string, object> row in Rows)
            _proof.Holds(isRight(row), $"{row}: {otherwise}");
    }

    /// <summary>A column says this from the first row to the last.</summary>
    public void Says<T>(string column, IEnumerable<T> wanted) => _proof.InOrder(Name, Rows.Select(row => (row.ToString()!, row.GetText(column))), wanted.Select(static value => $"{value}"));

    /// <summary>A column counts the rows.</summary>
    public void Counts(string column) => Says(column, Enumerable.Range(1, Rows.Count));

    /// <summary>The numbers of a column rise from row to row.</summary>
    /// <param name="strictly">None may stand there twice.</param>
    public void Rises(string column, bool strictly = true)
    {
        int[] numbers = this[column];
        // Begins with the second row, so a table with one row or none passes. Each step that
        // breaks the order is named, not just the first.
        for (int i = 1; i < numbers.Length; i++)
            _proof.Holds(numbers[i] > numbers[i - 1] || !strictly && numbers[i] == numbers[i - 1], $"{Rows[i]}: column {column} says {numbers[i]} after {numbers[i - 1]}");
    }

    /// <summary>
    /// Pairs each number with the next: 1, 3, 3 gives (1, 3) and (3, 3), which fails strictly and
    /// passes otherwise. Fewer than two numbers make no pair and pass. The sequence is gone through
    /// twice, so it must give the same numbers again.
    /// </summary>
    public static bool IsRising(IEnumerable<float> numbers, bool strictly = true) =>
        numbers.Zip(numbers.Skip(1)).All(pair => strictly ? pair.First < pair.Second : pair.First <= pair.Second);

    /// <summary>
    /// Goes through float, which holds whole numbers exactly up to 16,777,216.
    /// </summary>
    public static bool IsRising(IEnumerable<int> numbers, bool strictly = true) => IsRising(numbers.Select(number => (float)number), strictly);

    /// <summary>No row may come away empty-handed.</summary>
    public void CheckAllGive()
    {
        foreach (Dictionary<string, object> row in Rows)
            _proof.Holds(row.Keys.Any(IsGift), $"{row}: there is no gift");
    }

    /// <summary>Checks the text of one gift.</summary>
    public void CheckGift(string cell, Dictionary<string, object> row)
    {
        // Enum.TryParse also takes blanks around a name and the number of a value; comparing with
        // ToString turns these away, so ' Coin|5' is no gift.
        if (cell.Split('|') is not [string type, string number] || !Enum.TryParse(type, out ItemType known) || known.ToString() != type || !int.TryParse(number, out int count))
        {
            _proof.Holds(false, $"{row}: '{cell}' is no gift: write Coin|100, with one of {string.Join(", ", Enum.GetValues<ItemType>().Where(Worth.Knows))}");
            // Without a type and a number there is nothing for the rules below to judge.
            return;
        }
        _proof.Holds(Worth.Knows(known), $"{row}: nobody can use {type}");
        // For avatars and borders the number says which one, not how many, so it must be a value
        // of their enum.
        _proof.Holds(known switch
        {
            ItemType.Avatar => Enum.IsDefined((UserAvatarType)count),
            ItemType.AvatarBorder => Enum.IsDefined((UserAvatarBorderType)count),
            _ => true,
        }, $"{row}: there is no {type} {count}");
        // Zero is turned away for each type, so Avatar|0 fails here even if that avatar exists.
        // Below zero only Live may go.
        _proof.Holds(count > 0 || known == ItemType.Live && count < 0, $"{row}: '{cell}' gives nothing");
    }

    private static bool IsGift(string column) => column.Contains(Configs.CSV_IAP_ITEM);

    private void CheckForm(string text, string header)
    {
        Holds(text.EndsWith('\n') && !text.EndsWith("\n\n"), "must end with one line feed");
        // In Multiline mode ^ and $ stand for each line. A blank line is caught too, since its
        // line feed counts as white space at the start.
        Holds(!Regex.IsMatch(text, @"[\r\\""]|^\s|[ \t]$", RegexOptions.Multiline), "carriage return, backslash, quote or stray blank");
        string[] lines = text.TrimEnd('\n').Split('\n');
        // The header is a pattern put between ^ and $; one with a choice at its top level needs
        // brackets of its own.
        Holds(Regex.IsMatch(lines[0], $"^{header}$"), $"the header is {lines[0]}");
        string[] columns = lines[0].Split(',');
        Holds(columns.Distinct().Count() == columns.Length, "a column twice");
        // Counts as an editor does, from 1 with the header, so the messages lead to the right
        // line.
        for (int line = 2; line <= lines.Length; line++)
        {
            string[] cells = lines[line - 1].Split(',');
            HoldsIn(line, cells.Length == columns.Length, $"{cells.Length} cells instead of {columns.Length}");
            HoldsIn(line, cells[0] != "", "a line without a first cell is skipped");
            // Splits the cells into gifts and others. A lookup gives an empty group for a missing
            // key, so a table without gift columns needs no special case.
            ILookup<bool, (string Text, string Column)> isGift = cells.Zip(columns).ToLookup(cell => IsGift(cell.Second));
            foreach ((_, string column) in isGift[false].Where(cell => cell.Text == "" && !_mayBeEmpty.Contains(cell.Column)))
                HoldsIn(line, false, $"column {column} is empty");
            string[] gifts = [.. isGift[true].Select(cell => cell.Text)];
            // Skips to the first empty gift, after which the rest must be empty: Coin|5, Joker|1,
            // empty passes, while Coin|5, empty, Joker|1 is a gap.
            HoldsIn(line, gifts.SkipWhile(gift => gift != "").All(gift => gift == ""), "a gap between the items");
        }

        void HoldsIn(int line, bool truth, string otherwise) => _proof.Holds(truth, $"{Name}:{line}: {otherwise}");
    }
}
