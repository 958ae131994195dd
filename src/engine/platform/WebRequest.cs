namespace TootleTown.Engine;

/// <summary>Something to ask of a server, once.</summary>
/// <param name="method">"GET", "POST" or "PUT".</param>
/// <param name="address">With http or https.</param>
public sealed class WebRequest(string method, string address)
{
    private readonly CancellationTokenSource _abort = new();

    public string Method { get; } = method;

    public string Address { get; } = address;

    /// <summary>What is sent, as it is.</summary>
    public byte[]? Body { get; init; }

    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Seconds until it is given up, connecting included; 0 for never.</summary>
    public float Timeout { get; init; }

    /// <summary>The longest answer that is taken, in bytes: a longer one counts as broken off. Nobody's server can fill the memory.</summary>
    public int LongestAnswer { get; init; } = 1 << 20;

    internal CancellationToken Aborted => _abort.Token;

    /// <summary>Gives it up: it ends as <see cref="WebOutcome.Aborted"/>, unless it has ended already.</summary>
    public void Abort() => _abort.Cancel();
}
