/*
 * Ranks players together with the league's drivers, and writes rows of what others see of them.
 * Rank sorts what Standing tells of each player and answers the top places and those around the
 * asker; Row looks up one id for the lists. Both read the shared state, under the lock that Answer
 * holds.
 */
using System.Text.Json.Nodes;

namespace Brenvik.Server;

// Rankings: the players of this server among the drivers of the league.
internal sealed partial class PlayServer
{
    /// <summary>What players see of one another, by the keys of their data.</summary>
    private static readonly string[] _profileKeys = ["a2", "a21", "a3", "a4", "a42", "a9", "nation"];

    private string Rank(JsonNode ask)
    {
        string userID = Text(ask, "uid");
        bool isLocal = Number(ask, "zne") == (int)RankZone.Local;
        // User adds an empty entry for an unknown id, so the asker is always found among the
        // places below.
        string nation = Text(User(ask), "nation");
        if (isLocal && nation == "")
            return Refuse(ErrorCode.CountryNotFound);

        IEnumerable<(string ID, int Level, int Stars)> players = Part("users")
            .Where(user => user.Key == userID || !isLocal || Text(user.Value, "nation") == nation)
            .Select(user => Standing(user.Key));
        // The sort is stable: on a tie players stand before drivers.
        List<JsonNode> places = [.. players
            .Concat((isLocal ? League.Neighbours : League.Drivers).Select(static driver => (driver.ID, driver.Level, driver.Stars)))
            .OrderByDescending(static player => player.Level).ThenByDescending(static player => player.Stars)
            .Select(static (player, place) => new JsonObject
            {
                ["id"] = player.ID, ["rank"] = place + 1, ["maxLevel"] = player.Level, ["stars"] = player.Stars,
            })];

        int top = Math.Min(Number(ask, "top"), places.Count);
        int around = Number(ask, "ard");
        int own = places.FindIndex(place => Text(place, "id") == userID);
        // No place is sent twice: with top 10 and around 5, own 11 starts at max(10, 9) = 10, own
        // 50 at 48.
        int first = Math.Max(top, own - around / 2);
        return new JsonObject
        {
            ["TOP"] = new JsonArray([.. places.Take(top)]),
            ["AR"] = new JsonArray([.. own < top ? [] : places.Skip(first).Take(around)]),
        }.ToJsonString();
    }

    /// <summary>How far a player is: as they told, else as their saved data has it.</summary>
    private (string ID, int Level, int Stars) Standing(string id)
    {
        JsonNode? told = Part("ranking")[id];
        JsonNode? data = Part("users")[id];
        // The larger number wins; with neither it is level 1 and 0 stars.
        return (id, Math.Max(Math.Max(Number(told, "level"), Number(data, "p2")), 1), Math.Max(Number(told, "stars"), Number(data, "p4")));
    }

    private JsonObject Row(string id, IEnumerable<string> keys)
    {
        // Pick clones, so setting the id leaves the stored data alone.
        JsonObject row = Pick(League.Find(id)?.Profile ?? Part("users")[id] as JsonObject ?? [], keys);
        row["id"] = id;
        return row;
    }
}
