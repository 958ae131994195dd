using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// What the player does, as each frame sees it. Windows and tests report events between frames; a press and its release
/// never fall into one frame, so that nobody misses a quick tap.
/// </summary>
public sealed class Input
{
    private readonly List<(int Id, Vector2 Position, TouchPhase Phase)> _events = [];
    private readonly List<Touch> _touches = [];
    private readonly HashSet<Key> _held = [];
    private readonly List<Key> _pressed = [];
    private readonly List<Key> _pending = [];
    private string _typing = "";
    private Vector2 _scrolling;

    /// <summary>The fingers on the screen, the first one first.</summary>
    public Listing<Touch> Touches => new(_touches);

    /// <summary>Whether real fingers were seen. A mouse counts as a finger in <see cref="Touches"/>, but not here.</summary>
    public bool TouchSupported { get; set; }

    /// <summary>Where the mouse is, or the finger that moved last, pressed or not.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>How far the wheel was turned in this frame, in notches; y up.</summary>
    public Vector2 Scroll { get; private set; }

    /// <summary>What was typed in this frame.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Where text is typed, in the view: set by the field that has the focus, none when nobody types.</summary>
    /// <remarks>Only while it is set does the system send text, open its input methods and show its keyboard.</remarks>
    public Bounds? TextArea { get; set; }

    /// <summary>What an input method is making of the keys so far: shown at the caret, but not typed yet.</summary>
    public string Composing { get; private set; } = "";

    /// <summary>The keys that went down in this frame; a key that is held repeats.</summary>
    public Listing<Key> Pressed => new(_pressed);

    public bool WentDown(Key key) => _pressed.Contains(key);

    public bool IsDown(Key key) => _held.Contains(key);

    /// <summary>Control, or the command key where that is usual, was held with the last key.</summary>
    public bool Command { get; set; }

    /// <summary>Shift was held with the last key.</summary>
    public bool Shift { get; set; }

    public void ReportTouch(int id, Vector2 position, TouchPhase phase) => _events.Add((id, position, phase));

    public void ReportPointer(Vector2 position) => Pointer = position;

    public void ReportScroll(Vector2 notches) => _scrolling += notches;

    public void ReportText(string text)
    {
        _typing += text;
        Composing = "";
    }

    public void ReportComposing(string text) => Composing = text;

    public void ReportKey(Key key, bool down)
    {
        if (down)
        {
            _held.Add(key);
            _pending.Add(key);
        }
        else
        {
            _held.Remove(key);
        }
    }

    /// <summary>Lifts all fingers and keys: the player can't reach them any more.</summary>
    public void Cancel()
    {
        foreach (Touch touch in _touches)
            ReportTouch(touch.Id, touch.Position, TouchPhase.Cancelled);
        _held.Clear();
    }

    /// <summary>Keeps the keys and texts of this frame from whoever asks later.</summary>
    internal void TakeKeys()
    {
        _pressed.Clear();
        Text = "";
    }

    internal void BeginFrame()
    {
        (Text, _typing) = (_typing, "");
        (Scroll, _scrolling) = (_scrolling, Vector2.Zero);
        _pressed.AddRange(_pending);
        _pending.Clear();
        for (int i = 0; i < _touches.Count; i++)
            _touches[i] = _touches[i] with { Phase = TouchPhase.Stationary };

        int taken = 0;
        while (taken < _events.Count && Take(_events[taken]))
            taken++;
        _events.RemoveRange(0, taken);
    }

    internal void EndFrame()
    {
        _pressed.Clear();
        for (int i = _touches.Count - 1; i >= 0; i--)
            if (_touches[i].Phase is TouchPhase.Ended or TouchPhase.Cancelled)
                _touches.RemoveAt(i);
    }

    /// <summary>Takes an event into this frame, unless the finger has already begun or ended in it.</summary>
    private bool Take((int Id, Vector2 Position, TouchPhase Phase) change)
    {
        int index = _touches.FindIndex(touch => touch.Id == change.Id);
        if (index < 0)
        {
            if (change.Phase == TouchPhase.Began)
                _touches.Add(new Touch(change.Id, change.Position, TouchPhase.Began));
            Pointer = change.Position;
            return true;
        }
        if (_touches[index].Phase is not (TouchPhase.Stationary or TouchPhase.Moved))
            return false;
        _touches[index] = new Touch(change.Id, change.Position, change.Phase == TouchPhase.Began ? TouchPhase.Moved : change.Phase);
        Pointer = change.Position;
        return true;
    }
}
