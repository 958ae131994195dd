using System.Text.Json.Serialization;

namespace Tesmer;

/// <summary>What goes to us with a player's word, in this order.</summary>
public sealed record TrackUserData(
    [property: JsonPropertyName("message")] string Message,
    [property: JsonPropertyName("email")] string Email,
    [property: JsonPropertyName("userID")] string UserID,
    [property: JsonPropertyName("cloudData")] string CloudData,
    [property: JsonPropertyName("localDatas")] string[] LocalDatas);
