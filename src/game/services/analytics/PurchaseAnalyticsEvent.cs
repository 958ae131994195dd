namespace Tesmer;

/// <summary>Tells the analytics service of purchases: which, when, and how far the player is.</summary>
public static class PurchaseAnalyticsEvent
{
    public static void LogEventIAP(TypeIAP typeIAP) => Stage.Services.Analytics.Log(typeIAP.ToString(), new Dictionary<string, object>
    {
        ["time"] = (int)Stage.Time.UnscaledNow,
        ["current_level"] = GamePrefs.CurrentLevel,
        ["max_level"] = GamePrefs.MaxLevel,
        ["scene"] = MainGame.Active ? "MainGame" : "MainMenu",
        ["version"] = Stage.Device.AppVersion,
    });
}
