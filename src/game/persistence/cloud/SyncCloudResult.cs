namespace Tesmer;

/// <summary>What came of bringing the account's data and this machine's together.</summary>
public enum SyncCloudResult
{
    None = 0,
    Success = 1,
    Failed = 2,
    NotReady = 3,
    RequireUpdateVersion = 4,
}
