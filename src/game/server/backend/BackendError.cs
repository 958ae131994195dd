namespace Calvenor.Backend;

/// <summary>Why the service didn't do what it was asked.</summary>
public sealed record BackendError(int Code, string Message);
