using System.Text.Json.Nodes;
using Calvenor.Backend;

namespace Brenvik.Server;

// What another service does for real players: it keeps texts of theirs, and texts for everybody, such as the gift codes.
internal sealed partial class PlayServer
{
    private const string PlayerType = "title_player_account";
    private const string GiftKey = "Gift";
    private const string GiftTable = "tables/gift-codes.json";

    /// <summary>Answers the player of an account; none when nobody has it and no player may be made.</summary>
    public BackendLoginResult? Login(string account, bool createUser)
    {
        lock (_lock)
        {
            JsonObject accounts = Part("accounts");
            if (accounts[account] == null && createUser)
                Set(accounts, account, Guid.NewGuid().ToString("N"));
            return accounts[account] is { } id ? new BackendLoginResult(id.ToString(), id.ToString(), PlayerType) : null;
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

    /// <summary>Does what it has a function for, and answers the result; none when it has no such function.</summary>
    public JsonObject? Execute(string function, string? parameter)
    {
        switch (function)
        {
            case "GetTimeStamp":
                return new JsonObject { ["result"] = DateTimeOffset.UtcNow.ToUnixTimeSeconds() };
            case "UpdateLimitGiftCode" when parameter != null:
                lock (_lock)
                    Set(Part("redeemed"), parameter, Number(Part("redeemed"), parameter) + 1);
                return [];
            default:
                return null;
        }
    }
}
