namespace Tesmer;

/// <summary>What came of signing in where saved games are kept.</summary>
public enum AuthenticateResult
{
    Success = 0,
    Failed = 1,
    RequestTimeout = 2,
}
