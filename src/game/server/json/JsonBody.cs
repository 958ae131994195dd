using System.Text;
using System.Text.Json;

namespace Brenvik.Server;

/// <summary>An object as our servers read it, built member by member. Whatever players have written stays within its quotes.</summary>
public sealed class JsonBody
{
    private readonly StringBuilder _text = new("{");

    public static JsonBody Of(IEnumerable<KeyValuePair<string, string>> texts)
    {
        var body = new JsonBody();
        foreach ((string name, string text) in texts)
            body.Add(name, text);
        return body;
    }

    /// <summary>A text between quotes, in which JSON's own marks are written as JSON wants it and all others as they are.</summary>
    public static string Quote(string? text)
    {
        var quoted = new StringBuilder("\"");
        foreach (char letter in text ?? "")
            switch (letter)
            {
                case '"' or '\\':
                    quoted.Append('\\').Append(letter);
                    break;
                case '\n':
                    quoted.Append("\\n");
                    break;
                case < ' ':
                    quoted.Append($"\\u{(int)letter:x4}");
                    break;
                default:
                    quoted.Append(letter);
                    break;
            }
        return quoted.Append('"').ToString();
    }

    /// <summary>An array of texts.</summary>
    public static string ToArrayJson(IEnumerable<string> texts) => $"[{string.Join(',', texts.Select(Quote))}]";

    /// <summary>Any value: a text that is an object or an array already goes in as it is.</summary>
    public static string Write(object? value) => value switch
    {
        bool flag => flag ? "true" : "false",
        int or long or float => ((IFormattable)value).ToString(null, System.Globalization.CultureInfo.InvariantCulture),
        string { Length: > 0 } text when text[0] is '{' or '[' && IsJson(text) => text,
        _ => Quote(value?.ToString()),
    };

    public JsonBody Add(string name, string? text) => AddJson(name, Quote(text));

    public JsonBody Add(string name, int number) => AddJson(name, Write(number));

    public JsonBody Add(string name, IEnumerable<string> texts) => AddJson(name, ToArrayJson(texts));

    /// <summary>Adds a value that is JSON already.</summary>
    public JsonBody AddJson(string name, string json)
    {
        if (_text.Length > 1)
            _text.Append(',');
        _text.Append(Quote(name)).Append(':').Append(json);
        return this;
    }

    public override string ToString() => $"{_text}}}";

    private static bool IsJson(string text)
    {
        try
        {
            JsonDocument.Parse(text).Dispose();
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
