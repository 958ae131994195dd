using System.Text.Json;
using Tesmer;

namespace Brenvik.Server;

/// <summary>A place in a ranking of the saga.</summary>
public sealed record SagaRankingResult(string UserID, int Rank, int MaxLevel, int TotalStars)
{
    /// <summary>Whether this is the player at this machine. It is neither kept nor sent.</summary>
    public bool IsCurrentUser { get; set; }

    /// <summary>A player whose id is none keeps the place, without a name.</summary>
    internal static SagaRankingResult Read(JsonElement row) =>
        new(row.GetString("id") is var id && id.IsId() ? id : "", row.GetInt("rank"), row.GetInt("maxLevel"), row.GetInt("stars"));

    public string Serialize()
    {
        var record = new KeyValueList();
        record.Add("id", UserID);
        record.Add("rank", Rank);
        record.Add("p2", MaxLevel);
        record.Add("p4", TotalStars);
        return record.Serialize();
    }

    public static SagaRankingResult Deserialize(string text)
    {
        KeyValueList record = KeyValueList.Deserialize(text);
        return new SagaRankingResult(record.GetString("id", ""), record.GetInt("rank", 0), record.GetInt("p2", 0), record.GetInt("p4", 0));
    }
}
