/*
 * Answers HTTP requests from a PlayServer, or spoils the answers on purpose, as a table of manners
 * by path tells. Run fills that table from the arguments and blocks in Listen, which hands each
 * request to Serve without waiting for it. Serve either changes the table through Tell or writes
 * out what Answer returns. Requests overlap, so the table and the output are each used under a
 * lock. Ctrl+C cancels one token, which ends the loop and the delays.
 */
using System.Globalization;
using System.Net;
using System.Text;
using Brenvik.Server;

namespace TootleTown.Workshop.Servers;

/// <summary>
/// Puts the server to play with behind HTTP, for this machine only, and prints each request with its body. Any path can be told to misbehave, at
/// the start or while it runs: a POST to /tell with lines such as "/GetSR late".
/// </summary>
internal sealed class ServerCommand(PlayServer server, TextWriter output)
{
    public const string Usage = "--port N [--folder FOLDER] [--tell \"PATH yes|late|never|lost|#7|500\"]...";

    /// <summary>Where the manners of paths are changed.</summary>
    private const string TellPath = "/tell";

    /// <summary>Stands for every path that has no manners of its own.</summary>
    private const string Everything = "*";

    /// <summary>Of a request, in bytes. The longest of the game has some thousands.</summary>
    private const int LongestBody = 1 << 20;

    private static readonly TimeSpan _late = TimeSpan.FromSeconds(Services.LateSeconds);

    private readonly Dictionary<string, string> _manners = [];

    public static int Run(Arguments arguments)
    {
        string folder = arguments.Get("folder", PlayerFolder.PlaceOf("TootleTownServer"));
        var server = new ServerCommand(new PlayServer(new PlayerFolder(folder)), Console.Out);
        foreach (string line in arguments.All("tell"))
            server.Tell(line);
        int port = (int)arguments.Get("port", 0f);
        if (port is < 1 or > ushort.MaxValue)
            throw new UsageException("it needs a port");
        using var stop = new CancellationTokenSource();
        // Cancel = true keeps the process from being ended at once: the token stops the listener
        // instead, Listen returns and Run gives 0.
        Console.CancelKeyPress += (_, press) => (press.Cancel, _) = (true, stop.CancelAsync());
        server.Listen(port, stop.Token).GetAwaiter().GetResult();
        return 0;
    }

    /// <summary>Serves until it is stopped.</summary>
    public async Task Listen(int port, CancellationToken stop)
    {
        // HttpListener picks requests by host name, so localhost needs a prefix of its own beside
        // the address.
        using var listener = new HttpListener { Prefixes = { $"http://127.0.0.1:{port}/", $"http://localhost:{port}/" } };
        try
        {
            listener.Start();
        }
        catch (HttpListenerException error)
        {
            throw new UsageException($"port {port} can't be had: {error.Message}");
        }
        // GetContextAsync takes no token, so a wait that is under way ends by stopping the
        // listener; it then throws, and the catch below lets the loop finish.
        await using CancellationTokenRegistration end = stop.Register(listener.Stop);
        Print($"listening on port {port}");
        while (!stop.IsCancellationRequested)
        {
            try
            {
                // Not awaited, so a path that is late or never answers doesn't hold up the others.
                _ = Serve(await listener.GetContextAsync(), stop);
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException)
            {
                if (!stop.IsCancellationRequested)
                    throw;
            }
        }
    }

    private async Task Serve(HttpListenerContext call, CancellationToken stop)
    {
        try
        {
            string path = call.Request.Url!.AbsolutePath;
            // Only browsers say where they come from: no page that a developer visits has a word here.
            if (call.Request.Headers["Origin"] != null)
            {
                Refuse(call, HttpStatusCode.Forbidden);
                return;
            }
            // The extra byte tells a full body from one that is too long: 1048576 bytes pass, and
            // at 1048577 the read stops and the request is refused.
            var buffer = new byte[LongestBody + 1];
            int length = await call.Request.InputStream.ReadAtLeastAsync(buffer, buffer.Length, throwOnEndOfStream: false, stop);
            if (length > LongestBody)
            {
                Refuse(call, HttpStatusCode.RequestEntityTooLarge);
                return;
            }
            byte[] body = buffer[..length];
            if (path == TellPath)
            {
                // Lines take effect one by one: when the third is wrong, the first two stay in
                // force and the caller gets a 400.
                foreach (string line in Encoding.UTF8.GetString(body).Split('\n', StringSplitOptions.RemoveEmptyEntries))
                    Tell(line);
                call.Response.Close();
                return;
            }
            bool isText = call.Request.ContentType?.StartsWith("application/json", StringComparison.Ordinal) == true;
            Print($"{path} {(isText ? Encoding.UTF8.GetString(body) : Convert.ToHexString(body))}".TrimEnd());
            WebAnswer answer = await Answer(path, body, stop);
            // The play server has already done its work here, since Answer treats lost like yes. A
            // body of 20 bytes is announced as 21 and then cut off.
            if (FindManner(path) == "lost")
            {
                // It was done, and nobody gets to know: more is promised than comes.
                call.Response.ContentLength64 = answer.Body.Length + 1;
                await call.Response.OutputStream.WriteAsync(answer.Body, stop);
                call.Response.Abort();
                return;
            }
            call.Response.StatusCode = answer.Status;
            await call.Response.OutputStream.WriteAsync(answer.Body, stop);
            call.Response.Close();
        }
        catch (UsageException)
        {
            Refuse(call, HttpStatusCode.BadRequest);
        }
        catch (Exception error) when (error is HttpListenerException or IOException or OperationCanceledException or ObjectDisposedException)
        {
            // Whoever asked has hung up.
        }
    }

    private static void Refuse(HttpListenerContext call, HttpStatusCode status)
    {
        call.Response.StatusCode = (int)status;
        call.Response.Close();
    }

    private async Task<WebAnswer> Answer(string path, byte[] body, CancellationToken stop)
    {
        string manner = FindManner(path);
        // A late request reaches the play server only after the delay. One that never answers
        // waits until stop is cancelled, and Serve swallows the exception.
        if (manner is "late" or "never")
            await Task.Delay(manner == "late" ? _late : Timeout.InfiniteTimeSpan, stop);
        // For #7 the body is the text #7 itself, with status 200, and the play server isn't asked.
        if (manner.StartsWith('#'))
            return new WebAnswer { Outcome = WebOutcome.Answered, Status = 200, Body = Encoding.UTF8.GetBytes(manner) };
        // 500 passes by the play server too; yes, late and lost aren't numbers and go on to it.
        return int.TryParse(manner, CultureInfo.InvariantCulture, out int status)
            ? new WebAnswer { Outcome = WebOutcome.Answered, Status = status }
            : server.Answer(path, body);
    }

    private string FindManner(string path)
    {
        // After "* late" a path without its own entry is late; "/GetSR yes" exempts that one, as
        // its own entry comes first.
        lock (_manners)
            return _manners.GetValueOrDefault(path) ?? _manners.GetValueOrDefault(Everything, "yes");
    }

    private void Tell(string line)
    {
        // Trim also drops the carriage return of a posted line. Two spaces between the words make
        // three parts, which is refused.
        if (line.Trim().Split(' ') is not [string path, string manner] || !IsManner(manner))
            throw new UsageException($"'{line}' tells nothing: write /GetSR late");
        lock (_manners)
            _manners[path] = manner;
    }

    /// <summary>
    /// NumberStyles.None lets only digits through, so +200 is refused; 200 to 599 pass.
    /// </summary>
    private static bool IsManner(string word) =>
        word is "yes" or "late" or "never" or "lost" || word.StartsWith('#')
        || int.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out int status) && status is >= 200 and < 600;

    private void Print(string line)
    {
        lock (output)
        {
            output.WriteLine(line);
            output.Flush();
        }
    }
}
