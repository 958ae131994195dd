using System.Net;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using System.Text;

namespace TootleTown.Engine;

/// <summary>Talks to servers. Answers come on the main thread, in the order in which they arrive, never inside the call.</summary>
public sealed class Web
{
    /// <summary>Made when it is first needed, away from the main thread: it takes long to load.</summary>
    private static readonly Lazy<HttpClient> _client = new(MakeClient);

    /// <summary>Whether this machine can talk to servers behind a lock.</summary>
    private static readonly Lazy<bool> _hasLocks = new(HasLocks);

    private const int MostRedirects = 5;

    private static readonly WebAnswer _unreachable = new() { Outcome = WebOutcome.NoConnection };

    private readonly CancellationTokenSource _closing = new();
    private Reach? _reach;
    private int _underWay;

    internal Web()
    {
    }

    /// <summary>Lets requests out. Only a window does: tests and tools bother no server unless they mean to.</summary>
    public bool Online { get; set; }

    /// <summary>The way out of this machine, as its system sees it right now. Tests set what it is to be.</summary>
    public Reach Reach
    {
        get => _reach ?? (Online ? FindReach() : Reach.None);
        set => _reach = value;
    }

    /// <summary>Answers in the place of servers that are not to be bothered; what it has no answer for goes out.</summary>
    internal Func<WebRequest, WebAnswer?>? StandIn { get; set; }

    /// <summary>Whether an answer is still awaited.</summary>
    internal bool Waiting => Volatile.Read(ref _underWay) > 0;

    /// <summary>A request leaves this machine's program.</summary>
    internal event Action<WebRequest>? Leaving;

    /// <summary>Sends a request.</summary>
    /// <param name="then">Hears how it ended, once; never when the stage has closed.</param>
    public void Send(WebRequest request, Action<WebAnswer>? then = null)
    {
        bool leadsOut = Uri.TryCreate(request.Address, UriKind.Absolute, out Uri? address) && address.Scheme is ("http" or "https");
        // Who is offline needs no other thread to find that out.
        if ((StandIn?.Invoke(request) ?? (Online && leadsOut ? null : _unreachable)) is { } ready)
        {
            Stage.Post(() => then?.Invoke(ready));
            return;
        }
        Leaving?.Invoke(request);
        Interlocked.Increment(ref _underWay);
        _ = Task.Run(async () =>
        {
            WebAnswer answer = await Ask(request, address!);
            Stage.Post(() =>
            {
                Interlocked.Decrement(ref _underWay);
                if (!_closing.IsCancellationRequested)
                    then?.Invoke(answer);
            });
        });
    }

    /// <summary>Gives up everything that is under way.</summary>
    internal void Close() => _closing.Cancel();

    private async Task<WebAnswer> Ask(WebRequest request, Uri address)
    {
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(request.Aborted, _closing.Token);
        if (request.Timeout > 0)
            stop.CancelAfter(TimeSpan.FromSeconds(request.Timeout));
        int status = 0;
        try
        {
            using HttpResponseMessage answer = await Deliver(request, address, stop.Token);
            status = (int)answer.StatusCode;
            await answer.Content.LoadIntoBufferAsync(request.LongestAnswer, stop.Token);
            return new WebAnswer
            {
                Outcome = WebOutcome.Answered,
                Status = status,
                Body = await answer.Content.ReadAsByteArrayAsync(stop.Token),
                Headers = answer.Headers.Concat(answer.Content.Headers)
                    .ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase),
            };
        }
        catch (OperationCanceledException)
        {
            bool aborted = request.Aborted.IsCancellationRequested || _closing.IsCancellationRequested;
            return new WebAnswer { Outcome = aborted ? WebOutcome.Aborted : WebOutcome.TimedOut };
        }
        catch (Exception error)
        {
            // Whatever went wrong on the way, who asked hears of it.
            if (error is not (HttpRequestException or IOException))
                Stage.Log.Warn($"a request failed: {error.Message}");
            return new WebAnswer { Outcome = WebOutcome.NoConnection, Status = status };
        }
    }

    /// <summary>Asks, and follows where the server leads.</summary>
    private static async Task<HttpResponseMessage> Deliver(WebRequest request, Uri address, CancellationToken stop)
    {
        for (int redirects = 0; ; redirects++)
        {
            if (address.Scheme == Uri.UriSchemeHttps && !_hasLocks.Value)
                throw new HttpRequestException("there is no OpenSSL");
            using HttpRequestMessage message = Write(request, address);
            HttpResponseMessage answer = await _client.Value.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, stop);
            if (answer.Headers.Location is not { } place || redirects == MostRedirects || !MayFollow(request, address, answer.StatusCode, new Uri(address, place)))
                return answer;
            answer.Dispose();
            address = new Uri(address, place);
        }
    }

    /// <summary>What players have written is for the server that was meant, and nothing goes on in the open that began behind a lock.</summary>
    private static bool MayFollow(WebRequest request, Uri from, HttpStatusCode status, Uri to) =>
        (to.Scheme == "https" || to.Scheme == from.Scheme) && (request.Body == null
            ? status is HttpStatusCode.Moved or HttpStatusCode.Found or HttpStatusCode.SeeOther or HttpStatusCode.TemporaryRedirect or HttpStatusCode.PermanentRedirect
            : status is HttpStatusCode.TemporaryRedirect or HttpStatusCode.PermanentRedirect && to.Host == from.Host);

    private static Reach FindReach()
    {
        var reach = Reach.None;
        foreach (NetworkInterface way in NetworkInterface.GetAllNetworkInterfaces())
        {
            if (way.OperationalStatus != OperationalStatus.Up || way.NetworkInterfaceType is NetworkInterfaceType.Loopback or NetworkInterfaceType.Tunnel)
                continue;
            if (way.NetworkInterfaceType is not (NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2))
                return Reach.Local;
            reach = Reach.Mobile;
        }
        return reach;
    }

    private static HttpRequestMessage Write(WebRequest request, Uri address)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.Method), address);
        if (request.Body != null)
            message.Content = new ByteArrayContent(request.Body);
        foreach ((string name, string value) in request.Headers)
        {
            // A line break would begin a header of its own.
            string line = value.ReplaceLineEndings(" ");
            if (!message.Headers.TryAddWithoutValidation(name, line))
                message.Content?.Headers.TryAddWithoutValidation(name, line);
        }
        return message;
    }

    /// <summary>Asks the runtime itself for OpenSSL on Linux: without it, the first secure connection would end the whole program.</summary>
    private static unsafe bool HasLocks()
    {
        if (!OperatingSystem.IsLinux()
            || !NativeLibrary.TryLoad("libSystem.Security.Cryptography.Native.OpenSsl", typeof(HttpClient).Assembly, null, out nint library)
            || !NativeLibrary.TryGetExport(library, "CryptoNative_OpenSslAvailable", out nint isThere)
            || ((delegate* unmanaged<int>)isThere)() != 0)
            return true;
        Stage.Log.Warn("there is no OpenSSL (libssl) here: no secure server can be reached");
        return false;
    }

    /// <summary>It adds no headers of its own: servers get what a request says.</summary>
    private static HttpClient MakeClient() => new(new SocketsHttpHandler
    {
        UseCookies = false,
        AllowAutoRedirect = false,
        // A server may end an old connection in the moment in which it is asked once more: then nobody knows whether it has heard.
        PooledConnectionLifetime = TimeSpan.Zero,
        // Players' names and countries go into headers, in any script.
        RequestHeaderEncodingSelector = (_, _) => Encoding.UTF8,
        ResponseHeaderEncodingSelector = (_, _) => Encoding.UTF8,
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };
}
