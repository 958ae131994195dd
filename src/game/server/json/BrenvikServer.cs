using System.Text;
using System.Text.Json;
using Tesmer;

namespace Brenvik.Server;

/// <summary>Our server, asked over HTTP: how questions go out and answers are understood. What can be asked stands in the other file.</summary>
public sealed partial class BrenvikServer : IServer
{
    /// <summary>Seconds for what nobody waits for, and for the values of a device. Without an end a silent server would keep it open for ever.</summary>
    private const int LongTimeout = 30;

    private static readonly (string, string)[] _headers = [("Content-Type", "application/json")];

    // Settings that come later don't move a server that is already in use.
    private readonly string _userData = RemoteConfig.UserDataURL;
    private readonly string _analytics = RemoteConfig.AnalyticsURL;

    /// <summary>Asks for something.</summary>
    /// <param name="refused">Why nothing is sent; none as a rule.</param>
    /// <param name="read">Makes the answer of its text.</param>
    private void Get<T>(
        ErrorCode refused, string path, JsonBody? body, Func<string, T> read, Callback<T?, ErrorCode>? callback, int? timeout = null) where T : class
    {
        if (!refused.IsNone())
        {
            callback?.Invoke(null, refused);
            return;
        }
        Send(_userData, path, body?.ToString(), timeout ?? RemoteConfig.GetRequestTimeout, (text, code) =>
        {
            T? answer = null;
            try
            {
                answer = code.IsNone() ? read(text) : null;
            }
            catch (Exception error) when (error is JsonException or InvalidOperationException)
            {
                code = ErrorCode.Unknown;
            }
            callback?.Invoke(answer, code);
        });
    }

    /// <summary>Tells something, of which only has to be known whether it arrived.</summary>
    /// <inheritdoc cref="Get"/>
    private void Set(ErrorCode refused, string path, JsonBody body, Callback<ErrorCode>? callback)
    {
        if (refused.IsNone())
            Send(_userData, path, body.ToString(), LongTimeout, (_, code) => callback?.Invoke(code));
        else
            callback?.Invoke(refused);
    }

    private static void Send(string address, string path, string? json, float timeout, Callback<string, ErrorCode> then) =>
        ServerLine.Post(address, path, Encoding.UTF8.GetBytes(json ?? ""), _headers, timeout, answer =>
        {
            ErrorCode code = GetErrorCode(answer);
            then(code.IsNone() ? answer.Text : "", code);
        });

    /// <summary>The first thing that is missing.</summary>
    private static ErrorCode Need(params ReadOnlySpan<(bool IsThere, ErrorCode Missing)> needs)
    {
        foreach ((bool isThere, ErrorCode missing) in needs)
            if (!isThere)
                return missing;
        return ErrorCode.None;
    }

    private static (bool, ErrorCode) User(string? userID) => (!string.IsNullOrEmpty(userID), ErrorCode.UserIDRequired);

    private static (bool, ErrorCode) Key(string? key) => (!string.IsNullOrEmpty(key), ErrorCode.KeyRequired);

    internal static ErrorCode GetErrorCode(WebAnswer answer) => answer switch
    {
        { Outcome: WebOutcome.TimedOut } => ErrorCode.RequestTimeout,
        { Outcome: WebOutcome.Answered, Status: < 400 } => GetErrorCode(answer.Text),
        { Status: 0 } => ErrorCode.CannotResolveDestinationHost,
        _ => (ErrorCode)answer.Status,
    };

    /// <summary>The code in an answer such as #7, with or without quotes.</summary>
    internal static ErrorCode GetErrorCode(string text)
    {
        if (text.StartsWith('"'))
            text = text.Length < 2 ? "" : text[1..^1];
        return text.StartsWith('#') ? (ErrorCode)text[1..].ToInt((int)ErrorCode.Unknown) : ErrorCode.None;
    }
}
