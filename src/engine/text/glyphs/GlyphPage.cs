using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>A texture that is filled with glyphs, row by row.</summary>
internal sealed class GlyphPage
{
    /// <summary>Side of a page in pixels.</summary>
    public const int Side = 1024;

    private const int SolidSide = 4;

    private readonly SKBitmap _pixels = new(new SKImageInfo(Side, Side, SKColorType.Alpha8));
    private readonly SKCanvas _canvas;
    private int _x = SolidSide;
    private int _y;
    private int _rowHeight = SolidSide;
    private bool _changed;

    public GlyphPage()
    {
        _pixels.Erase(SKColors.Transparent);
        _canvas = new SKCanvas(_pixels);
        using var white = new SKPaint { Color = SKColors.White };
        _canvas.DrawRect(0, 0, SolidSide, SolidSide, white);
        Texture = new Texture("glyphs", TakePicture());
    }

    public Texture Texture { get; }

    /// <summary>A point of the page that is filled: for lines under letters.</summary>
    public static Bounds Solid { get; } = new(2f / Side, 1 - 2f / Side, 2f / Side, 1 - 2f / Side);

    /// <summary>Finds a free place. Answers false when the page is full.</summary>
    public bool TryPlace(int width, int height, out int x, out int y)
    {
        if (_x + width > Side)
            (_x, _y, _rowHeight) = (0, _y + _rowHeight, 0);
        (x, y) = (_x, _y);
        if (_y + height > Side || width > Side)
            return false;
        _x += width;
        _rowHeight = Math.Max(_rowHeight, height);
        return true;
    }

    public void Draw(SKPath path, SKPaint paint, float x, float y)
    {
        _canvas.Save();
        _canvas.Translate(x, y);
        _canvas.DrawPath(path, paint);
        _canvas.Restore();
        _changed = true;
    }

    /// <summary>Brings new glyphs into the texture.</summary>
    public void Refresh()
    {
        if (!_changed)
            return;
        _changed = false;
        SKImage? old = Texture.Image;
        Texture.Image = TakePicture();
        old?.Dispose();
    }

    /// <summary>
    /// A picture of the page as it is now. It shares the page's memory, which costs nothing: a copy for each new letter would
    /// be felt when a screen opens. Glyphs are only ever added, so older pictures stay right.
    /// </summary>
    private SKImage TakePicture()
    {
        using SKPixmap pixels = _pixels.PeekPixels();
        return SKImage.FromPixels(pixels, static (_, _) => { }, _pixels);
    }
}
