using System.Text.Json;

namespace Tesmer;

/// <summary>Writes and reads the small texts of the game: bracketed records and lists, simple JSON, and lists with separators.</summary>
public static partial class JsonHelper
{
    public const char Open = '[';
    public const char Close = ']';
    public const char Separator = ',';
    public const char Space = ' ';

    /// <summary>Stands between the numbers of one item.</summary>
    public const char ParamSeparator = '_';

    /// <summary>Stands between the items of a list.</summary>
    public const char ItemSeparator = '|';

    public const string EmptyString = "";

    private const char Quote = '"';

    // Brackets and quotes in a text would end what is around it. They are written as JSON would write them.
    private const string Backslash = "\\u005C";
    private static readonly (string Plain, string Written)[] _marks = [("[", "\\u005B"), ("]", "\\u005D"), ("\"", "\\u0022")];

    /// <summary>
    /// The text that stands for a value in a record, such that reading gives the value back. Nested records, lists and harmless
    /// texts stay as they are, others go between double quotes.
    /// </summary>
    public static string GetValueJson(string? value)
    {
        if (string.IsNullOrEmpty(value))
            return "";
        bool nested = value[0] == '{' && IsOneGroup(value, '{', '}') || value[0] == Open && IsOneGroup(value, Open, Close);
        bool harmless = value[0] is not ('{' or Quote or Space) && value[^1] is not ('}' or Space) && value.AsSpan().IndexOfAny(Separator, Open, Close) < 0;
        bool quoted = value.Length > 1 && value[0] == Quote && value.IndexOf(Quote, 1) == value.Length - 1 && value.AsSpan().IndexOfAny(Open, Close) < 0;
        return nested || harmless || quoted ? value : Quoted(value);
    }

    /// <summary>A text between double quotes, in which nothing harms what is around it.</summary>
    internal static string Quoted(string value)
    {
        string written = value.Replace("\\u00", Backslash + "u00");
        foreach ((string plain, string escaped) in _marks)
            written = written.Replace(plain, escaped);
        return $"\"{written}\"";
    }

    private static string Unquoted(string written)
    {
        if (!written.Contains('\\'))
            return written;
        foreach ((string plain, string escaped) in _marks)
            written = written.Replace(escaped, plain);
        return written.Replace(Backslash, "\\");
    }

    public static KeyValueList GetKeyValues(string? text, bool isSimpleJson)
    {
        var pairs = new KeyValueList();
        BrowseKeyValues(text, pairs.Add, isSimpleJson);
        return pairs;
    }

    /// <summary>Calls back with each key and its raw value. Forgiving: what is no pair is passed over.</summary>
    /// <param name="isSimpleJson">The record stands in curly braces instead of square brackets.</param>
    public static void BrowseKeyValues(string? text, Action<string, string> callback, bool isSimpleJson)
    {
        if (string.IsNullOrEmpty(text))
            return;
        (char open, char close) = isSimpleJson ? ('{', '}') : (Open, Close);
        int at = 0;
        while (ReadKey(text, ref at, open) is { } key && ReadValue(text, ref at, close) is { } value)
            callback(key, value);
    }

    /// <summary>Reads up to the next colon. Answers none at the end of the text.</summary>
    private static string? ReadKey(string text, ref int at, char open)
    {
        while (at < text.Length && (text[at] == open || text[at] is Space or Separator))
            at++;
        int colon = at + 1 < text.Length ? text.IndexOf(':', at + 1) : -1;
        if (colon < 0)
            return null;
        string key = text[at..colon].TrimEnd(Space);
        at = colon + 1;
        return key[0] == Quote ? key.Length > 1 ? key[1..^1] : "" : key;
    }

    /// <summary>Reads a value and what ends it. Answers none when the text ends inside the value.</summary>
    private static string? ReadValue(string text, ref int at, char close)
    {
        while (at < text.Length && text[at] == Space)
            at++;
        if (at >= text.Length)
            return null;
        int start = at;
        if (EndsPlain(text, at, close))
        {
            at++;
            return "";
        }
        bool isJson = close == '}';
        int end;
        switch (text[start])
        {
            case Quote:
                end = FindQuote(text, start + 1, isJson);
                at = end + 1;
                return end < 0 ? null : isJson ? ReadString(text[start..(end + 1)]) : Unquoted(text[(start + 1)..end]);
            case '{' or Open:
                end = EndOfGroup(text, start, text[start], text[start] == Open ? Close : '}', isJson);
                at = end + 1;
                return end < 0 ? null : text[start..at];
            default:
                end = start + 1;
                while (end < text.Length && !EndsPlain(text, end, close))
                    end++;
                at = end + 1;
                return end >= text.Length ? null : text[start..end].TrimEnd(Space);
        }
    }

    /// <summary>The last character of an unclosed text counts as its bracket.</summary>
    private static bool EndsPlain(string text, int at, char close) => at == text.Length - 1 || text[at] == close || text[at] == Separator;

    private static bool IsOneGroup(string text, char open, char close) => EndOfGroup(text, 0, open, close) == text.Length - 1;

    /// <summary>Where the bracket closes that opens at the start; -1 when it doesn't.</summary>
    /// <param name="isJson">Texts may hold brackets: those don't count, unless the texts are broken.</param>
    private static int EndOfGroup(string text, int start, char open, char close, bool isJson = false)
    {
        int depth = 0;
        for (int i = start; i >= 0 && i < text.Length; i++)
        {
            if (text[i] == open)
                depth++;
            else if (text[i] == close && --depth == 0)
                return i;
            else if (isJson && text[i] == Quote && (i = FindQuote(text, i + 1, isJson)) < 0)
                break;
        }
        return isJson ? EndOfGroup(text, start, open, close) : -1;
    }

    /// <summary>The quote that ends a text; -1 when there is none.</summary>
    private static int FindQuote(string text, int start, bool isJson)
    {
        for (int i = start; isJson && i < text.Length; i++)
        {
            if (text[i] == Quote)
                return i;
            if (text[i] == '\\')
                i++;
        }
        return text.IndexOf(Quote, start);
    }

    /// <summary>What a text of a server says. Most servers write foreign letters as numbers.</summary>
    private static string ReadString(string quoted)
    {
        if (!quoted.Contains('\\'))
            return quoted[1..^1];
        try
        {
            using JsonDocument text = JsonDocument.Parse(quoted);
            return text.RootElement.GetString()!;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            // Half a letter fails only when it is read.
            return quoted[1..^1];
        }
    }
}
