/*
 * Draws a label into a display in memory and checks the pixels against the bounds that the text
 * reports for itself. The constructor sets up a camera, a canvas and the label, and Ink draws one
 * frame and finds the edges of what was drawn. Two more tests check that a resting text allocates
 * nothing from frame to frame, and that the scale at which letters are rastered changes only when
 * a text has come to rest.
 */
namespace TootleTown.Tests.Engine;

public sealed class TextDrawingTests : StageTest
{
    private const int Side = 400;

    private readonly MemoryDisplay _display = new(Side, Side);
    private readonly Label _label;

    public TextDrawingTests()
    {
        // The screen must be as large as the display, or Ink would reckon with a wrong middle and
        // scale.
        Stage.Screen.Resize(Side, Side);
        new StageObject("camera").Add<Camera>().Size = 2;
        var canvas = new StageObject("canvas").Add<Canvas>();
        _label = new StageObject("label", canvas.Transform).Add<Label>();
        _label.Rect.Size = new Vector2(600, 600);
    }

    public override void Dispose()
    {
        // The stage goes first, as it has drawn into the display.
        base.Dispose();
        _display.Dispose();
    }

    /// <summary>The edges of all that isn't black, in canvas units from the middle.</summary>
    private Bounds Ink()
    {
        Stage.Step(0.01f, _display);
        // The edges start inside out, so the first bright pixel sets all four. If nothing was
        // drawn, left stays at 400 and right at 0.
        float left = Side, top = Side, right = 0, bottom = 0;
        for (int y = 0; y < Side; y++)
        {
            for (int x = 0; x < Side; x++)
            {
                // Only red is looked at, and pixels at half strength or below count as empty, so
                // soft edges don't widen the result.
                if (_display.PixelAt(x, y).R > 0.5f)
                {
                    left = MathF.Min(left, x);
                    top = MathF.Min(top, y);
                    // A pixel reaches to the next one: if only column 10 is lit, the edges are 10
                    // and 11.
                    right = MathF.Max(right, x + 1);
                    bottom = MathF.Max(bottom, y + 1);
                }
            }
        }
        // The label's scale gives world units for each canvas unit, and 100 the pixels in a world
        // unit: 400 pixels show a height of 4, twice the camera's size.
        float unit = _label.Transform.World.M11 * 100;
        // Rows count downwards but canvas units upwards, so top and bottom are taken from the
        // middle the other way round.
        return new Bounds((left - Side / 2) / unit, (Side / 2 - bottom) / unit, (right - Side / 2) / unit, (Side / 2 - top) / unit);
    }

    [Theory]
    [InlineData(TextAnchor.UpperLeft)]
    [InlineData(TextAnchor.MiddleCenter)]
    [InlineData(TextAnchor.LowerRight)]
    public void WhatIsMeasuredIsDrawn(TextAnchor alignment)
    {
        // The second line is the wider one and sets the left and right edges, whatever the
        // alignment does with the first.
        _label.Text = "HEH\nHHHHH";
        _label.Size = 90;
        _label.Alignment = alignment;
        Bounds ink = Ink();
        Bounds told = _label.Block.Bounds;
        // Letters keep a little room at their sides, and lines above and below.
        Assert.InRange(ink.Left - told.Left, 0, 15);
        Assert.InRange(told.Right - ink.Right, 0, 15);
        Assert.InRange(told.Top - ink.Top, 10, 35);
        Assert.InRange(ink.Bottom - told.Bottom, 10, 35);
    }

    [Fact]
    public void ARestingTextAllocatesNothing()
    {
        // The stage may allocate something by itself. Frames without the label give that amount,
        // and the label must add nothing to it.
        _label.Enabled = false;
        long without = AllocatedInTenFrames();
        _label.Enabled = true;
        // Bold letters, a picture, right-to-left writing and an outline bring the different ways
        // of drawing into the measurement.
        _label.Text = "a <b>bold</b> text <sprite index=ui/coin> and שלום";
        _label.Outline = Color.White;
        Assert.Equal(without, AllocatedInTenFrames());
    }

    private long AllocatedInTenFrames()
    {
        // The first frames lay out the text and prepare its letters, which may allocate, so they
        // pass before the count begins.
        Run(3);
        return Allocated.By(() => Run(10));
    }

    private void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
            Stage.Step(0.01f, _display);
    }

    [Fact]
    public void APulsingTextKeepsItsGlyphsUntilItRests()
    {
        var scale = new RasterScale();
        // The first scale seen is tiny, as when a text pops up, so the scale for rest is taken
        // instead.
        scale.Follow(0.02f, rest: 0.5f, size: 40);
        Assert.Equal(0.5f, scale.Value);
        foreach (float seen in new[] { 0.3f, 0.52f, 0.55f, 0.53f })
            scale.Follow(seen, rest: 0.5f, size: 40);
        Assert.Equal(0.5f, scale.Value);
        // 0.53 seen twice in a row means that the text rests, and only then is the new value
        // taken. While each frame brought another scale, the value stayed at 0.5.
        scale.Follow(0.53f, rest: 0.5f, size: 40);
        Assert.Equal(0.53f, scale.Value);
    }
}
