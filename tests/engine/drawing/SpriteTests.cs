/*
 * Draws one small sign in different modes, sizes, fills and mirrorings and compares a line through
 * its middle with a string of letters. MakeSign builds the sprite, the constructor puts it on a
 * renderer, and Line draws a frame and turns pixels into letters. At one texel to a unit, each
 * texel gives two letters, so an expected string can be read as a ruler from -4 to 4. The last
 * test leaves the renderer aside and asks a painter directly what it keeps.
 */
namespace TootleTown.Tests.Engine;

public sealed class SpriteTests : DrawingTest
{
    /// <summary>Six by six texels: a red rim of one, green left of the middle and blue right of it.</summary>
    private static readonly Sprite _sign = MakeSign();

    private readonly SpriteRenderer _renderer;

    public SpriteTests()
    {
        _renderer = new StageObject("sign").Add<SpriteRenderer>();
        _renderer.Sprite = _sign;
    }

    private static Sprite MakeSign(Vector4 border = default, Vector4 margin = default)
    {
        const int side = 6;
        var texels = new Color[side * side];
        // The remainder is the column and the quotient the row; the rim is tested first, so
        // corners and edges are red in both halves.
        for (int i = 0; i < texels.Length; i++)
            texels[i] = i % side is 0 or side - 1 || i / side is 0 or side - 1 ? Red : i % side < side / 2 ? Green : Blue;
        return new Sprite
        {
            Name = "sign",
            Texture = Texture.FromPixels("sign", side, side, texels),
            Area = new Bounds(0, 0, side, side),
            Pivot = new Vector2(side / 2),
            PixelsPerUnit = 1,
            Border = border,
            Margin = margin,
        };
    }

    /// <summary>The colours on the middle line, from left to right, at each half unit: r, g, b or - for none.</summary>
    private string Line(float from, float to)
    {
        Draw();
        var letters = new List<char>();
        // Starts a quarter in, so that each sample lies in the middle of its half unit and not on
        // an edge between texels.
        for (float x = from + 0.25f; x < to; x += 0.5f)
        {
            Color color = At(x, 0.25f);
            letters.Add(color == Red ? 'r' : color == Green ? 'g' : color == Blue ? 'b' : '-');
        }
        return string.Concat(letters);
    }

    /// <summary>
    /// Simple squeezes the rim too: at width 3 it is half a unit. Sliced keeps the rim at 1 and
    /// stretches the middle, unless the width of 1 leaves each rim just a half. Tiled repeats the
    /// middle of 4 units: at width 8 there is room for one and a half.
    /// </summary>
    [Theory]
    [InlineData(SpriteMode.Simple, 6, "--rrggggbbbbrr--")]
    [InlineData(SpriteMode.Simple, 3, "-----rggbbr-----")]
    [InlineData(SpriteMode.Sliced, 4, "----rrggbbrr----")]
    [InlineData(SpriteMode.Sliced, 8, "rrggggggbbbbbbrr")]
    [InlineData(SpriteMode.Sliced, 1, "-------rr-------")]
    [InlineData(SpriteMode.Tiled, 8, "rrggggbbbbggggrr")]
    public void KeepsWhatItsModeKeeps(SpriteMode mode, float width, string line)
    {
        _renderer.Sprite = MakeSign(border: Vector4.One);
        (_renderer.Mode, _renderer.Size) = (mode, new Vector2(width, 6));
        Assert.Equal(line, Line(-4, 4));
        Assert.Equal(width, _renderer.Bounds.Width, 3);
    }

    [Fact]
    public void MarginHangsOver()
    {
        _renderer.Sprite = MakeSign(margin: Vector4.One);
        // The size leaves out the margin, 6 - 1 - 1 = 4, but the picture is still drawn 6 wide.
        Assert.Equal(new Vector2(4, 4), _renderer.Size);
        Assert.Equal("--rrggggbbbbrr--", Line(-4, 4));
        // Half the size halves the margin as well: 6 texels now take 3 units.
        _renderer.Size = new Vector2(2, 4);
        Assert.Equal("-----rggbbr-----", Line(-4, 4));
    }

    /// <summary>
    /// The line is read at a height of 0.25. Filled from the bottom, 0.4 of 6 units ends at -0.6,
    /// below it; filled from the top, 0.6 reaches down to -0.6, past it.
    /// </summary>
    [Theory]
    [InlineData(Side.Left, 0.5f, "--rrgggg--------")]
    [InlineData(Side.Right, 0.5f, "--------bbbbrr--")]
    [InlineData(Side.Left, 0, "----------------")]
    [InlineData(Side.Left, 1, "--rrggggbbbbrr--")]
    [InlineData(Side.Bottom, 0.4f, "----------------")]
    [InlineData(Side.Top, 0.6f, "--rrggggbbbbrr--")]
    public void IsFilledUpToAPart(Side origin, float part, string line)
    {
        (_renderer.FillOrigin, _renderer.Fill) = (origin, part);
        Assert.Equal(line, Line(-4, 4));
    }

    [Fact]
    public void IsMirroredAboutItsPivot()
    {
        _renderer.FlipX = true;
        Assert.Equal("--rrbbbbggggrr--", Line(-4, 4));
        // The pivot is now the left edge and FlipX is still on, so the sprite lies at -3 to 0
        // instead of 0 to 3.
        _renderer.Sprite = new Sprite { Name = "half", Texture = _sign.Texture, Area = new Bounds(0, 0, 3, 6), Pivot = new Vector2(0, 3), PixelsPerUnit = 1 };
        Assert.Equal("--ggggrr--------", Line(-4, 4));
        Assert.Equal(new Bounds(-3, -3, 0, 3), _renderer.Bounds);
    }

    [Fact]
    public void WhatNobodySeesIsNotDrawn()
    {
        using var display = new MemoryDisplay(Height, Height);
        var painter = new Painter();
        painter.BeginFrame(display);
        painter.Aim(Camera.ToPixels);
        var whole = new Bounds(0, 0, 1, 1);
        // The window ends at 8, so this quad begins just beyond it.
        painter.Quad(Matrix3x2.CreateTranslation(8.1f, 0), whole, whole, Texture.White, Red);
        painter.PushClip(Matrix3x2.Identity, new Bounds(-1, -1, 1, 1));
        painter.Quad(Matrix3x2.CreateTranslation(2, 0), whole, whole, Texture.White, Red);
        painter.PopClip();
        Assert.Equal(0, painter.EndFrame().Marks.Length);
        // The same quad without the clip leaves a mark, so it was the clip that held it back.
        painter.Quad(Matrix3x2.CreateTranslation(2, 0), whole, whole, Texture.White, Red);
        Assert.Equal(1, painter.EndFrame().Marks.Length);
    }
}
