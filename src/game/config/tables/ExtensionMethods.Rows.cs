namespace Tesmer;

// The cells of a table's row.
public static partial class ExtensionMethods
{
    /// <summary>A whole number; 0 for a cell that is none.</summary>
    public static int GetInt(this Dictionary<string, object> row, string column) => row.GetValueOrDefault(column) is int value ? value : 0;

    /// <summary>A number; 0 for a cell that is none.</summary>
    public static float GetFloat(this Dictionary<string, object> row, string column) => row.GetValueOrDefault(column) switch
    {
        int whole => whole,
        float value => value,
        _ => 0,
    };

    /// <summary>The cell as text; nothing when it is empty.</summary>
    public static string GetText(this Dictionary<string, object> row, string column) => row.GetValueOrDefault(column) switch
    {
        string text => text,
        IFormattable number => number.ToText(),
        _ => "",
    };
}
