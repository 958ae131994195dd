using System.Runtime.CompilerServices;

namespace Tesmer;

/// <summary>
/// A bus for the events of one owner. Listeners are called in the order in which they came; who comes or goes during a
/// broadcast counts from the next one on. All listeners of an event take the same arguments.
/// </summary>
public class EventManager<TEvent> where TEvent : struct, Enum
{
    // One delegate holds all listeners of an event: it never changes while it is being called, and calling it makes nothing.
    private readonly Delegate?[] _events = new Delegate?[Enum.GetValues<TEvent>().Length];

    /// <exception cref="ArgumentException">The event's listeners take other arguments.</exception>
    public void AddListener(TEvent eventID, Callback listener) => Add(eventID, listener);

    /// <inheritdoc cref="AddListener(TEvent, Callback)"/>
    public void AddListener<T>(TEvent eventID, Callback<T> listener) => Add(eventID, listener);

    /// <inheritdoc cref="AddListener(TEvent, Callback)"/>
    public void AddListener<T1, T2>(TEvent eventID, Callback<T1, T2> listener) => Add(eventID, listener);

    /// <inheritdoc cref="AddListener(TEvent, Callback)"/>
    public void AddListener<T1, T2, T3>(TEvent eventID, Callback<T1, T2, T3> listener) => Add(eventID, listener);

    /// <summary>Takes out the last listener that is equal.</summary>
    public void RemoveListener(TEvent eventID, Callback listener) => Remove(eventID, listener);

    /// <inheritdoc cref="RemoveListener(TEvent, Callback)"/>
    public void RemoveListener<T>(TEvent eventID, Callback<T> listener) => Remove(eventID, listener);

    /// <inheritdoc cref="RemoveListener(TEvent, Callback)"/>
    public void RemoveListener<T1, T2>(TEvent eventID, Callback<T1, T2> listener) => Remove(eventID, listener);

    /// <inheritdoc cref="RemoveListener(TEvent, Callback)"/>
    public void RemoveListener<T1, T2, T3>(TEvent eventID, Callback<T1, T2, T3> listener) => Remove(eventID, listener);

    /// <exception cref="InvalidCastException">The event's listeners take other arguments.</exception>
    public void Broadcast(TEvent eventID) => ((Callback?)_events[Index(eventID)])?.Invoke();

    /// <inheritdoc cref="Broadcast(TEvent)"/>
    public void Broadcast<T>(TEvent eventID, T arg) => ((Callback<T>?)_events[Index(eventID)])?.Invoke(arg);

    /// <inheritdoc cref="Broadcast(TEvent)"/>
    public void Broadcast<T1, T2>(TEvent eventID, T1 first, T2 second) => ((Callback<T1, T2>?)_events[Index(eventID)])?.Invoke(first, second);

    /// <inheritdoc cref="Broadcast(TEvent)"/>
    public void Broadcast<T1, T2, T3>(TEvent eventID, T1 first, T2 second, T3 third) =>
        ((Callback<T1, T2, T3>?)_events[Index(eventID)])?.Invoke(first, second, third);

    public void Clear() => Array.Clear(_events);

    internal void Add(TEvent eventID, Delegate listener)
    {
        ref Delegate? listeners = ref _events[Index(eventID)];
        listeners = Delegate.Combine(listeners, listener);
    }

    internal void Remove(TEvent eventID, Delegate listener)
    {
        ref Delegate? listeners = ref _events[Index(eventID)];
        listeners = Delegate.Remove(listeners, listener);
    }

    private static int Index(TEvent eventID) => Unsafe.BitCast<TEvent, int>(eventID);
}
