namespace Brenvik.Server;

public static class ExtensionMethods
{
    /// <summary>Longer ids are none of ours.</summary>
    private const int LongestId = 64;

    public static bool IsNone(this ErrorCode code) => code == ErrorCode.None;

    /// <summary>Whether it failed on the way, so that it may work another time.</summary>
    public static bool IsHttpError(this ErrorCode code) => (int)code >= (int)ErrorCode.CannotResolveDestinationHost;

    /// <summary>Whether the server was slow or out of reach: it should be left alone for a while.</summary>
    public static bool IsTimeout(this ErrorCode code) =>
        code is ErrorCode.CannotResolveDestinationHost or ErrorCode.RequestTimeout or ErrorCode.GatewayTimeout;

    /// <summary>
    /// Whether a text is an id as our servers give them. Ids come from outside and go into names of files, keys and addresses:
    /// whatever else they hold, they are no ids.
    /// </summary>
    public static bool IsId(this string? id) =>
        id is { Length: > 0 and <= LongestId } && id.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_');
}
