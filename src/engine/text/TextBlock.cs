using System.Numerics;

namespace TootleTown.Engine;

/// <summary>A text laid out in a box: what labels and world texts show. All lengths are canvas units, y up.</summary>
/// <remarks>It works only for what has changed: a text that stands still costs its quads and nothing else.</remarks>
public sealed class TextBlock
{
    private static readonly TextLines _trial = new();

    private readonly StyledText _styled = new();
    private readonly ShapedText _shaped = new();
    private readonly TextLines _lines = new();
    private readonly TextPainter _painter = new();
    private Age _age = Age.Letters;
    private TextFrame _frame;
    private float _keptSize;
    private int _fontsVersion = -1;

    /// <summary>What was measured last: layouts ask in every frame.</summary>
    private (float Width, Vector2 Size)? _measured;

    /// <summary>From where on the work has to be done again.</summary>
    private enum Age
    {
        New,
        Quads,
        Lines,
        Letters,
    }

    public string Text { get; set => Set(ref field, value ?? "", Age.Letters); } = "";

    /// <summary>The height of the letters' square; with <see cref="BestFit"/> the largest one.</summary>
    public float Size
    {
        get;
        set
        {
            _keptSize = 0;
            Set(ref field, MathF.Max(1, value), Age.Lines);
        }
    } = 40;

    /// <summary>The space that the text has; 0: none, it stands about a point.</summary>
    public Vector2 Box { get; set => Set(ref field, value, Age.Lines); }

    public TextAnchor Alignment { get; set => Set(ref field, value, Age.Lines); } = TextAnchor.MiddleCenter;

    /// <summary>Breaks lines that are wider than the box.</summary>
    public bool Wrap { get; set => Set(ref field, value, Age.Lines); } = true;

    /// <summary>Breaks lines so that they become about equally long and end, where it can be, with a sentence.</summary>
    public bool Balanced { get; set => Set(ref field, value, Age.Lines); }

    /// <summary>
    /// Makes the letters as much smaller as it takes to fit the box, down to <see cref="MinSize"/>. Switched off, it keeps the size
    /// that it found until another is set.
    /// </summary>
    public bool BestFit
    {
        get;
        set
        {
            _keptSize = field && !value ? FittedSize : _keptSize;
            Set(ref field, value, Age.Lines);
        }
    }

    /// <summary>The smallest size that <see cref="BestFit"/> may choose.</summary>
    public float MinSize { get; set => Set(ref field, value, Age.Lines); } = 20;

    /// <summary>The size in which the letters are shown.</summary>
    public float FittedSize
    {
        get
        {
            Refresh();
            return _frame.Size;
        }
    }

    /// <summary>From line to line, in parts of the size.</summary>
    public float LineHeight { get; set => Set(ref field, value, Age.Lines); } = 1.2f;

    /// <summary>Added between letters.</summary>
    public float LetterSpacing { get; set => Set(ref field, value, Age.Lines); }

    /// <summary>Keeps a strip of the box's upper end free.</summary>
    public float MarginTop { get; set => Set(ref field, value, Age.Lines); }

    /// <summary>Shows all letters as capitals.</summary>
    public bool Capitals { get; set => Set(ref field, value, Age.Letters); }

    /// <summary>Whether tags change the look of spans. Off, for names and whatever else players write: all is shown as typed.</summary>
    public bool Rich { get; set => Set(ref field, value, Age.Letters); } = true;

    public TextLook Look { get; set => Set(ref field, value, Age.Quads); } = TextLook.Plain;

    /// <summary>How many letters are shown, from the first. A picture counts as one, a letter with its marks too.</summary>
    public int VisibleCount { get; set => Set(ref field, value, Age.Quads); } = int.MaxValue;

    /// <summary>How many letters there are, counted in the same way.</summary>
    public int LetterCount
    {
        get
        {
            Refresh();
            return _shaped.Count;
        }
    }

    /// <summary>The places between letters, for fields in which players write.</summary>
    public TextCarets Carets
    {
        get
        {
            Refresh();
            return field ??= new TextCarets(this);
        }
    }

    /// <summary>Width and height that the text takes now.</summary>
    public Vector2 TextSize
    {
        get
        {
            Refresh();
            return _lines.Size;
        }
    }

    /// <summary>The edges of the text, seen from the middle of its box.</summary>
    public Bounds Bounds
    {
        get
        {
            Vector2 size = TextSize;
            float left = float.MaxValue;
            foreach (ref readonly TextLine line in _lines.Lines)
                left = MathF.Min(left, line.Left);
            ref readonly TextLine first = ref _lines.Lines[0];
            float top = first.Baseline + first.Size * (_frame.LineHeight / 2 + TextLines.CapitalMiddle);
            return new Bounds(left, top - size.Y, left + size.X, top);
        }
    }

    internal ShapedText Shaped => _shaped;
    internal StyledText Styled => _styled;
    internal TextLines Lines => _lines;
    internal ref readonly TextFrame Frame => ref _frame;

    /// <summary>Width and height that the text would take in a box of another width; 0: without an end.</summary>
    public Vector2 Measure(float width = 0)
    {
        Refresh();
        if (_measured is { } known && known.Width == width)
            return known.Size;
        _trial.Break(_shaped, _styled, FrameFor(_keptSize > 0 ? _keptSize : Size) with { WrapWidth = width > 0 ? width : float.PositiveInfinity });
        _measured = (width, _trial.Size);
        return _trial.Size;
    }

    /// <summary>
    /// Another text as this block would show it in a box: with a line feed in place of each blank at which a line ends. So its
    /// lines stay the same while it is typed out.
    /// </summary>
    public string BreakLines(string text, Vector2 box)
    {
        TextBlock trial = MakeTwin(text, box);
        char[] broken = text.ToCharArray();
        foreach (ref readonly TextLine line in trial._lines.Lines[..^1])
            if (trial._shaped.Clusters[line.End - 1] is { IsBlank: true, MustBreak: false } blank)
                broken[trial._styled.SourceOf(blank.Start)] = '\n';
        return new string(broken);
    }

    /// <summary>As much of a text as this block has room for in its smallest letters, if it is to fit its box. Dots stand for the rest.</summary>
    public string Shorten(string text)
    {
        if (!BestFit || Box.X <= 0)
            return text;
        TextBlock trial = MakeTwin(text, Box);
        float size = MathF.Min(MinSize, Size);
        if (trial._shaped.Count == 0 || trial.HasRoom(size))
            return text;
        int[] ends = new int[trial._shaped.Count];
        for (int i = 0; i < ends.Length; i++)
            ends[i] = trial._styled.SourceOf(trial._shaped.Clusters[i].Start);
        (int fits, int tooMany) = (0, ends.Length);
        while (tooMany - fits > 1)
        {
            int middle = (fits + tooMany) / 2;
            trial.Text = Begin(middle);
            trial.Refresh();
            if (trial.HasRoom(size))
                fits = middle;
            else
                tooMany = middle;
        }
        return Begin(fits);

        string Begin(int count) => text[..ends[count]].TrimEnd() + "…";
    }

    /// <param name="world">Leads from canvas units to the world.</param>
    /// <param name="middle">The middle of the box.</param>
    internal void Draw(Painter painter, in Matrix3x2 world, Vector2 middle, Color color, Look look)
    {
        Refresh();
        if (_shaped.Count == 0 || color.A <= 0)
            return;
        if (_age == Age.Quads)
            _painter.Forget();
        _age = Age.New;
        _painter.Draw(this, painter, Matrix3x2.CreateTranslation(middle) * world, color, look);
    }

    /// <summary>Another text as this block would show it.</summary>
    private TextBlock MakeTwin(string text, Vector2 box)
    {
        var twin = new TextBlock
        {
            Text = text,
            Box = box,
            Size = Size,
            Wrap = Wrap,
            BestFit = BestFit,
            MinSize = MinSize,
            LineHeight = LineHeight,
            LetterSpacing = LetterSpacing,
            Balanced = Balanced,
            Capitals = Capitals,
            Rich = Rich,
            _keptSize = _keptSize,
        };
        twin.Refresh();
        return twin;
    }

    private void Set<T>(ref T field, T value, Age age)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _age = (Age)Math.Max((int)_age, (int)age);
    }

    /// <summary>Brings letters and lines up to date.</summary>
    private void Refresh()
    {
        if (_fontsVersion != Stage.Fonts.Version)
            (_age, _fontsVersion) = (Age.Letters, Stage.Fonts.Version);
        if (_age < Age.Lines)
            return;
        if (_age == Age.Letters)
        {
            _styled.Read(Text, Rich, Capitals);
            _shaped.Shape(_styled);
        }
        _measured = null;
        _frame = FrameFor(_keptSize > 0 ? _keptSize : Size);
        if (BestFit && Box.X > 0)
            _frame = FrameFor(FindSize());
        _lines.Break(_shaped, _styled, _frame);
        if (Balanced)
            _lines.Balance(_shaped, _styled, _frame);
        _lines.Place(_shaped, _styled, _frame);
        _age = Age.Quads;
    }

    private TextFrame FrameFor(float size) => new(
        size, size / Size, Wrap && Box.X > 0 ? Box.X : float.PositiveInfinity, LineHeight, LetterSpacing, Box, Alignment, MarginTop);

    /// <summary>The largest whole step below <see cref="Size"/> that fits.</summary>
    private float FindSize()
    {
        int fits = (int)MathF.Max(0, MathF.Ceiling(Size - MinSize)), tooLarge = -1;
        while (fits - tooLarge > 1)
        {
            int middle = (fits + tooLarge) / 2;
            if (Fits(Size - middle))
                fits = middle;
            else
                tooLarge = middle;
        }
        return MathF.Max(Size - fits, MathF.Min(MinSize, Size));
    }

    private bool Fits(float size) => HasRoom(size) && !_trial.BrokeWord;

    private bool HasRoom(float size)
    {
        TextFrame frame = FrameFor(size);
        _trial.Break(_shaped, _styled, frame);
        return _trial.Size.X <= Box.X + 0.01f && _trial.Size.Y <= Box.Y - MarginTop + 0.01f;
    }
}
