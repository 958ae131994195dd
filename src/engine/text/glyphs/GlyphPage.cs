using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>A texture that is filled with glyphs, row by row.</summary>
internal sealed class GlyphPage
{
    /// <summary>Side of a page in pixels.</summary>
    public const int Side = 1024;

    private const int SolidSide = 4;

    private readonly SKSurface _surface = SKSurface.Create(new SKImageInfo(Side, Side, SKColorType.Alpha8));
    private int _x = SolidSide;
    private int _y;
    private int _rowHeight = SolidSide;
    private bool _changed = true;

    public GlyphPage()
    {
        using var white = new SKPaint { Color = SKColors.White };
        _surface.Canvas.DrawRect(0, 0, SolidSide, SolidSide, white);
        Texture = new Texture("glyphs", _surface.Snapshot());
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
        _surface.Canvas.Save();
        _surface.Canvas.Translate(x, y);
        _surface.Canvas.DrawPath(path, paint);
        _surface.Canvas.Restore();
        _changed = true;
    }

    /// <summary>Brings new glyphs into the texture.</summary>
    public void Refresh()
    {
        if (!_changed)
            return;
        _changed = false;
        SKImage? old = Texture.Image;
        Texture.Image = _surface.Snapshot();
        old?.Dispose();
    }
}
