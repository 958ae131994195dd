/*
 * Packs a handler's message together with the unsent ones of its kind, posts them to the server
 * that the handler's attribute names, and passes the answer to the handler's callbacks. Unsent
 * holds the messages between attempts, as Base64 text. Older ones are marked as under way while a
 * request carries them, so that a second request of the same kind doesn't carry them too. They are
 * removed only once a readable response has come.
 */
using System.Reflection;
using Brenvik.Server;
using Calvenor.NetworkManager;
using Google.Protobuf;
using Any = Google.Protobuf.WellKnownTypes.Any;

namespace Tesmer.Server;

/// <summary>
/// Sends messages to our servers. One that doesn't arrive is kept by its kind, and goes with the next of the kind: older ones first, the new one
/// last.
/// </summary>
internal static class NetworkManager
{
    /// <summary>There is one world of servers; others would be named here.</summary>
    private const string Environment = "Live";

    private const string UnsentPrefix = "API_FAIL_";

    static NetworkManager() => Stage.Closed += static () => UserCountry = "";

    /// <summary>Where the player is; empty before it matters.</summary>
    public static string UserCountry { get; set; } = "";

    /// <summary>
    /// With A and B kept and C new, the pack holds A, B, C. If no answer comes, A and B are
    /// released and C is added, so a following D goes out as A, B, C, D.
    /// </summary>
    public static void Dispatch(BaseAPIHandler handler, IMessage message)
    {
        string kind = UnsentPrefix + handler.GetType().Name;
        // Any stores the type's name beside the content, so kept messages can be parsed again
        // without knowing their class.
        var packed = Any.Pack(message);
        string text = Convert.ToBase64String(packed.ToByteArray());
        List<Unsent.Item> taken = [.. Unsent.Get(kind).Where(static item => !item.IsUnderWay)];
        taken.ForEach(static item => item.IsUnderWay = true);
        var pack = new BaseRequestPack { RequestData = { taken.Select(static item => Any.Parser.ParseFrom(Convert.FromBase64String(item.Text))), packed } };

        APIHandlerAttribute place = handler.GetType().GetCustomAttribute<APIHandlerAttribute>()
            ?? throw new InvalidOperationException($"{handler.GetType().Name} has no place on a server");
        string address = place.Server == Server.Business ? RemoteConfig.EndpointBusiness : RemoteConfig.EndpointAnalytics;
        Unsent.Item expected = Unsent.Expect(kind, text);
        // The timeout is read now, so SetTimeout must come before Send. The callbacks are read
        // only when the answer is there, which is why they can be added after it.
        ServerLine.Post(address, $"/{place.Endpoint}", pack.ToByteArray(), WriteHeaders(), handler.Timeout, answer =>
        {
            Unsent.Settle(expected);
            // Comes before the callbacks, so that a message sent from one of them can already take
            // the older ones along.
            taken.ForEach(static item => item.IsUnderWay = false);
            handler.OnHttpRequestCallback?.Invoke(answer);
            if (answer.Outcome == WebOutcome.TimedOut)
                handler.OnHttpRequestTimeout?.Invoke();
            // An answer without success, or one that can't be read, lands in neither branch: the
            // older messages stay kept, and the new one isn't added.
            if (answer.Outcome != WebOutcome.Answered)
                Unsent.Add(kind, text);
            else if (answer.Success && Read(() => BaseResponsePack.Parser.ParseFrom(answer.Body)) is { } response)
                Tell(response);
        });

        void Tell(BaseResponsePack response)
        {
            // A refusal removes the older messages too: any readable response means that the
            // server has had the pack.
            Unsent.Remove(kind, taken);
            if (response.Code == 0)
                handler.OnSuccess?.Invoke(response);
            else
                handler.OnFailure?.Invoke(response.Code, response.Message);
        }
    }

    /// <summary>
    /// An iterator: the values are read when the headers are enumerated, not when the method is
    /// called.
    /// </summary>
    private static IEnumerable<(string Name, string Value)> WriteHeaders()
    {
        yield return ("X_APP_VERSION", Stage.Device.AppVersion);
        yield return ("X_USER_ID", Helper.DeviceID);
        yield return ("X_PLATFORM", Stage.Device.Platform.ToString());
        yield return ("X_DEVICE_MODEL", Stage.Device.Model);
        yield return ("X_DEVICE_ID", Helper.DeviceID);
        yield return ("X_ENVIRONTMENT", Environment);
        yield return ("X_USER_UNIQUE_ID", ServerHelper.UserID);
        if (UserCountry != "")
            yield return ("X_USER_COUNTRY", UserCountry);
    }

    /// <summary>What an answer brings; none when it is something else, or damaged.</summary>
    internal static T? Unpack<T>(this BaseResponsePack? response) where T : class, IMessage, new() =>
        Read(() => response?.ResponseData?.TryUnpack(out T content) == true ? content : null);

    /// <summary>
    /// Only damaged protobuf data becomes null here; any other exception goes on to the caller.
    /// </summary>
    private static T? Read<T>(Func<T?> read) where T : class
    {
        try
        {
            return read();
        }
        catch (InvalidProtocolBufferException)
        {
            Stage.Log.Warn("a server has answered a message with something else");
            return null;
        }
    }
}
