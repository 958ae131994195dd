using Brenvik.Server;

namespace Tesmer;

/// <summary>
/// Where the game reports what players do. The analytics service hears names, our two servers what belongs to them. Each can be switched
/// off; then nothing is even gathered for it. Nobody waits for a report, and nothing comes back.
/// </summary>
public static partial class AnalyticsManager
{
    public static bool AnalyticsServiceLogEventEnabled => RemoteConfig.AnalyticsSdkLogEventEnabled;

    public static bool ProtobufLogEventEnabled => RemoteConfig.ProtobufLogEventEnabled;

    public static bool BrenvikLogEventEnabled => RemoteConfig.BrenvikLogEventEnabled;

    /// <summary>Whether any of our servers wants to hear something: only then is it worth while to gather more than a name.</summary>
    public static bool HasServers => ProtobufLogEventEnabled || BrenvikLogEventEnabled;

    /// <summary>Whether what is told to them leaves this machine.</summary>
    public static bool IsHeard =>
        (ProtobufLogEventEnabled && RemoteConfig.EndpointAnalytics != "") || (BrenvikLogEventEnabled && RemoteConfig.AnalyticsURL != "");

    /// <summary>Reports something that has no report of its own.</summary>
    public static void LogEvent(string title, string value) => Report(
        protocol: () => EventAnalyticsManager.LogEvent(title, value),
        json: () => LogEvent("Custom", SharedDict.With(Keys.Title, title).AddParam(Keys.Value, value), WriteAsText));

    /// <summary>Hands a report to the server that reads JSON, whether it wants any or not.</summary>
    public static void LogEvent(string eventName, Dictionary<string, object> dict) => LogEvent(eventName, dict, Write);

    /// <param name="jsonFunc">Writes a value as JSON.</param>
    public static void LogEvent(string eventName, Dictionary<string, object> dict, Func<object, string> jsonFunc) =>
        ServerHelper.LogEvent(eventName, dict, jsonFunc);

    /// <summary>Tells of one thing whoever wants to hear of it, always in this order.</summary>
    private static void Report(string? service = null, Action? protocol = null, Action? json = null)
    {
        if (service != null && AnalyticsServiceLogEventEnabled)
            AnalyticsServiceEvents.LogEvent(service);
        if (protocol != null && ProtobufLogEventEnabled)
            protocol();
        if (json != null && BrenvikLogEventEnabled)
            json();
    }
}
