using System.Numerics;

namespace TootleTown.Engine;

/// <summary>A text that the player writes, in one line or several: with caret and marks, clipboard, input methods and a limit.</summary>
public sealed class TextField : Control, IClickable, IDraggable, IScrollable
{
    /// <summary>Clicks that follow each other so quickly mark a word, then everything.</summary>
    private const float ClickSeconds = 0.4f;

    /// <summary>Room that the caret keeps to the window's sides and the placeholder.</summary>
    private const float Margin = 8;

    private readonly TextEditor _editor = new();
    private TextMarks? _marks;
    private int _clicks;
    private float _clickTime = float.MinValue;

    /// <summary>Where the text begins, seen from the middle of its window.</summary>
    private float _left;

    /// <summary>How far a text of several lines is shifted up.</summary>
    private float _up;

    /// <summary>What an input method is making of the keys, shown in the place of the marked letters.</summary>
    private string _composing = "";

    public TextField() => Swell = 1;

    /// <summary>Shows the text. It hangs below the field, in a <see cref="ClipRect"/> when long texts are allowed.</summary>
    public Label Label { get; set { field = value; value.Rich = false; value.Wrap = false; Show(); } } = null!;

    /// <summary>Stands in the empty field.</summary>
    public Label? Placeholder { get; set { field = value; Show(); } }

    /// <summary>The most letters that can be typed; 0 for any number.</summary>
    public int Limit { get => _editor.Limit; set => _editor.Limit = value; }

    /// <summary>Lets a letter in or keeps it out. Line breaks and other control characters never get in.</summary>
    public Func<char, bool> Accepts { get => _editor.Accepts; set => _editor.Accepts = value; }

    /// <summary>
    /// Breaks the text into lines that fill the window, and lets Enter begin another one; with Control it ends the writing. Set it
    /// when the label stands in its window.
    /// </summary>
    public bool Multiline
    {
        get => _editor.Multiline;
        set
        {
            _editor.Multiline = Label.Wrap = value;
            Label.Alignment = TextAnchor.UpperLeft;
            Label.Rect.Stretch();
        }
    }

    public Color CaretColor { get; set; } = Color.Parse("#219ff7");

    /// <summary>Setting it tells <see cref="Changed"/> too.</summary>
    public string Text
    {
        get => _editor.Text;
        set
        {
            string before = Shown;
            _editor.Put(0, Text.Length, value);
            Tell(before);
        }
    }

    public bool Focused => Stage.Pointers.Field == this;

    /// <summary>Hears what stands in the field, with what is still being composed: it will be taken over.</summary>
    public event Action<string>? Changed;

    /// <summary>The player pressed Enter.</summary>
    public event Action<string>? Submitted;

    public event Action<bool>? FocusChanged;

    private string Shown => _composing.Length > 0 ? Text[.._editor.From] + _composing + Text[_editor.To..] : Text;

    /// <summary>Where it is on the screen: input methods open beside it.</summary>
    internal Bounds AreaOnScreen
    {
        get
        {
            if (Camera.Main is not { } camera)
                return default;
            Span<Vector2> corners = stackalloc Vector2[4];
            Rect.GetWorldCorners(corners);
            (Vector2 low, Vector2 high) = (camera.WorldToScreen(corners[0]), camera.WorldToScreen(corners[2]));
            return new Bounds(low.X, low.Y, high.X, high.Y);
        }
    }

    /// <summary>Lets the player write here, with the whole text marked. One of several lines goes on at its end: nobody wants to lose it to the next key.</summary>
    public void Focus()
    {
        if (!Usable)
            return;
        if (Focused)
            TakeOver(Stage.Input.TakeComposing());
        _editor.Mark(Multiline ? Text.Length : 0, Text.Length);
        Stage.Pointers.Field = this;
        Show();
    }

    public void Blur()
    {
        if (Focused)
            Stage.Pointers.Field = null;
    }

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        if (!Usable)
            return;
        if (Focused)
            TakeOver(Stage.Input.TakeComposing());
        int place = IndexUnder(pointer);
        float now = Stage.Time.UnscaledNow;
        _clicks = now - _clickTime < ClickSeconds ? _clicks + 1 : 1;
        _clickTime = now;
        if (_clicks == 1)
            _editor.MoveTo(place, marks: Stage.Input.Shift && Focused);
        else if (_clicks == 2)
            _editor.MarkWord(place);
        else
            _editor.Mark(0, Text.Length);
        Stage.Pointers.Field = this;
        Show();
    }

    public void OnPointerClick(Pointer pointer) { }

    public bool Wants(Vector2 way) => Focused && (Multiline || MathF.Abs(way.X) > MathF.Abs(way.Y));

    public void OnDragBegin(Pointer pointer) { }

    public void OnDrag(Pointer pointer)
    {
        _editor.MoveTo(IndexUnder(pointer), marks: true);
        Show();
    }

    public void OnDragEnd(Pointer pointer) { }

    /// <summary>Shows more of a text that is higher than its window. The next key brings the caret back into sight.</summary>
    public bool OnScroll(Vector2 notches)
    {
        if (!Multiline || Label.Transform.Parent?.Rect is not { } window)
            return false;
        (float before, TextBlock block) = (_up, Label.Block);
        _up = Math.Clamp(_up - notches.Y * block.Carets.LineAt(0).Height, 0, MathF.Max(-window.Height / 2 - block.Bounds.Bottom, 0));
        Label.Rect.AnchoredPosition = new Vector2(0, _up);
        return _up != before;
    }

    internal void TellFocus(bool focused)
    {
        // The player has seen it there, and some languages are always composing their last letter.
        if (!focused)
            TakeOver(Stage.Input.TakeComposing());
        if (_marks == null)
        {
            _marks = new StageObject("marks", Label.Transform.Parent).Add<TextMarks>();
            _marks.Transform.SiblingIndex = Label.Transform.SiblingIndex;
            (_marks.Label, _marks.TakesPointer, _marks.Color) = (Label, false, CaretColor);
        }
        _marks.Enabled = focused;
        Show();
        FocusChanged?.Invoke(focused);
    }

    /// <summary>Takes what was typed in this frame.</summary>
    internal void Edit()
    {
        Input input = Stage.Input;
        if (!Usable)
            Blur();
        for (int i = 0; i < input.Strokes.Count && Focused; i++)
            Take(input.Strokes[i]);
        if (!Focused)
            return;
        if (input.Composing != _composing)
        {
            string before = Shown;
            _composing = input.Composing;
            Tell(before);
        }
        // What is written here is not meant for anybody else.
        input.TakeKeys();
    }

    protected override void OnDisable()
    {
        Blur();
        base.OnDisable();
    }

    private void Take(in Stroke stroke)
    {
        if (stroke.Composed.Length > 0 && !TakeComposed(stroke))
            return;
        string before = Shown;
        if (_composing.Length > 0)
        {
            _composing = "";
            Show();
        }
        if (stroke.Text.Length > 0)
            _editor.Put(_editor.From, _editor.To, stroke.Text);
        else if (!_editor.Press(stroke, Label.Block.Carets))
            Leave(stroke);
        Tell(before);
    }

    /// <summary>Meets a key that an input method hands on while it composes. Answers whether the key is for the field, too.</summary>
    private bool TakeComposed(in Stroke stroke)
    {
        if (stroke.Key is Key.Tab || stroke.Key is Key.Return or Key.KeypadEnter && !Multiline)
        {
            Stage.Input.TakeComposing();
            TakeOver(stroke.Composed);
            return true;
        }
        // It was for what is composed, not for the whole screen. Some languages send that as a text now.
        if (stroke.Key is Key.Escape)
            Stage.Input.ReportComposing("");
        return false;
    }

    /// <summary>Takes what was composed as if it had been typed.</summary>
    private void TakeOver(string composed)
    {
        if (composed.Length == 0 && _composing.Length == 0)
            return;
        string before = Shown;
        _composing = "";
        if (composed.Length > 0)
            _editor.Put(_editor.From, _editor.To, composed);
        Tell(before);
    }

    /// <summary>Does what the keys are for that end the writing here.</summary>
    private void Leave(in Stroke stroke)
    {
        if (stroke.Key is Key.Tab)
        {
            Next(stroke.Shift ? -1 : 1).Focus();
        }
        else if (stroke.Key is Key.Return or Key.KeypadEnter)
        {
            Stage.Input.TakeKeys();
            Blur();
            Submitted?.Invoke(Text);
        }
        else if (stroke.Key is Key.Escape)
        {
            // The way back leads out of the whole screen, not only out of the field.
            Blur();
        }
    }

    /// <summary>The field that comes a number of places behind this one, round and round.</summary>
    private TextField Next(int places)
    {
        var all = new List<TextField>();
        Transform.Root.Object.CollectInChildren(all);
        all.RemoveAll(static field => !field.Usable);
        return all[(all.IndexOf(this) + places + all.Count) % all.Count];
    }

    private void Tell(string before)
    {
        Show();
        if (Shown != before)
            Changed?.Invoke(Shown);
    }

    private int IndexUnder(Pointer pointer)
    {
        if (Text.Length == 0)
            return 0;
        int shown = Label.Block.Carets.IndexAt(Label.Transform.ToLocal(pointer.World) - Label.Rect.Bounds.Center);
        // What is still being composed is no part of the text.
        return shown <= _editor.From ? shown : Math.Clamp(shown - _composing.Length, _editor.From, Text.Length);
    }

    private void Show()
    {
        if (Label == null)
            return;
        (int from, int to) = (_editor.From, _editor.To);
        bool composes = _composing.Length > 0;
        Label.Text = Shown;
        _marks?.Show(from, composes ? from + _composing.Length : to, composes);
        if (Placeholder != null)
            Placeholder.Enabled = Label.Text.Length == 0;
        KeepCaretInSight(composes ? from + _composing.Length : _editor.Caret);
    }

    /// <summary>Shifts a text that is longer than its window, as little as it takes. At rest it shows its beginning.</summary>
    private void KeepCaretInSight(int caret)
    {
        if (Label.Transform.Parent?.Rect is not { } window)
            return;
        TextBlock block = Label.Block;
        if (Multiline)
        {
            Bounds line = block.Carets.LineAt(Focused ? caret : 0);
            float half = window.Height / 2;
            _up = Math.Clamp(Focused ? _up : 0, MathF.Max(-half - line.Bottom, 0), MathF.Max(half - line.Top, 0));
            Label.Rect.AnchoredPosition = new Vector2(0, _up);
            return;
        }
        Bounds text = block.Bounds;
        float side = window.Width / 2 - Margin;
        if (text.Width <= 2 * side)
        {
            // In an empty field the caret stands before the placeholder, not in it.
            _left = Placeholder is { Enabled: true } ? Placeholder.Block.Bounds.Left - Margin : text.Left;
        }
        else
        {
            // First no gap at either end, then the caret.
            float at = block.Carets.LineAt(Focused ? caret : 0).Left - text.Left;
            _left = Math.Clamp(Focused ? _left : -side, side - text.Width, -side);
            _left = Math.Clamp(_left, -side - at, side - at);
        }
        Label.Rect.AnchoredPosition = Label.Rect.AnchoredPosition with { X = _left - text.Left };
    }
}
