using System.Text;
using Tesmer;

namespace Brenvik.Server;

/// <summary>
/// The way to our servers. A server without an address has no other machine: the one to play with answers, inside this program.
/// </summary>
internal static class ServerLine
{
    private static readonly WebAnswer _unreachable = new() { Outcome = WebOutcome.NoConnection };
    private static readonly WebAnswer _late = new() { Outcome = WebOutcome.TimedOut };

    private static PlayServer? _playServer;

    static ServerLine() => Stage.Closed += static () => _playServer = null;

    /// <summary>The server inside this program, which keeps its files with the player's.</summary>
    public static PlayServer PlayServer => _playServer ??= new PlayServer(Stage.PlayerFolder);

    /// <param name="address">Where the server is, without a path; empty for the one inside this program.</param>
    /// <param name="then">Hears in a later frame how it ended, once.</param>
    public static void Post(string address, string path, byte[] body, IEnumerable<(string Name, string Value)> headers, float timeout, Action<WebAnswer> then)
    {
        if (address.Length == 0)
        {
            Manager.Ask<WebAnswer>(
                answer => Stage.Services.Answer(OutsideService.Server, isThere => answer(isThere ? PlayServer.Answer(path, body) : _unreachable)),
                answer => then(answer), _late, timeout);
            return;
        }
        var request = new WebRequest("POST", address + path) { Body = body, Timeout = timeout };
        foreach ((string name, string value) in headers)
            request.Headers[name] = value;
        Stage.Web.Send(request, answer => then(IsStrange(answer) ? _unreachable : answer));
    }

    /// <summary>Whether somebody else has answered, as the networks of hotels do before one has signed in there: our servers never heard of it.</summary>
    private static bool IsStrange(WebAnswer answer)
    {
        if (answer.Outcome != WebOutcome.Answered || answer.Status >= 400)
            return false;
        ReadOnlySpan<byte> start = answer.Body.AsSpan().TrimStart("\uFEFF \r\n\t"u8);
        return answer.Status >= 300 || start.StartsWith("<!"u8) || Ascii.EqualsIgnoreCase(start[..Math.Min(start.Length, 5)], "<html"u8);
    }
}
