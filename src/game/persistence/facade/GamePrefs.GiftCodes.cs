namespace Tesmer;

// Gifts that our servers have for the player: codes that are typed in, and presents that come by themselves. What was taken is noted in the
// record, and written together with the gift: whatever ends the game, it is neither lost nor given twice.
public static partial class GamePrefs
{
    private const string ClaimedCodesKey = "q6";

    /// <summary>A code that the game keeps for the player.</summary>
    public static string FreeGiftCode { get => Get(Data.FreeGiftCode); set => Set(Data.FreeGiftCode, value); }

    /// <summary>Whether the player has its gift. The account knows it on every machine.</summary>
    public static bool ClaimedGiftCode(string code) =>
        Contains(UserData?.Get<string>(ClaimedCodesKey), code) || Contains(Data.ClaimedGiftCodes.Value, code) || Contains(LocalPrefs.ClaimedGiftCodes, code);

    public static void AddClaimedGiftCode(string code)
    {
        if (code.Length == 0)
            return;
        Data.ClaimedGiftCodes.Value = Add(Data.ClaimedGiftCodes.Value, code);
        Data.PendingGiftCodes.Value = Remove(Data.PendingGiftCodes.Value, code);
        if (UserData != null)
            UserData.Set(ClaimedCodesKey, Add(UserData.Get<string>(ClaimedCodesKey), code));
    }

    /// <summary>Whether the server was asked to note a code as used, and its gift never came.</summary>
    public static bool IsGiftCodePending(string code) => Contains(Data.PendingGiftCodes.Value, code);

    public static void AddPendingGiftCode(string code) => Data.PendingGiftCodes.Value = Add(Data.PendingGiftCodes.Value, code);

    /// <summary>Whether a command of our server was followed that it may send again.</summary>
    public static bool IsCommandExecuted(string id) => Contains(Data.ExecutedCommands.Value, id);

    public static void AddExecutedCommand(string id) => Data.ExecutedCommands.Value = Add(Data.ExecutedCommands.Value, id);

    /// <summary>The server knows that it was followed.</summary>
    public static void ForgetExecutedCommand(string id) => Data.ExecutedCommands.Value = Remove(Data.ExecutedCommands.Value, id);

    private static bool Contains(string? items, string item) => JsonHelper.SplitItems(items, JsonHelper.ItemSeparator).Contains(item);

    private static string Add(string? items, string item) =>
        string.IsNullOrEmpty(items) ? item : Contains(items, item) ? items : items + JsonHelper.ItemSeparator + item;

    private static string Remove(string items, string item) =>
        JsonHelper.JoinItems(JsonHelper.SplitItems(items, JsonHelper.ItemSeparator).Where(other => other != item), JsonHelper.ItemSeparator);
}
