namespace Tesmer;

/// <summary>Tells the analytics service names of what happens. Until the service has started they wait.</summary>
public static class AnalyticsServiceEvents
{
    private static readonly TimeSpan _session = TimeSpan.FromMinutes(30);

    private static readonly List<string> _pendingEvents = [];
    private static bool _isStarted;

    static AnalyticsServiceEvents() => Stage.Closed += static () =>
    {
        _pendingEvents.Clear();
        _isStarted = false;
    };

    private static IAnalytics Service => Stage.Services.Analytics;

    /// <summary>Asks the service to start. It answers on a thread of its own.</summary>
    public static void Init() => Service.Check(missing => Manager.Instance.CallOnUpdate(() =>
    {
        if (missing == null)
            InitializeAnalyticsService();
        else
            Stage.Log.Error($"the analytics service can't start: {missing}");
    }));

    public static void InitializeAnalyticsService()
    {
        Service.SetUser(Stage.Device.Id);
        _isStarted = true;
        _pendingEvents.ForEach(Service.Log);
        _pendingEvents.Clear();
        Service.Collect(_session);
    }

    public static void LogEvent(string eventName)
    {
        if (_isStarted)
            Service.Log(eventName);
        else
            _pendingEvents.Add(eventName);
    }
}
