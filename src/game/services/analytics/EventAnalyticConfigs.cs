/*
 * Builds one line of figures per shop event and hands it with its title to AnalyticsManager. The
 * public methods give Log a title and a function that makes the text, and Log calls that function
 * at once, but only if there are servers. Most purchase and offer lines start with GetLogMessage,
 * the type followed by ExtraInfo2, and Join adds what is particular to the event. The figures have
 * no names in the text, so their order is their only meaning: moving or inserting one changes how
 * the later ones read.
 */
namespace Tesmer;

/// <summary>
/// Reports of offers, purchases and gifts, each a numbered title and a line of figures with "|" between them: what the player has, and has paid.
/// </summary>
public static class EventAnalyticConfigs
{
    /// <summary>
    /// The number in front doesn't identify a title: weekend and super offers share 2, and showing
    /// and buying an offer share 12. Only the whole text tells them apart.
    /// </summary>
    public const string ShowWeekend = "2_Show_weekend_offer";
    public const string ShowSuperOffer = "2_Show_super_offer";
    public const string Purchased = "3_Purchased";
    public const string PurchasedTimeout = "3_PurchasedTimeOut";
    public const string BoughtExtralCoin = "4_BoughtExtraCoin";
    public const string ClaimMemebership = "5_ClaimMembership";
    public const string ClaimUliveLuckyCard = "7_UliveLuckyCard";
    public const string ClaimPremiumReward = "8_ClaimPremiumReward";
    public const string BoughtCoin = "9_BoughtCoin";
    public const string ShowOffer = "12_ShowOffer";
    public const string BuyOffer = "12_BuyOffer";
    public const string BuyOffer2999 = "13_BuyBundle2999";

    /// <summary>
    /// With 5 spent and 40 as the highest level this reads "_$5_Lvlmax.40". The leading underscore
    /// lets it follow another text directly.
    /// </summary>
    public static string ExtraInfo => $"_${GamePrefs.SumUserBuy.ToText()}_Lvlmax.{GamePrefs.MaxLevel.ToText()}";

    /// <summary>
    /// Brings its own leading bar, so that it can be put right behind a type, as GetLogMessage
    /// does.
    /// </summary>
    public static string ExtraInfo2 => $"|{Join(
        GamePrefs.MaxLevel, GamePrefs.SumUserBuy, GamePrefs.SumUserBuyToShowWeekend, GamePrefs.Lives, GamePrefs.Coins, GamePrefs.Jokers, GamePrefs.Clowns,
        GamePrefs.PoliceCars, GamePrefs.CurrentLevel)}";

    public static string ExtraInfo3 => $"|{Join(
        GamePrefs.MaxLevel, GamePrefs.SumUserBuy, GamePrefs.Lives, GamePrefs.Coins, GamePrefs.Jokers, GamePrefs.Clowns, GamePrefs.PoliceCars,
        GamePrefs.NextCars, GamePrefs.AddMoves, GamePrefs.DoubleManas, GamePrefs.ChangeCars)}";

    /// <summary>
    /// With 30 days configured and 12 received, 18 are left; without a membership it is 0, whatever
    /// was received.
    /// </summary>
    private static int MembershipDaysLeft => GamePrefs.HasMembershipReward ? Configs.AmountDayReceiveMonthly - GamePrefs.DayReceivedMembershipRewards : 0;

    public static string GetLogMessage(TypeIAP typeIAP) => typeIAP + ExtraInfo2;

    /// <param name="group">The group of players with such spending: 1, 2 or 3.</param>
    public static void LogEventShowWeekend(int group) =>
        Log(ShowWeekend, () => $"{group.ToText()}_${GamePrefs.SumUserBuyToShowWeekend.ToText()}{ExtraInfo}");

    public static void LogEventShowSuperOffer(TypeIAP superOffer) => Log(ShowSuperOffer, () => superOffer + ExtraInfo);

    public static void LogEventPurchased(TypeIAP typeIAP) => Log(Purchased, () => GetLogMessage(typeIAP));

    public static void LogEventPurchasedTimeOut(TypeIAP typeIAP) => Log(PurchasedTimeout, () => GetLogMessage(typeIAP));

    public static void LogEventBoughtExtraCoin(TypeIAP typeIAP, int extraCoin) =>
        Log(BoughtExtralCoin, () => Join(GetLogMessage(typeIAP), extraCoin));

    public static void LogEventClaimMemebership(int dayRemaining) => Log(ClaimMemebership, () => $"{dayRemaining.ToText()}_{ExtraInfo3}");

    /// <param name="value">Minutes without losing lives.</param>
    public static void LogEventClaimUliveLuckyCard(int value) =>
        Log(ClaimUliveLuckyCard, () => Join(value, GamePrefs.MaxLevel, GamePrefs.SumUserBuy));

    public static void LogEventClaimPremiumReward(int milestone) =>
        Log(ClaimPremiumReward, () => Join(milestone, GamePrefs.IndexPremiumReward, ExtraInfo2));

    /// <summary>
    /// Each entry of CoinPackHasExtras becomes a figure of its own, so the length of that list
    /// decides at which position the membership days and the flags after them stand.
    /// </summary>
    public static void LogEventBougthCoin(TypeIAP value) => Log(BoughtCoin, () => Join(
        [
            GetLogMessage(value), GamePrefs.TypeIAP, Configs.CurrentSuperOffer, .. Configs.CoinPackHasExtras, MembershipDaysLeft, PanelHome.HasWeekendOffer,
            MainMenu.Active, Configs.ExpandShop,
        ]));

    public static void LogEventShowOffer(TypeIAP typeIAP) => Log(ShowOffer, () => GetOfferMessage(typeIAP));

    public static void LogEventBuyOffer(TypeIAP typeIAP) => Log(BuyOffer, () => GetOfferMessage(typeIAP));

    public static void LogEventBuyOffer2999() =>
        Log(BuyOffer2999, () => Join(GetLogMessage(TypeIAP.bundle_2999), PanelHome.HasWeekendOffer, GamePrefs.SessionBought2999));

    private static void Log(string title, Func<string> value)
    {
        // Without servers the function isn't called, so neither the preferences nor the panels are
        // read for nothing.
        if (AnalyticsManager.HasServers)
            AnalyticsManager.LogEvent(title, value());
    }

    private static string GetOfferMessage(TypeIAP typeIAP) =>
        Join(GetLogMessage(typeIAP), MembershipDaysLeft, PanelHome.HasWeekendOffer, MainMenu.CountShowOffer, MainMenu.ShowOfferViaButton);

    /// <summary>
    /// Flags are turned into numbers before joining. A part that is already a joined text, such as
    /// that of GetLogMessage, goes in as it is, so the result stays one flat line.
    /// </summary>
    private static string Join(params object[] parts) =>
        JsonHelper.JoinItems(parts, static part => part is bool flag ? flag.ToInt() : part, JsonHelper.ItemSeparator);
}
