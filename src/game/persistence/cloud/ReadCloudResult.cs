namespace Tesmer;

/// <summary>What came of reading the account's data.</summary>
public enum ReadCloudResult
{
    None = 0,
    Success = 1,
    Failed = 2,
    NotReady = 3,
    RequireUpdateVersion = 4,
}
