using System.Text.Json;

namespace Tesmer;

/// <summary>A gift code.</summary>
/// <param name="Code">Capitals count.</param>
/// <param name="LimitTime">How often it can still be redeemed; -1 for always.</param>
public sealed record GiftConfig(string Code, int LimitTime, List<ItemData> Items)
{
    /// <summary>Reads the list of all codes, as the service publishes it.</summary>
    /// <exception cref="JsonException">The text is no such list.</exception>
    public static List<GiftConfig> ReadList(string json)
    {
        using JsonDocument document = JsonDocument.Parse(json);
        return [.. document.RootElement.GetProperty("Gifts").EnumerateArray().Select(gift => new GiftConfig(
            gift.GetProperty("Code").GetString()!,
            gift.GetProperty("LimitTime").GetInt32(),
            [.. gift.GetProperty("Items").EnumerateArray()
                .Select(item => new ItemData((ItemType)item.GetProperty("itemType").GetInt32(), item.GetProperty("number").GetInt32()))]))];
    }
}
