/*
 * Draws rectangles, single pixels and text into one bitmap in memory and writes it out as a PNG.
 * The canvas paints into the same bitmap that Set changes directly, so whatever is drawn later
 * covers what was there. One paint serves all calls, which is why each drawing method sets its
 * colour first.
 */
using SkiaSharp;

namespace TootleTown.Workshop.Sounds;

/// <summary>A small canvas for diagrams, with whole pixels and colours such as 0xFFE25A.</summary>
internal sealed class Picture : IDisposable
{
    private readonly SKBitmap _bitmap;
    private readonly SKCanvas _canvas;
    private readonly SKPaint _paint = new();
    private readonly SKFont _font = new(Stage.Fonts.FaceOf('a').Typeface, 12);

    public Picture(int width, int height)
    {
        _bitmap = new SKBitmap(width, height);
        _canvas = new SKCanvas(_bitmap);
        _canvas.Clear(SKColors.Black);
    }

    public int Width => _bitmap.Width;

    public int Height => _bitmap.Height;

    public void Set(int x, int y, int colour) => _bitmap.SetPixel(x, y, ColourOf(colour));

    /// <summary>
    /// Right and bottom are left out: from 3 to 4 paints the single column 3.
    /// </summary>
    public void Fill(int left, int top, int right, int bottom, int colour)
    {
        _paint.Color = ColourOf(colour);
        _canvas.DrawRect(left, top, right - left, bottom - top, _paint);
    }

    /// <summary>Writes a small text.</summary>
    /// <returns>Its width.</returns>
    public int Write(string text, int left, int bottom, int colour)
    {
        _paint.Color = ColourOf(colour);
        _canvas.DrawText(text, left, bottom, SKTextAlign.Left, _font, _paint);
        return (int)_font.MeasureText(text);
    }

    public void Save(string path)
    {
        using FileStream file = File.Create(path);
        _bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    public void Dispose()
    {
        _font.Dispose();
        _paint.Dispose();
        _canvas.Dispose();
        _bitmap.Dispose();
    }

    /// <summary>
    /// Colours come without an alpha, so it is added here: 0xFFE25A becomes 0xFFFFE25A. Without it
    /// they would be fully transparent.
    /// </summary>
    private static SKColor ColourOf(int colour) => new(0xFF000000 | (uint)colour);
}
