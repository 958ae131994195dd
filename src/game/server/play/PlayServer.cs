using System.Text.Json;
using System.Text.Json.Nodes;
using Calvenor.NetworkManager;
using Google.Protobuf;
using QuillmoorNetwork.Request;
using Tesmer;
using Any = Google.Protobuf.WellKnownTypes.Any;

namespace Brenvik.Server;

/// <summary>
/// A server to play with, for everybody who has no other: it keeps players' data, ranks them among a league of made-up drivers and knows the
/// gift codes. It lives inside the game, or in a program of its own behind HTTP, and remembers everything in one file of its folder.
/// </summary>
/// <remarks>Any thread may ask.</remarks>
internal sealed partial class PlayServer
{
    private const string Filename = "server/state.json";

    /// <summary>Where the files lie that games fetch.</summary>
    private const string BundleFolder = "server/bundles";

    /// <summary>What is nested as deep as the state may be would make the state unreadable, and of two values under one key nobody knows which is meant.</summary>
    private static readonly JsonDocumentOptions _strict = new() { MaxDepth = 32, AllowDuplicateProperties = false };

    private readonly PlayerFolder _folder;
    private readonly JsonObject _state;
    private readonly System.Threading.Lock _lock = new();

    /// <summary>What it answers to each path: a text, or # and a code.</summary>
    private readonly Dictionary<string, Func<JsonNode, string>> _paths;

    public PlayServer(PlayerFolder folder)
    {
        _folder = folder;
        _state = folder.Load(Filename, Read) ?? [];
        _paths = new Dictionary<string, Func<JsonNode, string>>
        {
            ["/LogDEV2"] = LogDevice,
            ["/LogUID"] = ask => KnowsUser(ask) ? "" : Refuse(ErrorCode.UserNotFound),
            ["/LogFB"] = ask => Part("social")[Text(ask, "fid")] is { } profile ? Text(profile, "uid") : Refuse(ErrorCode.FacebookNotFound),
            ["/BondFB"] = Bond,
            ["/GetFB"] = ask => Part("social")[Text(ask, "fid")]?.ToJsonString() ?? Refuse(ErrorCode.FacebookNotFound),
            ["/GetUIDs"] = ask => Part("devices")[Text(ask, "did")]?["users"]?.ToJsonString() ?? Refuse(ErrorCode.DeviceNotFound),
            ["/GetDevInfo"] = ask => Part("devices")[Text(ask, "did")]?["values"]?.ToJsonString() ?? Refuse(ErrorCode.DeviceNotFound),
            ["/SetDevInfo"] = ask => Merge(Part(Part(Part("devices"), Text(ask, "did")), "values"), ask["kvs"]),
            ["/GetUD"] = ask => User(ask)[Text(ask, "key")]?.ToJsonString() ?? Refuse(ErrorCode.KeyNotFound),
            ["/SetUD"] = ask => Set(User(ask), Text(ask, "key"), ask["val"]),
            ["/GetUDs"] = GetValues,
            ["/SetUDs2"] = ask => Merge(User(ask), ask["kvs"]),
            ["/DelKey"] = ask => Remove(User(ask), [Text(ask, "key")]),
            ["/DelKeys"] = ask => Remove(User(ask), Texts(ask, "keys")),
            ["/Reset"] = ask => Remove(User(ask), [.. User(ask).Select(static pair => pair.Key)]),
            ["/GetValues"] = ask => List(Texts(ask, "uids"), id => Row(id, [Text(ask, "key")])),
            ["/SetNation"] = ask => Set(User(ask), "nation", ask["nation"]),
            ["/UpdateSR"] = ask => Merge(
                Part(Part("ranking"), Text(ask, "uid")), new JsonObject { ["level"] = Number(ask, "mlv"), ["stars"] = Number(ask, "sta") }),
            ["/GetSR"] = Rank,
            ["/GetSRUD"] = ask => List(Texts(ask, "uids"), id => Row(id, _profileKeys)),
            ["/PostEvent3"] = static _ => "",
            ["/RePostEvent3"] = static _ => "",
            ["/GetCMDs"] = _ => GetCommands(),
            ["/SetCmdExec"] = ask => Set(Part("executed"), Text(ask, "cid"), true),
            ["/GetFreeGifts"] = _ => GetFreeGifts(),
            ["/GetGift"] = ask => FindGift(ask)?.ToJsonString() ?? Refuse(ErrorCode.GiftCodeNotFound),
            ["/RedeemGift"] = ask => FindGift(ask) != null ? "" : Refuse(ErrorCode.GiftCodeNotFound),
        };
    }

    /// <summary>Answers a request to one of our servers, whichever of them it is for.</summary>
    public WebAnswer Answer(string path, byte[] body)
    {
        try
        {
            lock (_lock)
            {
                if (path.Split('/') is ["", "bundles", var bundle])
                    return GiveBundle(bundle);
                if (_paths.TryGetValue(path, out Func<JsonNode, string>? answer))
                    return Give(System.Text.Encoding.UTF8.GetBytes(answer(body.Length == 0 ? new JsonObject() : Parse(body) ?? new JsonObject())));
            }
            return Give(AnswerMessage(BaseRequestPack.Parser.ParseFrom(body)));
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or InvalidProtocolBufferException)
        {
            return new WebAnswer { Outcome = WebOutcome.Answered, Status = 400 };
        }
    }

    private static WebAnswer Give(byte[] body) => new() { Outcome = WebOutcome.Answered, Status = 200, Body = body };

    private WebAnswer GiveBundle(string name) =>
        _folder.Files(BundleFolder).Contains(name) && _folder.Read($"{BundleFolder}/{name}") is { } file
            ? Give(file)
            : new WebAnswer { Outcome = WebOutcome.Answered, Status = 404 };

    /// <summary>Nobody waits for what messages bring, but for one: it is told next time when this start was.</summary>
    private static byte[] AnswerMessage(BaseRequestPack pack)
    {
        if (pack.RequestData.LastOrDefault()?.Is(UserEngegamentAnalyticRequest.Descriptor) != true)
            return [];
        var start = new UserEngegamentAnalyticResponse { StartTime = DateTimeOffset.UtcNow.ToUnixTimeSeconds() };
        return new BaseResponsePack { ResponseData = Any.Pack(start) }.ToByteArray();
    }

    // Players and what they have

    private string LogDevice(JsonNode ask)
    {
        JsonObject device = Part(Part("devices"), Text(ask, "did"));
        if (device["users"] is JsonArray { Count: > 0 } users)
            return users[^1]!.GetValue<string>();
        // Whoever knows an id plays as its owner: none can be guessed.
        string id = Guid.NewGuid().ToString("N");
        device["users"] = new JsonArray(id);
        _ = Part(Part("users"), id);
        Save();
        return id;
    }

    private string Bond(JsonNode ask)
    {
        if (Part("social")[Text(ask, "fid")] is { } known && Text(known, "uid") != Text(ask, "uid"))
            return Refuse(ErrorCode.FacebookLinked);
        return Merge(
            Part(Part("social"), Text(ask, "fid")),
            new JsonObject { ["uid"] = Text(ask, "uid"), ["Name"] = Text(ask, "fna"), ["AvatarURL"] = Text(ask, "fav") });
    }

    private string GetValues(JsonNode ask) =>
        (Texts(ask, "keys") is { Count: > 0 } keys ? Pick(User(ask), keys) : User(ask)).ToJsonString();

    private bool KnowsUser(JsonNode ask) => Part("users").ContainsKey(Text(ask, "uid"));

    private JsonObject User(JsonNode ask) => Part(Part("users"), Text(ask, "uid"));

    // The state, an object of objects

    private JsonObject Part(string name) => Part(_state, name);

    private static JsonObject Part(JsonObject parent, string name)
    {
        if (parent[name] is JsonObject part)
            return part;
        part = [];
        parent[name] = part;
        return part;
    }

    private string Merge(JsonObject target, JsonNode? values)
    {
        foreach ((string key, JsonNode? value) in values as JsonObject ?? [])
            target[key] = value?.DeepClone();
        return Save();
    }

    private string Set(JsonObject target, string key, JsonNode? value)
    {
        target[key] = value?.DeepClone();
        return Save();
    }

    private string Remove(JsonObject target, List<string> keys)
    {
        keys.ForEach(key => target.Remove(key));
        return Save();
    }

    private string Save()
    {
        byte[] state = System.Text.Encoding.UTF8.GetBytes(_state.ToJsonString());
        _folder.WriteLater(Filename, () => state);
        return "";
    }

    private static JsonNode? Parse(byte[] text)
    {
        JsonNode? node = JsonNode.Parse(text, documentOptions: _strict);
        // Half a letter is found only when it is written, and then nobody's data could be saved any more.
        _ = node?.ToJsonString();
        return node;
    }

    private static JsonObject? Read(byte[] content)
    {
        try
        {
            return JsonNode.Parse(content) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    // Words of requests and answers

    private static string Refuse(ErrorCode code) => $"#{((int)code).ToText()}";

    private static string Text(JsonNode? node, string name) => node?[name]?.ToString() ?? "";

    private static int Number(JsonNode? node, string name) => Text(node, name).ToInt(0);

    private static List<string> Texts(JsonNode ask, string name) =>
        ask[name] is JsonArray texts ? [.. texts.Select(static text => text?.ToString() ?? "")] : [];

    private static JsonObject Pick(JsonObject values, IEnumerable<string> keys)
    {
        var picked = new JsonObject();
        foreach (string key in keys)
            if (values[key] is { } value)
                picked[key] = value.DeepClone();
        return picked;
    }

    private static string List<T>(IEnumerable<T> items, Func<T, JsonNode> write) => new JsonArray([.. items.Select(write)]).ToJsonString();
}
