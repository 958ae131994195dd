using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Draws the caret of a field, or what is marked in it, below the letters.</summary>
internal sealed class TextMarks : Graphic
{
    private const float BlinkSeconds = 0.5f;
    private const float CaretWidth = 4;

    private static readonly Bounds _whole = new(0, 0, 1, 1);

    private readonly List<Bounds> _areas = [];
    private float _shownSince;

    public Label Label { get; set; } = null!;

    /// <summary>What is marked; the caret's place when both are equal.</summary>
    public (int From, int To) Range { get; private set; }

    /// <summary>Whether an input method is still making up its mind about the marked letters.</summary>
    public bool Underlined { get; private set; }

    public void Show(int from, int to, bool underlined)
    {
        (Range, Underlined) = ((from, to), underlined);
        // A caret that has just moved is seen.
        _shownSince = Stage.Time.UnscaledNow;
    }

    protected override void Draw(Painter painter)
    {
        var world = Matrix3x2.CreateTranslation(Label.Rect.Bounds.Center) * Label.Transform.World;
        TextCarets carets = Label.Block.Carets;
        if (Range.From == Range.To)
        {
            if ((Stage.Time.UnscaledNow - _shownSince) % (2 * BlinkSeconds) >= BlinkSeconds)
                return;
            Bounds line = carets.LineAt(Range.From);
            painter.Quad(world, line with { Left = line.Left - CaretWidth / 2, Right = line.Right + CaretWidth / 2 }, _whole, Texture.White, Color);
            return;
        }
        carets.GetAreas(Range.From, Range.To, _areas);
        foreach (Bounds area in _areas)
            painter.Quad(world, Underlined ? area with { Top = area.Bottom + CaretWidth } : area, _whole, Texture.White, Underlined ? Color : Color.WithAlpha(0.35f));
    }
}
