namespace TootleTown.Engine;

/// <summary>Counts what players do, to find out what they like.</summary>
public interface IAnalytics
{
    /// <summary>Looks whether the system has everything that the service needs.</summary>
    /// <param name="then">Hears what is missing; none when the service can be used. This may come on any thread.</param>
    void Check(Action<string?> then);

    /// <summary>Says whose machine this is.</summary>
    void SetUser(string id);

    /// <summary>Begins to collect what is logged.</summary>
    /// <param name="session">Who is away for longer begins a new session.</param>
    void Collect(TimeSpan session);

    void Log(string name);

    void Log(string name, IReadOnlyDictionary<string, object> values);
}
