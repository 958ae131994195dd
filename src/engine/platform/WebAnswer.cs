using System.Text;

namespace TootleTown.Engine;

/// <summary>What came of a request.</summary>
public sealed class WebAnswer
{
    private static readonly Dictionary<string, string> _noHeaders = [];

    public required WebOutcome Outcome { get; init; }

    /// <summary>The HTTP status, also of an answer that broke off; 0 without one.</summary>
    public int Status { get; init; }

    public byte[] Body { get; init; } = [];

    /// <summary>The answer's headers; upper and lower case are the same in their names.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = _noHeaders;

    /// <summary>Whether the server answered and did what it was asked.</summary>
    public bool Success => Outcome == WebOutcome.Answered && Status is >= 200 and < 300;

    /// <summary>The body as text.</summary>
    public string Text => Encoding.UTF8.GetString(Body);
}
