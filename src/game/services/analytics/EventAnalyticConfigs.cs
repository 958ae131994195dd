namespace Tesmer;

/// <summary>Where the game reports which offers it makes. Nobody counts them yet.</summary>
public static class EventAnalyticConfigs
{
    /// <param name="group">The group of players with such spending: 1, 2 or 3.</param>
    public static void LogEventShowWeekend(int group) { }

    public static void LogEventShowSuperOffer(TypeIAP offer) { }

    public static void LogEventPurchased(TypeIAP typeIAP) { }

    public static void LogEventPurchasedTimeOut(TypeIAP typeIAP) { }

    public static void LogEventBougthCoin(TypeIAP value) { }

    public static void LogEventBoughtExtraCoin(TypeIAP typeIAP, int extraCoin) { }

    public static void LogEventBuyOffer2999() { }

    public static void LogEventShowOffer(TypeIAP typeIAP) { }

    public static void LogEventBuyOffer(TypeIAP typeIAP) { }
}
