namespace Tesmer;

public static partial class JsonHelper
{
    private static readonly Dictionary<string, string> _sharedDictionary = [];

    /// <summary>The raw values by their keys.</summary>
    /// <exception cref="ArgumentException">A key stands there twice.</exception>
    public static Dictionary<string, string> GetDictionary(string? text, bool isSimpleJson)
    {
        var pairs = new Dictionary<string, string>();
        BrowseKeyValues(text, pairs.Add, isSimpleJson);
        return pairs;
    }

    /// <summary>The same in one dictionary for the whole program: it holds until the next call.</summary>
    public static Dictionary<string, string> GetSharedDictionary(string? text, bool isSimpleJson)
    {
        _sharedDictionary.Clear();
        BrowseKeyValues(text, _sharedDictionary.Add, isSimpleJson);
        return _sharedDictionary;
    }

    /// <summary>Takes the quoted texts of an object in turns as keys and values; what stands without quotes is not seen.</summary>
    public static void Parse(string text, Dictionary<string, string> dictionary)
    {
        dictionary.Clear();
        List<string> texts = GetQuoted(text);
        for (int i = 0; i + 1 < texts.Count; i += 2)
            dictionary.Add(texts[i], texts[i + 1]);
    }

    /// <summary>Reads [a,b,c].</summary>
    public static List<T> Deserialize<T>(string? text, Func<string, T> func)
    {
        var items = new List<T>();
        int start = -1;
        for (int i = 0; i < text.GetLength(); i++)
        {
            char c = text![i];
            if (start < 0)
            {
                if (c is not (Open or Space))
                    start = i;
            }
            else if (c is Separator or Close || i == text.Length - 1)
            {
                items.Add(func(text[start..i]));
                start = -1;
            }
        }
        return items;
    }

    public static List<T> ToList<T>(string? text, Func<string, T> func) => Deserialize(text, func);

    public static T[] ToArray<T>(string? text, Func<string, T> func) => [.. Deserialize(text, func)];

    /// <summary>Reads a list of records, [[a:1],[a:2]]; each comes with its brackets. Records can't nest.</summary>
    public static List<T> Deserialize2<T>(string? text, Func<string, T> func)
    {
        var items = new List<T>();
        Deserialize2(text, record => items.Add(func(record)));
        return items;
    }

    /// <inheritdoc cref="Deserialize2{T}(string, Func{string, T})"/>
    public static void Deserialize2(string? text, Action<string> callback)
    {
        int start = -1;
        for (int i = 1; i < text.GetLength() - 1; i++)
        {
            if (text![i] == Open)
                start = i;
            else if (text[i] == Close)
                callback(start < 0 ? throw new FormatException("a record ends that never began") : text[start..(i + 1)]);
        }
    }

    public static List<T> ToList2<T>(string? text, Func<string, T> func) => Deserialize2(text, func);

    /// <summary>The outermost groups in curly braces.</summary>
    public static List<string> GetNestedJsons(string? text)
    {
        var groups = new List<string>();
        int start = text?.IndexOf('{') ?? -1;
        while (start >= 0)
        {
            int end = EndOfGroup(text!, start, '{', '}', isJson: true);
            if (end < 0)
                break;
            groups.Add(text![start..(end + 1)]);
            start = text.IndexOf('{', end + 1);
        }
        return groups;
    }

    /// <summary>A text in brackets without them; any other text as it is.</summary>
    public static string RemoveOpenClose(string text) =>
        text.Length == 0 || text[0] != Open ? text : text.Length == 1 ? "" : text[1..^1];

    /// <summary>Reads an array of texts, with or without quotes.</summary>
    public static List<string> GetStrings(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return [];
        if (text.Contains(Quote))
            return GetQuoted(text);
        ReadOnlySpan<char> list = text;
        if (list[0] == Open)
            list = list[1..];
        if (list.Length > 0 && list[^1] == Close)
            list = list[..^1];
        // The first character belongs to the first item, whatever it is.
        int from = list.Length > 0 && list[0] == Separator ? 1 : 0;
        string[] rest = list[from..].ToString().Split(Separator);
        if (from == 1)
            rest[0] = Separator + rest[0];
        return [.. rest];
    }

    public static List<string> SplitItems(string? text, char separator) => string.IsNullOrEmpty(text) ? [] : [.. text.Split(separator)];

    public static void SplitItems(string? text, Action<string> callback, char separator) => SplitItems(text, separator).ForEach(callback);

    public static void SplitItems(string? text, List<string> list, char separator)
    {
        list.Clear();
        list.AddRange(SplitItems(text, separator));
    }

    public static void SplitStrings(string? text, char separator, Action<string> callback) => SplitItems(text, callback, separator);

    public static void SplitStrings(string? text, char separator, List<string> list) => SplitItems(text, list, separator);

    /// <summary>Writes the pieces into an array and answers their number.</summary>
    /// <exception cref="ArgumentException">The array is too short.</exception>
    public static int SplitParams(string? text, string[] pieces, char separator)
    {
        List<string> found = SplitItems(text, separator);
        found.CopyTo(pieces);
        return found.Count;
    }

    public static int SplitStrings(string? text, char separator, string[] strings) => SplitParams(text, strings, separator);

    /// <summary>The pieces as whole numbers; 0 for what is none.</summary>
    public static List<int> GetInts(string? text, char separator) => SplitItems(text, separator).ConvertAll(piece => piece.ToInt(0));

    /// <summary>Reads numbers with "_" between them; none for an empty text.</summary>
    public static int[]? SplitArray(string? text) => string.IsNullOrEmpty(text) ? null : [.. GetInts(text, ParamSeparator)];

    public static void Split(string? text, out int[]? array) => array = SplitArray(text);

    /// <summary>Reads an index and its numbers, at least one.</summary>
    public static void Split(string? text, out int index, out int[]? array)
    {
        (index, array) = (0, null);
        if (SplitArray(text) is { Length: > 1 } numbers)
            (index, array) = (numbers[0], numbers[1..]);
    }

    public static bool Deserialize(string? text, bool defaultValue) => Deserialize(text, out bool value) ? value : defaultValue;

    public static int Deserialize(string? text, int defaultValue) => text.ToInt(defaultValue);

    public static long Deserialize(string? text, long defaultValue) => text.ToLong(defaultValue);

    public static float Deserialize(string? text, float defaultValue) => text.ToFloat(defaultValue);

    public static DateTime? Deserialize(string? text, DateTime? defaultValue) => text.ToDateTime2() ?? defaultValue;

    public static bool Deserialize(string? text, out bool value)
    {
        bool read = ExtensionMethods.TryParse(text, out int number);
        value = number > 0;
        return read;
    }

    /// <summary>An empty text is 0.</summary>
    public static bool Deserialize(string? text, out int value)
    {
        value = 0;
        return string.IsNullOrEmpty(text) || ExtensionMethods.TryParse(text, out value);
    }

    public static bool Deserialize(string? text, out long value) => ExtensionMethods.TryParse(text, out value);

    public static bool Deserialize(string? text, out float value) => ExtensionMethods.TryParse(text, out value);

    public static bool TryParse(string? text, out DateTime? value) => (value = text.ToDateTime2()) != null;

    /// <summary>Reads a flag, a number, a text or a date, as the caller's type says.</summary>
    public static bool TryParse<T>(string? text, out T? value)
    {
        object? parsed = string.IsNullOrEmpty(text) ? null : default(T) switch
        {
            bool when text.Length == 1 => ExtensionMethods.TryParse(text, out int number) ? number > 0 : null,
            bool => text switch { "True" => true, "False" => false, _ => null },
            int => ExtensionMethods.TryParse(text, out int number) ? number : null,
            long => ExtensionMethods.TryParse(text, out long number) ? number : null,
            float => ExtensionMethods.TryParse(text, out float number) ? number : null,
            _ when typeof(T) == typeof(string) => text,
            _ when typeof(T) == typeof(DateTime?) => text.ToDateTime2(),
            _ => null,
        };
        value = parsed is T typed ? typed : default;
        return parsed != null;
    }

    /// <summary>The texts between the first and second, third and fourth double quote, and so on.</summary>
    private static List<string> GetQuoted(string text)
    {
        var texts = new List<string>();
        string[] pieces = text.Split(Quote);
        for (int i = 1; i < pieces.Length - 1; i += 2)
            texts.Add(pieces[i]);
        return texts;
    }
}
