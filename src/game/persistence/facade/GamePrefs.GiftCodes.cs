namespace Tesmer;

// Codes that are typed in for a gift. Which ones were used is known to the account, on every machine, and to this machine, whoever plays.
public static partial class GamePrefs
{
    private const string ClaimedCodesKey = "q6";

    private static string LocalCodes { get => LocalPrefs.GetString("claimed gift codes"); set => LocalPrefs.SetString("claimed gift codes", value); }

    /// <summary>A code that the game keeps for the player.</summary>
    public static string FreeGiftCode { get => Get(Data.FreeGiftCode); set => Set(Data.FreeGiftCode, value); }

    public static bool ClaimedGiftCode(string code) => Contains(UserData?.Get<string>(ClaimedCodesKey), code) || Contains(LocalCodes, code);

    public static void AddClaimedGiftCode(string code)
    {
        if (code.Length == 0)
            return;
        LocalCodes = Add(LocalCodes, code);
        if (UserData != null)
            UserData.Set(ClaimedCodesKey, Add(UserData.Get<string>(ClaimedCodesKey), code));
    }

    private static bool Contains(string? codes, string code) => JsonHelper.SplitItems(codes, JsonHelper.ItemSeparator).Contains(code);

    private static string Add(string? codes, string code) =>
        string.IsNullOrEmpty(codes) ? code : Contains(codes, code) ? codes : codes + JsonHelper.ItemSeparator + code;
}
