namespace Tesmer;

// Codes that are typed in for a gift. Which ones were used is only in the account's data: so it holds on every machine.
public static partial class GamePrefs
{
    private const string ClaimedCodesKey = "q6";

    /// <summary>A code that the game keeps for the player.</summary>
    public static string FreeGiftCode { get => Get(Data.FreeGiftCode); set => Set(Data.FreeGiftCode, value); }

    public static bool ClaimedGiftCode(string code) => JsonHelper.SplitItems(UserData?.Get<string>(ClaimedCodesKey), JsonHelper.ItemSeparator).Contains(code);

    public static void AddClaimedGiftCode(string code)
    {
        if (UserData == null || code.Length == 0 || ClaimedGiftCode(code))
            return;
        string codes = UserData.Get<string>(ClaimedCodesKey);
        UserData.Set(ClaimedCodesKey, string.IsNullOrEmpty(codes) ? code : codes + JsonHelper.ItemSeparator + code);
    }
}
