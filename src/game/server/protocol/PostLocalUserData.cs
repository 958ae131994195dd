using System.Text.Encodings.Web;
using System.Text.Json;
using QuillmoorBusiness.Proto.Request.User;

namespace Tesmer.Server;

/// <summary>Nobody waits for it: a report that doesn't arrive goes with the next one. What is in it is nobody else's business, the log's neither.</summary>
internal sealed class PostLocalUserData : IPostLocalUserData
{
    /// <summary>Every text stays as it was written; only JSON's own marks are escaped.</summary>
    private static readonly JsonSerializerOptions _plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public void Post(string jsonString) => new PostLocalUserDataAPIHandler().Send(new PostUserLocalDataRequestProto { RequestValue = jsonString })
        .AddOnRequestFailure(static (code, message) => Stage.Log.Warn($"a player's report was refused with {code.ToText()}: {message}"));

    public void Post(TrackUserData userLocalData) => Post(JsonSerializer.Serialize(userLocalData, _plain));
}
