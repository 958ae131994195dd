namespace Brenvik.Server;

/// <summary>What a server answered instead of what it was asked for.</summary>
public enum ErrorCode
{
    /// <summary>It did what it was asked.</summary>
    None = 0,
    UserIDRequired = 51,
    KeysRequired = 56,
    KeyValuesRequired = 57,
    TimeoutError = 62,
    InternalError = 63,
    AuthenticationError = 64,
    BadInputError = 65,
}
