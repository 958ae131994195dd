using System.Text;

namespace Tesmer;

public static partial class JsonHelper
{
    /// <summary>A member's value in an object. Texts that begin with a bracket count as JSON already and go in bare.</summary>
    public static string GetJson(object? value) => value switch
    {
        null => "\"\"",
        string { Length: > 0 } text when text[0] is Open or '{' => text,
        int or long or float => Display(value),
        bool flag => flag ? "True" : "False",
        _ => $"\"{Display(value)}\"",
    };

    /// <summary>An object of keys and values, given in turns.</summary>
    public static string Join(string key, object? value, params ReadOnlySpan<object?> more)
    {
        var text = new StringBuilder("{");
        AppendMember(text, key, GetJson(value));
        for (int i = 0; i + 1 < more.Length; i += 2)
            AppendMember(text, (string)more[i]!, GetJson(more[i + 1]));
        return text.Append('}').ToString();
    }

    /// <summary>An object of all entries.</summary>
    public static string Join(Dictionary<string, object?> members) => JoinMembers(members, GetJson);

    /// <summary>An object whose member values are what the function gives, written as they are.</summary>
    public static string Join<T>(Dictionary<string, T> members, Func<T, object?> jsonFunc) =>
        JoinMembers(members, value => Display(jsonFunc(value)));

    /// <summary>An object of texts.</summary>
    public static string Join(Dictionary<string, string> members) => JoinMembers(members, value => $"\"{value}\"");

    /// <summary>An object of those texts whose keys are listed, in the list's order.</summary>
    public static string Join(Dictionary<string, string> members, IEnumerable<string> keys) =>
        JoinMembers(keys.Where(members.ContainsKey).Select(key => KeyValuePair.Create(key, members[key])), value => $"\"{value}\"");

    /// <summary>An array of texts.</summary>
    public static string Join(List<string>? texts) =>
        texts == null || texts.Count == 0 ? "[]" : $"[{string.Join(Separator, texts.Select(text => $"\"{text}\""))}]";

    /// <summary>An object of ready members.</summary>
    public static string ToJson<T>(List<T> items, Func<T, string> func) => $"{{{string.Join(Separator, items.Select(func))}}}";

    /// <summary>A list in brackets, its items as they are; nothing for an empty one.</summary>
    public static string Serialize<T>(IEnumerable<T>? items) => Serialize(items, item => Display(item));

    /// <summary>The first items as a list in brackets; all of them when the count is negative.</summary>
    public static string Serialize<T>(T[]? items, int count) => Serialize(count < 0 ? items : items?.Take(count));

    /// <summary>A list in brackets of what the function makes of each item; nothing for an empty one.</summary>
    public static string Serialize<T>(IEnumerable<T>? items, Func<T, string?> func)
    {
        string joined = items == null ? "" : string.Join(Separator, items.Select(func));
        return joined.Length == 0 && items?.Any() != true ? "" : $"{Open}{joined}{Close}";
    }

    /// <summary>A record whose values are written as they are; nothing for an empty one.</summary>
    public static string Serialize<T>(Dictionary<string, T>? pairs) => Serialize(pairs, pair => $"{pair.Key}:{Display(pair.Value)}");

    public static string Serialize(bool value) => value ? "1" : "0";

    public static string Serialize(int value) => value.ToText();

    public static string Serialize(long value) => value.ToText();

    public static string Serialize(float value) => value.ToText();

    /// <summary>The date as players write it; nothing for none.</summary>
    public static string Serialize(DateTime? value) => value is { } date ? date.ToString2() : "";

    /// <summary>The numbers with "_" between them.</summary>
    public static string Join(int[]? numbers) => JoinItems(numbers, ParamSeparator);

    /// <summary>An index and its numbers with "_" between them; nothing without numbers.</summary>
    public static string Join(int index, int[]? numbers) =>
        numbers.GetLength() == 0 ? "" : $"{index.ToText()}{ParamSeparator}{Join(numbers)}";

    public static string JoinItems<T>(IEnumerable<T>? items, char separator) => JoinItems(items, item => item, separator);

    public static string JoinItems<T>(IEnumerable<T>? items, Func<T, object?> func, char separator) =>
        items == null ? "" : string.Join(separator, items.Select(item => Display(func(item))));

    public static string JoinItems<T>(IEnumerable<T>? items, string separator, Func<T, string?> func) =>
        items == null ? "" : string.Join(separator, items.Select(func));

    public static string Join<T>(T[]? items, string separator) => Join(items, separator, item => item, -1);

    /// <summary>What the function makes of the first items, at least of one; of all when the count is negative.</summary>
    public static string Join<T>(T[]? items, string separator, Func<T, object?> func, int count) =>
        items == null ? "" : string.Join(separator, items.Take(count < 0 ? items.Length : Math.Max(count, 1)).Select(item => Display(func(item))));

    /// <summary>The lines with "#" between them.</summary>
    public static string JoinLines(IEnumerable<string>? lines) => lines == null ? "" : string.Join('#', lines);

    private static string JoinMembers<T>(IEnumerable<KeyValuePair<string, T>> members, Func<T, string> json)
    {
        var text = new StringBuilder("{");
        foreach ((string key, T value) in members)
            AppendMember(text, key, json(value));
        return text.Append('}').ToString();
    }

    private static void AppendMember(StringBuilder text, string key, string json)
    {
        if (text.Length > 1)
            text.Append(Separator);
        text.Append(Quote).Append(key).Append(Quote).Append(':').Append(json);
    }

    private static string Display(object? value) => value is IFormattable number ? number.ToText() : value?.ToString() ?? "";
}
