using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>Copies a page to the graphics card. A large one goes in strips, because at once it would hold up a frame.</summary>
internal sealed class PageUpload(GRContext openGL, SKImage page) : IDisposable
{
    private const int StripHeight = 64;

    /// <summary>Bytes of a page that is better copied at once: strips take twice the work.</summary>
    private const int Small = 2 << 20;

    private readonly SKPaint _copy = new() { BlendMode = SKBlendMode.Src };
    private SKSurface? _surface;
    private int _row;

    /// <summary>Copies as many bytes as the frame has left for it, or a little more.</summary>
    /// <returns>The page on the card, once it is whole; from a card without room for it the page in memory.</returns>
    public SKImage? Continue(ref int bytes)
    {
        int size = page.Height * page.Width * page.Info.BytesPerPixel;
        if (_surface == null && size <= Math.Max(bytes, Small))
        {
            bytes -= size;
            return page.ToTextureImage(openGL, mipmapped: false, budgeted: false) ?? page;
        }
        _surface ??= SKSurface.Create(openGL, budgeted: false, PageFile.Info(page.Width, page.Height));
        if (_surface == null)
            return page;
        using SKPixmap pixels = page.PeekPixels();
        while (bytes > 0 && _row < page.Height)
        {
            int height = Math.Min(StripHeight, page.Height - _row);
            using SKImage strip = SKImage.FromPixels(PageFile.Info(page.Width, height), pixels.GetPixels(0, _row), pixels.RowBytes);
            _surface.Canvas.DrawImage(strip, 0, _row, SKSamplingOptions.Default, _copy);
            _row += height;
            bytes -= height * pixels.RowBytes;
        }
        // What was handed over must be drawn before the strips' memory goes.
        _surface.Flush();
        return _row < page.Height ? null : _surface.Snapshot();
    }

    public void Dispose()
    {
        _surface?.Dispose();
        _copy.Dispose();
    }
}
