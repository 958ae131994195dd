using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// Draws a little of everything before the window is seen. The driver of a graphics card makes a program for each way of
/// drawing at its first use, which takes as long as several frames. Most drivers keep them on the disk: the next start is quick.
/// </summary>
/// <remarks>Drivers also tell textures whose sides are powers of two from others: pages of letters have them, pictures seldom.</remarks>
internal static class Rehearsal
{
    private const int Even = 8, Odd = 9;

    /// <summary>Uneven, as the cells of boards are on most screens.</summary>
    private const float CellSize = 60.3f;

    private static readonly Bounds _area = new(0, 0, Even, Even);
    private static readonly Bounds _whole = new(0, 0, 1, 1);

    public static void Play(Display display, GRContext openGL)
    {
        foreach (int width in (ReadOnlySpan<int>)[Even, Odd])
            foreach (int height in (ReadOnlySpan<int>)[Even, Odd])
            {
                Upload(openGL, PageFile.Info(width, height));
                Upload(openGL, new SKImageInfo(width, height, SKColorType.Alpha8));
            }

        Texture[] textures = [Make("page", PageFile.Info(Odd, Odd), openGL), Make("picture", PageFile.Info(Odd, Odd)), Make("letters", new SKImageInfo(Even, Even, SKColorType.Alpha8), openGL)];
        var painter = new Painter();
        painter.BeginFrame(display);
        painter.Aim(Matrix3x2.Identity);
        foreach (Look look in Enum.GetValues<Look>())
            Draw(painter, textures[0], look);
        Draw(painter, Texture.White, Look.Plain);
        foreach (Texture texture in textures)
            DrawInside(painter, texture);
        DrawMasked(painter, display.Surface.Canvas, textures);
        painter.EndFrame();
        // Changes of scenes begin with one.
        display.Copy().Free();
        openGL.Flush();
        foreach (Texture texture in textures)
            texture.Free();
    }

    /// <summary>Draws a strip onto a page, as pages of pictures and of letters come to the card.</summary>
    private static void Upload(GRContext openGL, SKImageInfo form)
    {
        using var pixels = new SKBitmap(form);
        using SKImage strip = SKImage.FromBitmap(pixels);
        using SKSurface page = SKSurface.Create(openGL, budgeted: false, form.WithSize(form.Width, form.Height + Odd));
        using var over = new SKPaint { BlendMode = SKBlendMode.Src };
        page.Canvas.DrawImage(strip, 0, Odd, SKSamplingOptions.Default, over);
        page.Flush();
    }

    private static Texture Make(string name, SKImageInfo info, GRContext openGL)
    {
        using SKSurface page = SKSurface.Create(openGL, budgeted: false, info);
        return new Texture(name, page.Snapshot());
    }

    private static Texture Make(string name, SKImageInfo info)
    {
        using var pixels = new SKBitmap(info);
        return new Texture(name, SKImage.FromBitmap(pixels));
    }

    /// <summary>Draws by itself, in clips and in a layer.</summary>
    private static void DrawInside(Painter painter, Texture texture)
    {
        Draw(painter, texture, Look.Plain);
        painter.PushClip(Matrix3x2.CreateTranslation(0.5f, 0.5f), _area);
        Draw(painter, texture, Look.Plain);
        painter.PopClip();
        // The corners of clips are exactly round on some screens, and a little longer one way on others.
        foreach (float height in (ReadOnlySpan<float>)[1, 1.1f])
        {
            painter.PushClip(Matrix3x2.CreateScale(1, height), _area, radius: 2);
            Draw(painter, texture, Look.Plain);
            painter.PopClip();
        }
        painter.PushOpacity(0.5f);
        painter.PushLayer(Matrix3x2.Identity, _area);
        Draw(painter, texture, Look.Plain);
        painter.PopLayer();
        painter.PopOpacity();
    }

    /// <summary>Draws across the edges of masks, as cars drive over the end of a board: of a plain one, and of one with steps.</summary>
    private static void DrawMasked(Painter painter, SKCanvas canvas, Texture[] textures)
    {
        foreach (int steps in (ReadOnlySpan<int>)[1, Even])
        {
            using var cells = new SKPathBuilder();
            for (int i = 0; i < steps; i++)
                cells.AddRect(SKRect.Create(i * CellSize, Even, CellSize, CellSize * (i + 1)));
            using SKPath mask = cells.Detach();
            painter.Flush();
            canvas.Save();
            canvas.ClipPath(mask, antialias: false);
            foreach (Texture texture in textures)
                painter.Quad(Matrix3x2.Identity, new Bounds(0, 0, Even * CellSize, Even * CellSize), _whole, texture, Color.White);
            painter.Flush();
            canvas.Restore();
        }
    }

    private static void Draw(Painter painter, Texture texture, Look look) => painter.Quad(Matrix3x2.Identity, _area, _whole, texture, Color.White, look);
}
