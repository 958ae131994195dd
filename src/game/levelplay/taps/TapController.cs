namespace Tesmer;

/// <summary>A tap anywhere hurries what is on show. The first listener that has a use for it keeps it.</summary>
public sealed class TapController
{
    /// <summary>By priority, and by the time at which they came; the last is asked first.</summary>
    private readonly List<(ITapListener Listener, TapPriority Priority)> _listeners = [];

    public bool Enabled { get; set; } = true;

    public void AddListener(ITapListener listener, TapPriority priority)
    {
        int place = _listeners.Count;
        while (place > 0 && _listeners[place - 1].Priority > priority)
            place--;
        _listeners.Insert(place, (listener, priority));
    }

    public void RemoveListener(ITapListener listener)
    {
        for (int i = 0; i < _listeners.Count; i++)
        {
            if (_listeners[i].Listener != listener)
                continue;
            _listeners.RemoveAt(i);
            return;
        }
    }

    /// <summary>Once a frame. A finger counts when it comes down, however long it stays.</summary>
    public void Update()
    {
        if (!Enabled || Stage.Input.Touches is not [{ Phase: TouchPhase.Began }, ..])
            return;
        // A listener may leave while it is asked.
        for (int i = _listeners.Count - 1; i >= 0; i--)
            if (_listeners[i].Listener.OnTapped())
                return;
    }
}
