using System.Text.Json.Nodes;

namespace Brenvik.Server;

// What another service does for real players: it keeps texts of theirs, and texts for everybody, such as the gift codes.
internal sealed partial class PlayServer
{
    private const string GiftKey = "Gift";
    private const string GiftTable = "tables/gift-codes.json";

    /// <summary>Answers a player's id; a new one for a new account.</summary>
    public string Login(string account)
    {
        lock (_lock)
        {
            JsonObject accounts = Part("accounts");
            if (accounts[account] is { } known)
                return known.ToString();
            string id = Guid.NewGuid().ToString("N");
            Set(accounts, account, id);
            return id;
        }
    }

    /// <summary>A text that the game keeps for a player; empty before it did.</summary>
    public string GetObject(string playerID, string name)
    {
        lock (_lock)
            return Text(Part(Part("objects"), playerID), name);
    }

    public void SetObject(string playerID, string name, string value)
    {
        lock (_lock)
            Set(Part(Part("objects"), playerID), name, value);
    }

    /// <summary>A text for everybody; empty when there is none.</summary>
    public string GetTitleData(string key)
    {
        if (key != GiftKey)
            return "";
        JsonNode table = JsonNode.Parse(Assets.Text(GiftTable))!;
        lock (_lock)
            foreach (JsonNode? gift in table["Gifts"]!.AsArray())
                if (Number(gift, "LimitTime") is var limit and > 0)
                    gift!["LimitTime"] = Math.Max(limit - Number(Part("redeemed"), Text(gift, "Code")), 0);
        return table.ToJsonString();
    }

    /// <summary>Counts that a gift was redeemed once more.</summary>
    public void CountGift(string code)
    {
        lock (_lock)
            Set(Part("redeemed"), code, Number(Part("redeemed"), code) + 1);
    }
}
