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
    private readonly List<Stroke> _strokes = [];
    private readonly List<Stroke> _pending = [];
    private Vector2 _scrolling;

    /// <summary>A finger was the last that moved the pointer, not the mouse.</summary>
    private bool _fingered;

    /// <summary>The fingers on the screen, the first one first.</summary>
    public Listing<Touch> Touches => new(_touches);

    /// <summary>Lets several fingers do something at once; else those that come down while one is down count for nothing.</summary>
    public bool MultiTouch { get; set; } = true;

    /// <summary>Whether real fingers were seen. A mouse counts as a finger in <see cref="Touches"/>, but not here.</summary>
    public bool TouchSupported { get; set; }

    /// <summary>Where the mouse is, or the finger that moved last, pressed or not.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>Whether something points at <see cref="Pointer"/> now: a mouse always does, a finger only while it is down.</summary>
    internal bool Pointing => _touches.Count > 0 || !_fingered;

    /// <summary>How far the wheel was turned in this frame, in notches; y up.</summary>
    public Vector2 Scroll { get; private set; }

    /// <summary>What was typed in this frame.</summary>
    public string Text { get; private set; } = "";

    /// <summary>The keys and texts of this frame in their order.</summary>
    internal Listing<Stroke> Strokes => new(_strokes);

    /// <summary>Where text is typed, in the view: set by the field that has the focus, none when nobody types.</summary>
    /// <remarks>Only while it is set does the system send text, open its input methods and show its keyboard.</remarks>
    public Bounds? TextArea { get; set; }

    /// <summary>What an input method is making of the keys so far: shown at the caret, but not typed yet.</summary>
    public string Composing { get; private set; } = "";

    /// <summary>What a field has taken over while it was still being composed: the system's input method has to forget it.</summary>
    internal string TakenOver { get; set; } = "";

    /// <summary>Control, or the command key where that is usual, was held with the last key.</summary>
    public bool Command { get; set; }

    /// <summary>Shift was held with the last key or click.</summary>
    public bool Shift { get; set; }

    /// <summary>Whether a key went down in this frame. One that is held counts once: what it would press next was not there when the player chose it.</summary>
    public bool WentDown(Key key) => _pressed.Contains(key);

    /// <summary>Whether a key went down in this frame, or is held and repeats: for ways that go on and on.</summary>
    public bool GoesOn(Key key)
    {
        foreach (Stroke stroke in _strokes)
            if (stroke.Key == key)
                return true;
        return false;
    }

    public bool IsDown(Key key) => _held.Contains(key);

    /// <param name="id">0 for the left mouse button, another number for each finger.</param>
    public void ReportTouch(int id, Vector2 position, TouchPhase phase)
    {
        _fingered = id > 0;
        _events.Add((id, position, phase));
    }

    public void ReportPointer(Vector2 position) => (Pointer, _fingered) = (position, false);

    public void ReportScroll(Vector2 notches) => _scrolling += notches;

    public void ReportText(string text)
    {
        if (text.Length > 0)
            _pending.Add(new Stroke(Key.None, text, Shift, Command, Repeats: false, ""));
        Composing = "";
    }

    public void ReportComposing(string text) => Composing = text;

    /// <param name="repeats">It was down already, and the system tells so again.</param>
    public void ReportKey(Key key, bool down, bool repeats = false)
    {
        if (down)
        {
            _held.Add(key);
            _pending.Add(new Stroke(key, "", Shift, Command, repeats, Composing));
        }
        else
        {
            _held.Remove(key);
        }
    }

    /// <summary>Lifts all fingers and keys: the player can't reach them any more. What was still being composed counts as typed, for no system keeps it.</summary>
    public void Cancel()
    {
        ReportText(TakeComposing());
        foreach (Touch touch in _touches)
            ReportTouch(touch.Id, touch.Position, TouchPhase.Cancelled);
        _held.Clear();
    }

    /// <summary>Ends the composing and answers what came of it.</summary>
    internal string TakeComposing()
    {
        string composed = Composing;
        Composing = "";
        if (composed.Length > 0)
            TakenOver = composed;
        return composed;
    }

    /// <summary>Keeps the keys and texts of this frame from whoever asks later.</summary>
    internal void TakeKeys()
    {
        _strokes.Clear();
        _pressed.Clear();
        Text = "";
    }

    internal void BeginFrame()
    {
        (Scroll, _scrolling) = (_scrolling, Vector2.Zero);
        foreach (Stroke stroke in _pending)
        {
            _strokes.Add(stroke);
            Text += stroke.Text;
            if (stroke.Key != Key.None && !stroke.Repeats)
                _pressed.Add(stroke.Key);
        }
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
        TakeKeys();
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
            // While the first finger is down, others are left out; one that was lifted just now is gone in the next frame.
            if (!MultiTouch && _touches.Count > 0)
                return _touches[0].Phase is not (TouchPhase.Ended or TouchPhase.Cancelled);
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
