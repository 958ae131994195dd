namespace Tesmer;

/// <summary>What came of sending the account's data.</summary>
public enum SaveCloudResult
{
    None = 0,
    Success = 1,
    Failed = 2,
    NotReady = 3,
}
