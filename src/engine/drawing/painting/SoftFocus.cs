using System.Numerics;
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

    /// <summary>Frames between two pictures while nothing else is to be seen: what moves there is hardly noticed, and would keep the machine busy.</summary>
    private const int Rest = 60;

    private readonly FrameNotes _notes = new();
    private readonly SKPaint _blur = new();
    private SKSurface? _surface;
    private (int Width, int Height, GRContext? OpenGL) _kind;
    private Texture? _picture;
    private ulong _shown;

    /// <summary>For how many frames it has been shown.</summary>
    private int _age;

    /// <summary>Leads what the painter notes into the small picture, until <see cref="End"/>.</summary>
    public void Begin(Painter painter, Display display, Color background)
    {
        if (_surface == null || _kind != (display.Width, display.Height, display.OpenGL))
            Make(display);
        painter.NoteIn(_notes, display);
        painter.Fill(background);
    }

    /// <summary>Lays the small picture over the window. It is painted only when it has changed.</summary>
    public void End(Painter painter, float factor)
    {
        _notes.End();
        _age++;
        if (_picture == null || _notes.Key != _shown && (factor < 1 || _age > Rest))
            (_picture, _shown, _age) = (Paint(), _notes.Key, 0);
        painter.GoOn();
        painter.Aim(Matrix3x2.Identity);
        painter.Quad(
            Matrix3x2.Identity, new Bounds(0, 0, _picture.Width * Parts, _picture.Height * Parts), new Bounds(0, 1, 1, 0), _picture,
            Color.White.WithAlpha(MathF.Min(factor, 1)));
    }

    private Texture Paint()
    {
        // Let go of first: a picture that is still held would be copied.
        _picture?.Free();
        SKCanvas canvas = _surface!.Canvas;
        canvas.SaveLayer(_blur);
        canvas.Scale(1f / Parts);
        _notes.Paint(canvas);
        canvas.Restore();
        return new Texture("soft focus", _surface.Snapshot());
    }

    private void Make(Display display)
    {
        _picture?.Free();
        _surface?.Dispose();
        (_picture, _kind) = (null, (display.Width, display.Height, display.OpenGL));
        var info = new SKImageInfo((display.Width + Parts - 1) / Parts, (display.Height + Parts - 1) / Parts, SKColorType.Rgba8888);
        _surface = display.OpenGL == null ? SKSurface.Create(info) : SKSurface.Create(display.OpenGL, true, info);
        float reach = display.Height * Reach / Parts;
        _blur.ImageFilter?.Dispose();
        _blur.ImageFilter = SKImageFilter.CreateBlur(reach, reach, SKShaderTileMode.Clamp);
    }
}
