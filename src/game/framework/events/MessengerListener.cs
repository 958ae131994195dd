using System.Diagnostics.CodeAnalysis;

namespace Tesmer;

/// <summary>One subscription to the bus of the program, to hold and to end.</summary>
public sealed class MessengerListener
{
    private EventID _eventID;
    private Delegate? _listener;
    private bool _permanent;

    /// <summary>Subscribes, unless it holds a subscription already; answers whether it did.</summary>
    public bool Add(EventID eventID, Callback listener, bool permanent = false) => Hold(eventID, listener, permanent);

    /// <inheritdoc cref="Add(EventID, Callback, bool)"/>
    public bool Add<T>(EventID eventID, Callback<T> listener, bool permanent = false) => Hold(eventID, listener, permanent);

    /// <inheritdoc cref="Add(EventID, Callback, bool)"/>
    public bool Add<T1, T2>(EventID eventID, Callback<T1, T2> listener, bool permanent = false) => Hold(eventID, listener, permanent);

    /// <inheritdoc cref="Add(EventID, Callback, bool)"/>
    public bool Add<T1, T2, T3>(EventID eventID, Callback<T1, T2, T3> listener, bool permanent = false) => Hold(eventID, listener, permanent);

    /// <summary>Ends the subscription; answers whether there was one.</summary>
    public bool Remove()
    {
        if (_listener is not { } listener)
            return false;
        _listener = null;
        Messenger.Bus(_permanent).Remove(_eventID, listener);
        return true;
    }

    /// <summary>Subscribes through a handle that is made when it is missing.</summary>
    public static bool Add([NotNull] ref MessengerListener? handle, EventID eventID, Callback listener, bool permanent = false) =>
        (handle ??= new MessengerListener()).Add(eventID, listener, permanent);

    /// <inheritdoc cref="Add(ref MessengerListener, EventID, Callback, bool)"/>
    public static bool Add<T>([NotNull] ref MessengerListener? handle, EventID eventID, Callback<T> listener, bool permanent = false) =>
        (handle ??= new MessengerListener()).Add(eventID, listener, permanent);

    /// <inheritdoc cref="Add(ref MessengerListener, EventID, Callback, bool)"/>
    public static bool Add<T1, T2>([NotNull] ref MessengerListener? handle, EventID eventID, Callback<T1, T2> listener, bool permanent = false) =>
        (handle ??= new MessengerListener()).Add(eventID, listener, permanent);

    /// <inheritdoc cref="Add(ref MessengerListener, EventID, Callback, bool)"/>
    public static bool Add<T1, T2, T3>([NotNull] ref MessengerListener? handle, EventID eventID, Callback<T1, T2, T3> listener, bool permanent = false) =>
        (handle ??= new MessengerListener()).Add(eventID, listener, permanent);

    /// <summary>Ends the subscription of a handle and lets the handle go.</summary>
    public static bool Remove(ref MessengerListener? handle)
    {
        bool removed = handle?.Remove() ?? false;
        handle = null;
        return removed;
    }

    private bool Hold(EventID eventID, Delegate listener, bool permanent)
    {
        if (_listener != null)
            return false;
        Messenger.Bus(permanent).Add(eventID, listener);
        (_eventID, _listener, _permanent) = (eventID, listener, permanent);
        return true;
    }
}
