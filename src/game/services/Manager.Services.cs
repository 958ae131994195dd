namespace Tesmer;

// The services that begin with the game.
public sealed partial class Manager
{
    partial void StartServices(bool isPassedLevel1)
    {
        AdsManager.Init(isPassedLevel1);
        EventAnalyticsManager.Init();
        CallOnUpdate(AnalyticsServiceEvents.Init);
    }
}
