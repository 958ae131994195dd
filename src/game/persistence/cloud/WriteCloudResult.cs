namespace Tesmer;

/// <summary>What came of writing the account's data.</summary>
public enum WriteCloudResult
{
    None = 0,
    Success = 1,
    Failed = 2,
    NotReady = 3,
}
