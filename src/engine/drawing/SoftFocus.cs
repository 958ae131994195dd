using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// A small picture of the scene, which looks out of focus when it is laid over the window. That is cheaper than a sharp
/// one, also where there is no graphics card: blurring the window itself would take longer than all the rest.
/// </summary>
internal sealed class SoftFocus
{
    /// <summary>How much smaller it is than the window.</summary>
    private const int Parts = 4;

    /// <summary>How far a point spreads, in parts of the window's height.</summary>
    private const float Reach = 0.008f;

    private readonly SKPaint _blur = new();
    private readonly SKPaint _opacity = new();
    private SKSurface? _surface;
    private (int Width, int Height, GRContext? OpenGL) _kind;

    /// <summary>Leads what the painter draws onto the small picture, until <see cref="End"/>.</summary>
    public void Begin(Painter painter, Display display, Color background)
    {
        if (_surface == null || _kind != (display.Width, display.Height, display.OpenGL))
            Make(display);
        SKCanvas canvas = _surface!.Canvas;
        canvas.Clear(new SKColor(background.Packed));
        canvas.SaveLayer(_blur);
        painter.DrawOn(canvas, 1f / Parts);
    }

    /// <summary>Lays the small picture over the window.</summary>
    public void End(Painter painter, Display display, float factor)
    {
        painter.DrawOn(display.Surface.Canvas, 1);
        _surface!.Canvas.Restore();
        SKCanvas canvas = display.Surface.Canvas;
        canvas.Save();
        canvas.Scale(Parts);
        _opacity.Color = SKColors.White.WithAlpha((byte)(Math.Min(factor, 1) * 255));
        _surface.Draw(canvas, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), _opacity);
        canvas.Restore();
    }

    private void Make(Display display)
    {
        _surface?.Dispose();
        _kind = (display.Width, display.Height, display.OpenGL);
        var info = new SKImageInfo((display.Width + Parts - 1) / Parts, (display.Height + Parts - 1) / Parts, SKColorType.Rgba8888);
        _surface = display.OpenGL == null ? SKSurface.Create(info) : SKSurface.Create(display.OpenGL, true, info);
        float reach = display.Height * Reach / Parts;
        _blur.ImageFilter?.Dispose();
        _blur.ImageFilter = SKImageFilter.CreateBlur(reach, reach, SKShaderTileMode.Clamp);
    }
}
