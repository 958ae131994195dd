using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Brenvik.Server;

/// <summary>Reads what our servers answer. What is missing reads as empty or 0; what is no JSON fails with a <see cref="JsonException"/>.</summary>
internal static class Reply
{
    /// <summary>Objects of a list that can't be read: with more of them it is no list, and looking for the good ones would hold up the game.</summary>
    private const int MostBroken = 1000;

    /// <summary>The members of an object, all as texts. Servers have several ways to say that there are none.</summary>
    public static Dictionary<string, string> ToDictionary(string text)
    {
        var members = new Dictionary<string, string>();
        if (text.AsSpan().Trim() is "" or "[]" or "null")
            return members;
        using JsonDocument reply = JsonDocument.Parse(text);
        if (reply.RootElement.ValueKind != JsonValueKind.Object)
            throw new JsonException("no object");
        foreach (JsonProperty member in reply.RootElement.EnumerateObject())
            if (member.Value.ValueKind != JsonValueKind.Null)
                members[member.Name] = ToText(member.Value);
        return members;
    }

    /// <summary>Makes something of each object of an array.</summary>
    public static List<T> ToList<T>(string text, Func<JsonElement, T> read)
    {
        if (text.Length == 0)
            return [];
        try
        {
            using JsonDocument reply = JsonDocument.Parse(text);
            return ToList(reply.RootElement, read);
        }
        catch (JsonException) when (SplitJsons(text, read) is { Count: > 0 } rows)
        {
            return rows;
        }
    }

    /// <inheritdoc cref="ToList{T}(string, Func{JsonElement, T})"/>
    public static List<T> ToList<T>(JsonElement array, Func<JsonElement, T> read) =>
        array.ValueKind != JsonValueKind.Array ? [] : [.. array.EnumerateArray().Where(row => row.ValueKind == JsonValueKind.Object).Select(read)];

    /// <summary>The texts of an array, which may lack its quotes and brackets.</summary>
    public static List<string> ToTexts(string text)
    {
        try
        {
            using JsonDocument reply = JsonDocument.Parse(text);
            return reply.RootElement.ValueKind == JsonValueKind.Array
                ? [.. reply.RootElement.EnumerateArray().Select(ToText)]
                : [ToText(reply.RootElement)];
        }
        catch (JsonException)
        {
            return [.. text.Trim('[', ']').Split(',', StringSplitOptions.TrimEntries)];
        }
    }

    public static string GetString(this JsonElement row, string name) =>
        row.ValueKind == JsonValueKind.Object && row.TryGetProperty(name, out JsonElement value) ? ToText(value) : "";

    public static int GetInt(this JsonElement row, string name) =>
        int.TryParse(row.GetString(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>A value that may come as a text or as it is.</summary>
    public static string Unquote(string text)
    {
        if (!text.StartsWith('"'))
            return text;
        try
        {
            using JsonDocument reply = JsonDocument.Parse(text);
            return ToText(reply.RootElement);
        }
        catch (JsonException)
        {
            return text.Length < 2 ? "" : text[1..^1];
        }
    }

    /// <summary>Somebody's name has broken the array: each object is read by itself, and only theirs is lost.</summary>
    private static List<T> SplitJsons<T>(string text, Func<JsonElement, T> read)
    {
        var rows = new List<T>();
        int broken = 0;
        for (int start = 0, end; broken < MostBroken && (start = text.IndexOf('{', start)) >= 0 && (end = text.IndexOf('}', start)) >= 0; start = end)
            try
            {
                using JsonDocument reply = JsonDocument.Parse(text.AsMemory(start..(end + 1)));
                rows.Add(read(reply.RootElement));
            }
            catch (JsonException)
            {
                broken++;
            }
        return rows;
    }

    private static string ToText(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => ReadString(value),
        JsonValueKind.Null => "",
        _ => value.GetRawText(),
    };

    private static string ReadString(JsonElement value)
    {
        try
        {
            return value.GetString()!;
        }
        catch (InvalidOperationException)
        {
            // Somebody has cut a name in the middle of a letter. Its other letters are good, and so is everybody else's name.
            string letters = Regex.Unescape(value.GetRawText()[1..^1]);
            return Encoding.UTF8.GetString(Encoding.UTF8.GetBytes(letters));
        }
    }
}
