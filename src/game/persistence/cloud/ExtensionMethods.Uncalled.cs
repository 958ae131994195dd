namespace Tesmer;

// What nothing in the game calls today. Whatever gets a caller moves to its kin in this room.
public static partial class ExtensionMethods
{
    // Cloud

    public static bool IsSuccess(this LoadCloudResult result) => result == LoadCloudResult.Success;

    public static bool IsSuccess(this ReadCloudResult result) => result == ReadCloudResult.Success;

    public static ReadCloudResult ToReadCloudResult(this LoadCloudResult result) => (ReadCloudResult)result;

    public static WriteCloudResult ToWriteCloudResult(this SaveCloudResult result) => (WriteCloudResult)result;

    public static SyncCloudResult ToSyncCloudResult(this ReadCloudResult result) => (SyncCloudResult)result;
}
