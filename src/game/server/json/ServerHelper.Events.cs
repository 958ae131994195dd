using Tesmer;

namespace Brenvik.Server;

// Reports of what players do. What doesn't arrive is sent again.
public static partial class ServerHelper
{
    /// <summary>Reports something that happened.</summary>
    /// <param name="parameters">Normally an object in JSON. Build it with <see cref="JsonBody"/>: players' words stay texts there.</param>
    public static void LogEvent(string eventName, string parameters)
    {
        string json = JsonBody.Write(parameters);
        string userID = UserID == "" ? LastUserID : UserID;
        if (userID == "")
        {
            RepostEventHelper.OnPostEventFailed(WriteEvent(new JsonBody(), eventName, json), ErrorCode.NoLastUserID);
            return;
        }
        string report = WriteEvent(new JsonBody().Add("uid", userID), eventName, json);
        Unsent.Item expected = RepostEventHelper.OnPostEvent(report);
        Server.PostEvent(report, code =>
        {
            Unsent.Settle(expected);
            if (code.IsNone())
                RepostEventHelper.OnPostEventSuccess();
            else if (code.IsHttpError())
                RepostEventHelper.OnPostEventFailed(report, code);
        });
    }

    /// <param name="pairs">Names and values in turns.</param>
    public static void LogEvent(string eventName, params ReadOnlySpan<(string Name, object? Value)> pairs)
    {
        var parameters = new JsonBody();
        foreach ((string name, object? value) in pairs)
            parameters.AddJson(name, JsonBody.Write(value));
        LogEvent(eventName, parameters.ToString());
    }

    public static void LogEvent(string eventName, IReadOnlyDictionary<string, object?> parameters) => LogEvent(eventName, parameters, JsonBody.Write);

    /// <param name="jsonFunc">Writes a value as JSON.</param>
    public static void LogEvent<T>(string eventName, IReadOnlyDictionary<string, T> parameters, Func<T, string> jsonFunc)
    {
        var body = new JsonBody();
        foreach ((string name, T value) in parameters)
            body.AddJson(name, jsonFunc(value));
        LogEvent(eventName, body.ToString());
    }

    /// <summary>Sends a report again that didn't arrive.</summary>
    public static void RepostEvent(string json, Callback<ErrorCode> callback) => Server.RepostEvent(json, callback);

    private static string WriteEvent(JsonBody start, string eventName, string parameters) => start
        .Add("pla", (int)Stage.Device.Platform).Add("ver", Stage.Device.AppVersion).Add("eid", eventName).AddJson("pvs", parameters)
        .Add("ltm", TimeHelper.CurrentDateTime.ToString2()).ToString();
}
