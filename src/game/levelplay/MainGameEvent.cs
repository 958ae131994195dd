/*
 * Passes a level's messages through one shared EventManager, so senders and listeners meet only by
 * event id and need no reference to each other. Listeners and broadcasts carry none, one or two
 * values, and each overload hands its call straight on. The listeners are static state that would
 * outlive a level, so Clear also runs whenever Stage.Closed is raised.
 */
namespace Tesmer;

/// <summary>The bus of a running level. It is emptied when the level ends.</summary>
public static class MainGameEvent
{
    private static readonly EventManager<MainGameEventID> _events = new();

    /// <summary>
    /// Runs before the first use of this class, so the clean-up is hooked up before any listener
    /// can be added.
    /// </summary>
    static MainGameEvent() => Stage.Closed += Clear;

    public static void AddListener(MainGameEventID id, Callback listener) => _events.AddListener(id, listener);

    public static void AddListener<T>(MainGameEventID id, Callback<T> listener) => _events.AddListener(id, listener);

    public static void AddListener<T1, T2>(MainGameEventID id, Callback<T1, T2> listener) => _events.AddListener(id, listener);

    public static void RemoveListener(MainGameEventID id, Callback listener) => _events.RemoveListener(id, listener);

    public static void RemoveListener<T>(MainGameEventID id, Callback<T> listener) => _events.RemoveListener(id, listener);

    public static void RemoveListener<T1, T2>(MainGameEventID id, Callback<T1, T2> listener) => _events.RemoveListener(id, listener);

    public static void Broadcast(MainGameEventID id) => _events.Broadcast(id);

    public static void Broadcast<T>(MainGameEventID id, T value) => _events.Broadcast(id, value);

    public static void Broadcast<T1, T2>(MainGameEventID id, T1 first, T2 second) => _events.Broadcast(id, first, second);

    public static void Clear() => _events.Clear();
}
