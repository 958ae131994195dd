/*
 * Keeps two separate event buses, one for the scene and one for permanent listeners, and the
 * `permanent` flag picks between them through `Bus`. Adding and removing touch one bus, while a
 * broadcast runs through the scene bus first and then the permanent one. `MessengerListener`
 * reaches the same buses through `Bus` and remembers the flag for its owner.
 */
namespace Tesmer;

/// <summary>
/// The bus of the whole program. Most listeners belong to a scene and are forgotten with it; permanent ones stay, and are
/// called after the others.
/// </summary>
public static class Messenger
{
    private static readonly EventManager<EventID> _events = new();
    private static readonly EventManager<EventID> _permanentEvents = new();

    /// <summary>
    /// Closing the stage empties both buses, whereas `Clear` leaves the permanent one alone.
    /// </summary>
    static Messenger() => Stage.Closed += () =>
    {
        _events.Clear();
        _permanentEvents.Clear();
    };

    public static void AddListener(EventID eventID, Callback listener, bool permanent = false) => Bus(permanent).Add(eventID, listener);

    public static void AddListener<T>(EventID eventID, Callback<T> listener, bool permanent = false) => Bus(permanent).Add(eventID, listener);

    public static void AddListener<T1, T2>(EventID eventID, Callback<T1, T2> listener, bool permanent = false) => Bus(permanent).Add(eventID, listener);

    public static void AddListener<T1, T2, T3>(EventID eventID, Callback<T1, T2, T3> listener, bool permanent = false) =>
        Bus(permanent).Add(eventID, listener);

    /// <summary>
    /// The flag must be the one given when adding: with the other one the wrong bus is searched and
    /// the listener stays subscribed. A delegate equal to the added one is needed too, so keep a
    /// capturing lambda in a field.
    /// </summary>
    public static void RemoveListener(EventID eventID, Callback listener, bool permanent = false) => Bus(permanent).Remove(eventID, listener);

    public static void RemoveListener<T>(EventID eventID, Callback<T> listener, bool permanent = false) => Bus(permanent).Remove(eventID, listener);

    public static void RemoveListener<T1, T2>(EventID eventID, Callback<T1, T2> listener, bool permanent = false) =>
        Bus(permanent).Remove(eventID, listener);

    public static void RemoveListener<T1, T2, T3>(EventID eventID, Callback<T1, T2, T3> listener, bool permanent = false) =>
        Bus(permanent).Remove(eventID, listener);

    public static void Broadcast(EventID eventID)
    {
        _events.Broadcast(eventID);
        // This list is read only after the scene's listeners have run, so a permanent listener
        // that one of them adds is still called in this broadcast.
        _permanentEvents.Broadcast(eventID);
    }

    public static void Broadcast<T>(EventID eventID, T arg)
    {
        _events.Broadcast(eventID, arg);
        _permanentEvents.Broadcast(eventID, arg);
    }

    public static void Broadcast<T1, T2>(EventID eventID, T1 first, T2 second)
    {
        _events.Broadcast(eventID, first, second);
        _permanentEvents.Broadcast(eventID, first, second);
    }

    public static void Broadcast<T1, T2, T3>(EventID eventID, T1 first, T2 second, T3 third)
    {
        _events.Broadcast(eventID, first, second, third);
        _permanentEvents.Broadcast(eventID, first, second, third);
    }

    /// <summary>Forgets the listeners of the scene.</summary>
    public static void Clear() => _events.Clear();

    internal static EventManager<EventID> Bus(bool permanent) => permanent ? _permanentEvents : _events;
}
