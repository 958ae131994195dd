using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brenvik.Server;

// Commands and gifts for whoever plays here. They are written by hand, as arrays of what is answered, into two files of the server's folder.
internal sealed partial class PlayServer
{
    private const string CommandsFilename = "server/commands.json";
    private const string GiftsFilename = "server/gifts.json";

    /// <summary>Those that were not followed yet.</summary>
    private string GetCommands() =>
        new JsonArray([.. ReadList(CommandsFilename).Where(command => !Part("executed").ContainsKey(Text(command, "cid")))]).ToJsonString();

    private string GetFreeGifts() => new JsonArray([.. ReadList(GiftsFilename)]).ToJsonString();

    private JsonNode? FindGift(JsonNode ask) => ReadList(GiftsFilename).Find(gift => Text(gift, "giftCode") == Text(ask, "giftCode"));

    private List<JsonNode> ReadList(string filename)
    {
        if (_folder.Read(filename) is not { } content)
            return [];
        try
        {
            return [.. (Parse(content) as JsonArray ?? []).OfType<JsonObject>().Select(static row => row.DeepClone())];
        }
        catch (JsonException)
        {
            Stage.Log.Warn($"{filename} is no JSON");
            return [];
        }
    }
}
