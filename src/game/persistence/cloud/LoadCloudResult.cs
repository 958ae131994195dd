namespace Tesmer;

/// <summary>What came of fetching the account's data. The same number means the same in all results of this kind.</summary>
public enum LoadCloudResult
{
    None = 0,
    Success = 1,
    Failed = 2,
    NotReady = 3,
    RequireUpdateVersion = 4,
}
