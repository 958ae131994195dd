using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>Pictures of glyphs in the sizes and finishes that were asked for. Each is drawn once.</summary>
internal static class GlyphCache
{
    /// <summary>When all are full, everything is drawn anew: by then most of it belongs to screens long gone.</summary>
    private const int MostPages = 24;

    private const float Slant = -0.2f;

    private static readonly Dictionary<GlyphKey, GlyphPicture> _pictures = [];
    private static readonly List<GlyphPage> _pages = [];

    /// <summary>Pages that were given up, but may have been drawn in this frame.</summary>
    private static readonly List<GlyphPage> _leaving = [];

    /// <summary>Grows when all pictures were thrown away.</summary>
    public static int Version { get; private set; }

    /// <summary>A page, whatever stands on it: for what needs only <see cref="GlyphPage.Solid"/>.</summary>
    public static GlyphPage AnyPage
    {
        get
        {
            if (_pages.Count == 0)
                _pages.Add(new GlyphPage());
            return _pages[^1];
        }
    }

    public static GlyphPicture Get(in GlyphKey key)
    {
        if (!_pictures.TryGetValue(key, out GlyphPicture picture))
            _pictures[key] = picture = Draw(key);
        return picture;
    }

    /// <summary>Ends a frame: frees what nobody draws any more.</summary>
    public static void Tidy()
    {
        foreach (GlyphPage page in _leaving)
            page.Dispose();
        _leaving.Clear();
    }

    private static void Forget()
    {
        _leaving.AddRange(_pages);
        _pages.Clear();
        _pictures.Clear();
        Version++;
    }

    private static GlyphPicture Draw(in GlyphKey key)
    {
        using var font = new SKFont(key.Face.Typeface, key.Size / 8f, 1, key.Slanted ? Slant : 0) { Subpixel = true, Hinting = SKFontHinting.None };
        using SKPath? path = font.GetGlyphPath(key.Id);
        if (path == null || path.IsEmpty)
            return default;
        float stroke = key.Stroke / 8f + key.Face.Bolder * key.Size / 8;
        float blur = key.Blur / 8f;
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = stroke };
        if (stroke > 0)
            paint.Style = SKPaintStyle.StrokeAndFill;
        if (blur > 0)
            paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);

        // One empty pixel around it, so that it can also stand between pixels.
        float phase = key.Phase / 4f, margin = stroke / 2 + blur * 1.5f + 1;
        SKRect edges = path.TightBounds;
        int left = (int)MathF.Floor(edges.Left + phase - margin), right = (int)MathF.Ceiling(edges.Right + phase + margin);
        int top = (int)MathF.Floor(edges.Top - margin), bottom = (int)MathF.Ceiling(edges.Bottom + margin);
        GlyphPage page = Place(right - left, bottom - top, out int x, out int y);
        page.Draw(path, paint, x - left + phase, y - top);
        const float Texel = 1f / GlyphPage.Side;
        return new GlyphPicture(
            page,
            new Bounds(left, -bottom, right, -top),
            new Bounds(x * Texel, 1 - (y + bottom - top) * Texel, (x + right - left) * Texel, 1 - y * Texel));
    }

    private static GlyphPage Place(int width, int height, out int x, out int y)
    {
        if (_pages.Count > 0 && _pages[^1].TryPlace(width, height, out x, out y))
            return _pages[^1];
        if (_pages.Count == MostPages)
        {
            Forget();
        }
        _pages.Add(new GlyphPage());
        _pages[^1].TryPlace(width, height, out x, out y);
        return _pages[^1];
    }
}
