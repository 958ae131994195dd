using System.Globalization;

namespace Tesmer;

// The cells of a table's row. What can't be read is told with its file, line and column.
public static partial class ExtensionMethods
{
    /// <summary>A whole number; 0 for an empty cell.</summary>
    public static int GetInt(this Dictionary<string, object> row, string column) => row.GetValueOrDefault(column) switch
    {
        null => 0,
        int value => value,
        _ => throw row.Fault(column, "whole number"),
    };

    /// <summary>A number; 0 for an empty cell.</summary>
    public static float GetFloat(this Dictionary<string, object> row, string column) => row.GetValueOrDefault(column) switch
    {
        null => 0,
        int whole => whole,
        float value => value,
        _ => throw row.Fault(column, "number"),
    };

    /// <summary>The cell as text; nothing when it is empty.</summary>
    public static string GetText(this Dictionary<string, object> row, string column) => row.GetValueOrDefault(column) switch
    {
        string text => text,
        IFormattable number => number.ToText(),
        _ => "",
    };

    /// <summary>A value of an enumeration, by its name.</summary>
    /// <param name="clean">Makes the name of what stands in the cell.</param>
    public static T GetEnum<T>(this Dictionary<string, object> row, string column, Func<string, string>? clean = null) where T : struct, Enum
    {
        string name = row.GetText(column);
        return Enum.TryParse(clean == null ? name : clean(name), out T value) ? value : throw row.Fault(column, typeof(T).Name);
    }

    /// <summary>Day and month, "6 October", in a year.</summary>
    public static DateTime GetDay(this Dictionary<string, object> row, string column, int year) =>
        DateTime.TryParseExact($"{row.GetText(column)} {year.ToText()}", RemoteConfig.DateForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime day)
            ? day
            : throw row.Fault(column, "day: write 6 October");

    /// <summary>The items of a row: all cells under a header with "Item" in it, in their order.</summary>
    public static List<ItemData> GetItems(this Dictionary<string, object> row) =>
        [.. row.Keys.Where(column => column.Contains(Configs.CSV_IAP_ITEM)).SelectMany(column => row.GetItems(column))];

    /// <summary>The items of a cell, with "_" between them.</summary>
    public static IEnumerable<ItemData> GetItems(this Dictionary<string, object> row, string column)
    {
        // A single item may have a wrong name, and would be read as coins.
        foreach (string item in row.GetText(column).Split('_'))
            yield return item.Split('|') is [string type, string number] && Enum.TryParse(type, out ItemType known) && TryParse(number, out int count)
                ? new ItemData(known, count)
                : throw row.Fault(column, "item: write Coin|100");
    }

    /// <summary>What is wrong with a cell, to be thrown.</summary>
    public static FormatException Fault(this Dictionary<string, object> row, string column, string what) =>
        new($"{row}: '{row.GetText(column)}' in column {column} is no {what}");
}
