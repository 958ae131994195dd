using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// Draws a little of everything where nobody sees it. The driver of a graphics card makes a program for each way of drawing at its first
/// use, which takes as long as several frames. Most drivers keep them on the disk: the next start is quick.
/// </summary>
/// <remarks>Drivers also tell textures whose sides are powers of two from others: pages of letters have them, pictures seldom.</remarks>
internal sealed class Rehearsal
{
    private const int Even = 8, Odd = 9;

    /// <summary>Uneven, as the cells of boards are on most screens.</summary>
    private const float CellSize = 60.3f;

    private static readonly Bounds _area = new(0, 0, Even, Even);
    private static readonly Bounds _whole = new(0, 0, 1, 1);

    private readonly Queue<Action> _parts = [];
    private readonly Painter _painter = new();
    private readonly Display _display;
    private readonly GRContext _openGL;
    private Color _tint = Color.White;

    public Rehearsal(Display display, GRContext openGL)
    {
        (_display, _openGL) = (display, openGL);
        // It takes longest, and the first scene that the player sees needs it.
        _parts.Enqueue(Copy);
        foreach (int width in (ReadOnlySpan<int>)[Even, Odd])
            foreach (int height in (ReadOnlySpan<int>)[Even, Odd])
            {
                _parts.Enqueue(() => Upload(PageFile.Info(width, height)));
                _parts.Enqueue(() => Upload(new SKImageInfo(width, height, SKColorType.Alpha8)));
            }

        Texture[] textures = [Make("page", PageFile.Info(Odd, Odd), openGL), Make("picture", PageFile.Info(Odd, Odd)), Make("letters", new SKImageInfo(Even, Even, SKColorType.Alpha8), openGL)];
        foreach (Look look in Enum.GetValues<Look>())
            AddDrawing(() => Draw(textures[0], look));
        AddDrawing(() => Draw(Texture.White, Look.Plain));
        foreach (Texture texture in textures)
        {
            AddDrawing(() => Draw(texture, Look.Plain));
            AddDrawing(() => DrawClipped(texture, Matrix3x2.CreateTranslation(0.5f, 0.5f), radius: 0));
            // The corners of clips are exactly round on some screens, and a little longer one way on others.
            AddDrawing(() => DrawClipped(texture, Matrix3x2.Identity, radius: 2));
            AddDrawing(() => DrawClipped(texture, Matrix3x2.CreateScale(1, 1.1f), radius: 2));
            AddDrawing(() => DrawInLayer(texture));
        }
        AddDrawing(() => DrawMasked(textures, steps: 1));
        AddDrawing(() => DrawMasked(textures, steps: Even));
        _parts.Enqueue(() => Array.ForEach(textures, static texture => texture.Free()));
    }

    public bool Over => _parts.Count == 0;

    /// <summary>Plays the next part of it: the game has time for one between two frames.</summary>
    public void GoOn()
    {
        _parts.Dequeue()();
        _openGL.Flush();
    }

    /// <summary>Pictures in their own colours are drawn in another way than tinted ones.</summary>
    private void AddDrawing(Action draw)
    {
        foreach (Color tint in (ReadOnlySpan<Color>)[Color.White, Color.Black])
            _parts.Enqueue(() =>
            {
                _tint = tint;
                Paint(draw);
            });
    }

    private void Paint(Action draw)
    {
        _painter.BeginFrame(_display);
        _painter.Aim(Matrix3x2.Identity);
        draw();
        _painter.EndFrame().Paint(_display.Surface.Canvas);
        // The next frame covers it all.
        _display.Renew();
    }

    /// <summary>Draws a strip onto a page, as pages of pictures and of letters come to the card.</summary>
    private void Upload(SKImageInfo form)
    {
        using var pixels = new SKBitmap(form);
        using SKImage strip = SKImage.FromBitmap(pixels);
        using SKSurface page = SKSurface.Create(_openGL, budgeted: false, form.WithSize(form.Width, form.Height + Odd));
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

    private void DrawClipped(Texture texture, Matrix3x2 place, float radius)
    {
        _painter.PushClip(place, _area, radius);
        Draw(texture, Look.Plain);
        _painter.PopClip();
    }

    private void DrawInLayer(Texture texture)
    {
        _painter.PushOpacity(0.5f);
        _painter.PushLayer(Matrix3x2.Identity, _area);
        Draw(texture, Look.Plain);
        _painter.PopLayer();
        _painter.PopOpacity();
    }

    /// <summary>Copies the screen, as changes of scenes do.</summary>
    private void Copy()
    {
        // As long as nothing is drawn, the surface answers the same copy: the game may have just asked for it, and still need it.
        Paint(() => Draw(Texture.White, Look.Plain));
        _display.Copy().Free();
    }

    /// <summary>Draws across the edge of a mask, as cars drive over the end of a board.</summary>
    /// <param name="steps">How many the edge has: 1 for a plain one.</param>
    private void DrawMasked(Texture[] textures, int steps)
    {
        using var cells = new SKPathBuilder();
        for (int i = 0; i < steps; i++)
            cells.AddRect(SKRect.Create(i * CellSize, Even, CellSize, CellSize * (i + 1)));
        _painter.Clip(cells.Detach(), SKMatrix.Identity, smooth: false);
        foreach (Texture texture in textures)
            _painter.Quad(Matrix3x2.Identity, new Bounds(0, 0, Even * CellSize, Even * CellSize), _whole, texture, _tint);
    }

    private void Draw(Texture texture, Look look) => _painter.Quad(Matrix3x2.Identity, _area, _whole, texture, _tint, look);
}
