using System.Numerics;

namespace TootleTown.Engine;

/// <summary>A line of text that the player writes: with caret and selection, clipboard, input methods and a limit.</summary>
public sealed class TextField : Control, IClickable, IDraggable
{
    private const float BlinkSeconds = 0.5f;

    private readonly List<Bounds> _areas = [];
    private string _text = "";
    private int _caret;
    private int _anchor;
    private float _caretTime;

    /// <summary>What an input method is making of the keys, shown in the place of the marked letters.</summary>
    private string _composing = "";

    /// <summary>Shows the text. It hangs below the field, in a <see cref="ClipRect"/> when long texts are allowed.</summary>
    public Label Label { get; set { field = value; value.Rich = false; value.Wrap = false; Show(); } } = null!;

    /// <summary>Stands in the empty field.</summary>
    public Label? Placeholder { get; set { field = value; Show(); } }

    /// <summary>The most letters that can be typed; 0 for any number.</summary>
    public int Limit { get; set; }

    /// <summary>Lets a letter in or keeps it out. Line breaks and other control characters never get in.</summary>
    public Func<char, bool> Accepts { get; set; } = static _ => true;

    public Color CaretColor { get; set; } = Color.Parse("#219ff7");

    /// <summary>Setting it tells <see cref="Changed"/> too.</summary>
    public string Text
    {
        get => _text;
        set => Put(0, _text.Length, value);
    }

    public bool Focused => Stage.Pointers.Field == this;

    public event Action<string>? Changed;

    /// <summary>The player pressed Enter.</summary>
    public event Action<string>? Submitted;

    public event Action<bool>? FocusChanged;

    private bool CaretShown => _caretTime % (2 * BlinkSeconds) < BlinkSeconds;

    private int From => Math.Min(_caret, _anchor);

    private int To => Math.Max(_caret, _anchor);

    /// <summary>Lets the player write here, with the whole text marked.</summary>
    public void Focus()
    {
        if (!Usable)
            return;
        Stage.Pointers.Field = this;
        (_anchor, _caret) = (0, _text.Length);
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
        bool begins = !Focused;
        Stage.Pointers.Field = this;
        _caret = IndexUnder(pointer);
        if (!Stage.Input.Shift || begins)
            _anchor = _caret;
        Show();
    }

    public void OnPointerClick(Pointer pointer) { }

    public bool Wants(Vector2 way) => Focused && MathF.Abs(way.X) > MathF.Abs(way.Y);

    public void OnDragBegin(Pointer pointer) { }

    public void OnDrag(Pointer pointer)
    {
        _caret = IndexUnder(pointer);
        Show();
    }

    public void OnDragEnd(Pointer pointer) { }

    internal void TellFocus(bool focused)
    {
        _caretTime = 0;
        _composing = "";
        FocusChanged?.Invoke(focused);
        Show();
    }

    /// <summary>Takes what was typed in this frame.</summary>
    internal void Edit()
    {
        _caretTime += Stage.Time.UnscaledDelta;
        if (!Usable)
        {
            Blur();
            return;
        }
        Input input = Stage.Input;
        for (int i = 0; i < input.Pressed.Count; i++)
            Press(input.Pressed[i]);
        if (input.Text.Length > 0)
            Put(From, To, input.Text);
        if (Focused && input.Composing != _composing)
        {
            _composing = input.Composing;
            Show();
        }
        // What is written here is not meant for anybody else.
        input.TakeKeys();
        if (Focused)
            input.TextArea = AreaOnScreen();
    }

    /// <summary>Draws the marked letters or the caret.</summary>
    internal void DrawMarks(Painter painter)
    {
        if (!Focused)
            return;
        var middle = Matrix3x2.CreateTranslation(Label.Rect.Bounds.Center) * Label.Transform.World;
        if (_composing.Length > 0)
        {
            foreach (Bounds area in AreasOf(From, From + _composing.Length))
                painter.Quad(middle, area with { Top = area.Bottom + 3 }, new Bounds(0, 0, 1, 1), Texture.White, CaretColor);
        }
        else if (From < To)
        {
            foreach (Bounds area in AreasOf(From, To))
                painter.Quad(middle, area, new Bounds(0, 0, 1, 1), Texture.White, CaretColor.WithAlpha(0.35f));
        }
        else if (CaretShown)
        {
            Bounds line = Label.Block.Carets.LineAt(_caret);
            painter.Quad(middle, line with { Left = line.Left - 2, Right = line.Right + 2 }, new Bounds(0, 0, 1, 1), Texture.White, CaretColor);
        }
    }

    protected override void OnDisable()
    {
        Blur();
        base.OnDisable();
    }

    private List<Bounds> AreasOf(int from, int to)
    {
        _areas.Clear();
        Label.Block.Carets.GetAreas(from, to, _areas);
        return _areas;
    }

    private void Press(Key key)
    {
        Input input = Stage.Input;
        TextCarets carets = Label.Block.Carets;
        switch (key)
        {
            case Key.Left: MoveTo(From < To && !input.Shift ? From : carets.Previous(_caret)); break;
            case Key.Right: MoveTo(From < To && !input.Shift ? To : carets.Next(_caret)); break;
            case Key.Home: MoveTo(0); break;
            case Key.End: MoveTo(_text.Length); break;
            case Key.Backspace: Put(From < To ? From : carets.Previous(_caret), To, ""); break;
            case Key.Delete: Put(From, From < To ? To : carets.Next(_caret), ""); break;
            case Key.A when input.Command: (_anchor, _caret) = (0, _text.Length); break;
            case Key.C when input.Command: Copy(); break;
            case Key.X when input.Command: Copy(); Put(From, To, ""); break;
            case Key.V when input.Command: Put(From, To, Stage.Device.Clipboard); break;
            case Key.Return or Key.KeypadEnter: Blur(); Submitted?.Invoke(_text); break;
            case Key.Escape: Blur(); break;
            default: return;
        }
        Show();
    }

    private void MoveTo(int place)
    {
        _caret = place;
        if (!Stage.Input.Shift)
            _anchor = place;
    }

    private void Copy()
    {
        if (From < To)
            Stage.Device.Clipboard = _text[From..To];
    }

    /// <summary>Puts a text into the place of another one, as far as it is accepted and there is room.</summary>
    private void Put(int from, int to, string text)
    {
        var accepted = new System.Text.StringBuilder();
        foreach (char c in text)
            if (!char.IsControl(c) && Accepts(c))
                accepted.Append(c);
        int room = Limit > 0 ? Math.Max(Limit - (_text.Length - (to - from)), 0) : accepted.Length;
        if (accepted.Length > room)
            accepted.Length = room;
        // Half a pair is no letter.
        if (accepted.Length > 0 && char.IsHighSurrogate(accepted[^1]))
            accepted.Length--;
        string changed = _text[..from] + accepted + _text[to..];
        _caret = _anchor = from + accepted.Length;
        if (changed == _text)
        {
            Show();
            return;
        }
        _text = changed;
        Show();
        Changed?.Invoke(_text);
    }

    private int IndexUnder(Pointer pointer) =>
        _text.Length == 0 ? 0 : Label.Block.Carets.IndexAt(Label.Transform.ToLocal(pointer.World) - Label.Rect.Bounds.Center);

    private Bounds AreaOnScreen()
    {
        if (Camera.Main is not { } camera)
            return default;
        Span<Vector2> corners = stackalloc Vector2[4];
        Rect.GetWorldCorners(corners);
        (Vector2 low, Vector2 high) = (camera.WorldToScreen(corners[0]), camera.WorldToScreen(corners[2]));
        return new Bounds(low.X, low.Y, high.X, high.Y);
    }

    private void Show()
    {
        if (Label == null)
            return;
        _caretTime = 0;
        Label.Text = _composing.Length == 0 ? _text : _text[..From] + _composing + _text[To..];
        if (Placeholder != null)
            Placeholder.Enabled = _text.Length == 0 && !Focused;
        KeepCaretInSight();
    }

    /// <summary>Shifts a text that is longer than its window.</summary>
    private void KeepCaretInSight()
    {
        if (Label.Transform.Parent?.Rect is not { } window)
            return;
        float spare = (Label.TextSize.X - window.Width) / 2 + 8;
        if (spare <= 8 || !Focused)
        {
            // At rest a long text shows its beginning.
            Label.Rect.AnchoredPosition = Label.Rect.AnchoredPosition with { X = MathF.Max(spare, 8) - 8 };
            return;
        }
        float caret = Label.Block.Carets.LineAt(_caret).Left;
        Label.Rect.AnchoredPosition = Label.Rect.AnchoredPosition with { X = Math.Clamp(-caret, -spare, spare) };
    }
}
