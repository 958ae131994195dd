namespace TootleTown.Engine;

/// <summary>How a request ended.</summary>
public enum WebOutcome
{
    /// <summary>With an answer, whatever its status.</summary>
    Answered,

    /// <summary>The server can't be reached, or broke off.</summary>
    NoConnection,

    TimedOut,

    Aborted,
}
