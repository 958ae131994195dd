using Brenvik.Server;

namespace Tesmer;

// The results of everything that happens to the account's data, made of one another.
public static partial class ExtensionMethods
{
    public static LoadCloudResult ToLoadCloudResult(this ErrorCode code) => code.IsNone() ? LoadCloudResult.Success : LoadCloudResult.Failed;

    public static SaveCloudResult ToSaveCloudResult(this ErrorCode code) => code.IsNone() ? SaveCloudResult.Success : SaveCloudResult.Failed;

    public static SyncCloudResult ToSyncCloudResult(this LoadCloudResult result) => (SyncCloudResult)result;

    public static SyncCloudResult ToSyncCloudResult(this SaveCloudResult result) => (SyncCloudResult)result;

    /// <summary>Whether the two have a part in common.</summary>
    public static bool Contains(this GroupFlags flags, GroupFlags flag) => (flags & flag) != 0;
}
