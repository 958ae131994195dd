using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>A texture that is filled with glyphs, row by row.</summary>
internal sealed class GlyphPage : IDisposable
{
    /// <summary>Side of a page in pixels.</summary>
    public const int Side = 1024;

    private const int SolidSide = 4;

    private static readonly SKImageInfo _form = new(Side, Side, SKColorType.Alpha8);

    private readonly SKBitmap _pixels = new(_form);
    private readonly SKCanvas _canvas;
    private int _x = SolidSide;
    private int _y;
    private int _rowHeight = SolidSide;

    /// <summary>The rows on which something was drawn that the texture does not show yet.</summary>
    private (int First, int End) _fresh = (0, Side);

    private GRContext? _openGL;

    /// <summary>The page on the graphics card.</summary>
    private SKSurface? _copy;

    public GlyphPage()
    {
        _pixels.Erase(SKColors.Transparent);
        _canvas = new SKCanvas(_pixels);
        using var white = new SKPaint { Color = SKColors.White };
        _canvas.DrawRect(0, 0, SolidSide, SolidSide, white);
        Texture = new Texture("glyphs", Side, Side);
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
        _fresh = _fresh.End == 0 ? (y, y + height) : (Math.Min(_fresh.First, y), Math.Max(_fresh.End, y + height));
        return true;
    }

    public void Draw(SKPath path, SKPaint paint, float x, float y)
    {
        _canvas.Save();
        _canvas.Translate(x, y);
        _canvas.DrawPath(path, paint);
        _canvas.Restore();
    }

    /// <summary>Brings new glyphs into the texture.</summary>
    /// <param name="openGL">What draws with it, unless that is done in memory.</param>
    public void Refresh(GRContext? openGL)
    {
        if (openGL != _openGL)
        {
            _copy?.Dispose();
            _copy = openGL == null ? null : SKSurface.Create(openGL, budgeted: false, _form);
            (_openGL, _fresh) = (openGL, (0, Side));
        }
        if (_fresh.End == 0)
            return;
        // The old picture goes first: the card would copy the whole page for whoever still holds it.
        Texture.Free();
        Texture.Image = _copy == null ? TakePicture(0, Side) : CopyFresh(_copy);
        _fresh = default;
    }

    public void Dispose()
    {
        Texture.Free();
        _copy?.Dispose();
        _canvas.Dispose();
        _pixels.Dispose();
    }

    /// <summary>Sends only the rows that have changed: a screen that opens brings new letters many times in its first frame.</summary>
    private SKImage CopyFresh(SKSurface copy)
    {
        using SKImage rows = TakePicture(_fresh.First, _fresh.End);
        using var over = new SKPaint { BlendMode = SKBlendMode.Src };
        copy.Canvas.DrawImage(rows, 0, _fresh.First, SKSamplingOptions.Default, over);
        return copy.Snapshot();
    }

    /// <summary>
    /// A picture of some rows as they are now. It shares the page's memory, which costs nothing. Glyphs are only ever added,
    /// so older pictures stay right.
    /// </summary>
    private SKImage TakePicture(int first, int end) =>
        SKImage.FromPixels(_form.WithSize(Side, end - first), _pixels.GetAddress(0, first), _pixels.RowBytes);
}
