namespace Tesmer;

/// <summary>Collects named values and shows them in one line, or line by line for a log. For eyes only: nothing reads it back.</summary>
public static class StringHelper
{
    private static readonly OrderedDictionary<string, object?> _values = [];

    public static void BeginAdd() => _values.Clear();

    public static void Add(string key, object? value) => _values.Add(key, value);

    public static void CheckAdd(string key, int value)
    {
        if (value != 0)
            Add(key, value);
    }

    public static void CheckAdd(string key, string? value)
    {
        if (!string.IsNullOrEmpty(value))
            Add(key, value);
    }

    public static void CheckAdd(string key, DateTime? value)
    {
        if (value != null)
            Add(key, value);
    }

    public static void CheckAdd(string key, List<int>? value)
    {
        if (value.GetCount() > 0)
            Add(key, value.ToString2());
    }

    /// <param name="isLog">One value a line, its text bold.</param>
    public static string EndAdd(bool isLog) => isLog
        ? string.Join('\n', _values.Select(pair => $"{pair.Key}: <b>{Show(pair.Value)}</b>"))
        : string.Join(", ", _values.Select(pair => $"{pair.Key}={Show(pair.Value)}"));

    private static string? Show(object? value) => value switch
    {
        string { Length: > 0 } text when text[0] is '[' or '{' => text,
        string text => $"\"{text}\"",
        DateTime date => date.ToString2(),
        IFormattable number => number.ToText(),
        _ => value?.ToString(),
    };
}
