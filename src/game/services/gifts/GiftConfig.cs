using System.Text.Json;

namespace Tesmer;

/// <summary>A gift code.</summary>
/// <param name="Code">Capitals count.</param>
/// <param name="LimitTime">How often it can still be redeemed; -1 for always.</param>
public sealed record GiftConfig(string Code, int LimitTime, List<ItemData> Items)
{
    /// <summary>Reads the list of all codes, as the service publishes it.</summary>
    /// <exception cref="JsonException">The text is no such list.</exception>
    /// <exception cref="FormatException">Something lacks there; the message names it.</exception>
    public static List<GiftConfig> ReadList(string json)
    {
        using JsonDocument document = JsonDocument.Parse(json);
        return [.. Get(document.RootElement, "Gifts").EnumerateArray().Select(gift => new GiftConfig(
            Get(gift, "Code").GetString()!,
            Get(gift, "LimitTime").GetInt32(),
            [.. Get(gift, "Items").EnumerateArray()
                .Select(item => new ItemData((ItemType)Get(item, "itemType").GetInt32(), Get(item, "number").GetInt32()))]))];
    }

    private static JsonElement Get(JsonElement whole, string name) =>
        whole.TryGetProperty(name, out JsonElement part) ? part : throw new FormatException($"{whole.GetRawText()} has no '{name}'");
}
