namespace Calvenor.Backend;

/// <summary>Who has signed in.</summary>
public sealed record BackendLoginResult(string PlayerID, string EntityID, string EntityType);
