namespace TootleTown.Workshop;

/// <summary>The words of a call are wrong; the message says which.</summary>
internal sealed class UsageException(string message) : Exception(message);
