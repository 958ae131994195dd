using System.Runtime.CompilerServices;

namespace Tesmer;

/// <summary>
/// A bus for the events of one owner. Listeners are called in the order in which they came; who comes or goes during a
/// broadcast counts from the next one on. All listeners of an event take the same arguments.
/// </summary>
public class EventManager<TEvent> where TEvent : struct, Enum
{
    // One delegate holds all listeners of an event: it never changes while they are being called, and calling them makes nothing.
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

    /// <summary>Tells everybody. A listener that fails hurts neither the others nor the one who tells.</summary>
    /// <exception cref="InvalidCastException">The event's listeners take other arguments.</exception>
    public void Broadcast(TEvent eventID) => Tell<Callback, int>(eventID, 0, static (listener, _) => listener());

    /// <inheritdoc cref="Broadcast(TEvent)"/>
    public void Broadcast<T>(TEvent eventID, T arg) => Tell<Callback<T>, T>(eventID, arg, static (listener, arg) => listener(arg));

    /// <inheritdoc cref="Broadcast(TEvent)"/>
    public void Broadcast<T1, T2>(TEvent eventID, T1 first, T2 second) =>
        Tell<Callback<T1, T2>, (T1, T2)>(eventID, (first, second), static (listener, args) => listener(args.Item1, args.Item2));

    /// <inheritdoc cref="Broadcast(TEvent)"/>
    public void Broadcast<T1, T2, T3>(TEvent eventID, T1 first, T2 second, T3 third) =>
        Tell<Callback<T1, T2, T3>, (T1, T2, T3)>(eventID, (first, second, third), static (listener, args) => listener(args.Item1, args.Item2, args.Item3));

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

    private void Tell<TListener, TArgs>(TEvent eventID, TArgs args, Action<TListener, TArgs> call) where TListener : Delegate
    {
        foreach (TListener listener in Delegate.EnumerateInvocationList((TListener?)_events[Index(eventID)]))
        {
            try
            {
                call(listener, args);
            }
            catch (Exception failure)
            {
                Stage.Log.Error(failure, $"a listener of {eventID}");
            }
        }
    }

    private static int Index(TEvent eventID) => Unsafe.BitCast<TEvent, int>(eventID);
}
