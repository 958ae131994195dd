using System.Net;
using System.Net.Sockets;
using System.Text;

namespace TootleTown.Tests.Platform;

/// <summary>A web server on this machine that answers each request as a test wants it.</summary>
internal sealed class LocalServer : IDisposable
{
    /// <summary>An answer with this header ends the connection.</summary>
    public const string LastWord = "Connection: close";

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);

    /// <param name="answer">Gets the whole request and gives the whole answer; none to stay silent.</param>
    public LocalServer(Func<string, string?> answer)
    {
        _listener.Start();
        _ = Task.Run(async () =>
        {
            while (true)
            {
                TcpClient client = await _listener.AcceptTcpClientAsync();
                _ = Task.Run(() => Serve(client, answer));
            }
        });
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}/";

    public static string Page(string text, string status = "200 OK") =>
        $"HTTP/1.1 {status}\r\nX-Place: Zürich\r\nContent-Length: {Encoding.UTF8.GetByteCount(text)}\r\n{LastWord}\r\n\r\n{text}";

    public void Dispose() => _listener.Dispose();

    private static void Serve(TcpClient client, Func<string, string?> answer)
    {
        using NetworkStream stream = client.GetStream();
        var request = new List<byte>();
        var buffer = new byte[4096];
        while (!Whole(Encoding.UTF8.GetString([.. request])))
        {
            int count = stream.Read(buffer);
            if (count == 0)
                return;
            request.AddRange(buffer[..count]);
        }
        string? reply = answer(Encoding.UTF8.GetString([.. request]));
        stream.Write(Encoding.UTF8.GetBytes(reply ?? ""));
        // Whoever asks once more on the same connection hears nothing.
        if (reply?.Contains(LastWord) != true)
            stream.ReadByte();
    }

    private static bool Whole(string request)
    {
        int end = request.IndexOf("\r\n\r\n");
        if (end < 0)
            return false;
        string? length = request[..end].Split("\r\n").FirstOrDefault(line => line.StartsWith("Content-Length: "));
        return Encoding.UTF8.GetByteCount(request[(end + 4)..]) >= (length == null ? 0 : int.Parse(length[16..]));
    }
}
