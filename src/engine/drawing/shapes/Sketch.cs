using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// A picture that the game paints itself: for what is put together once and shown for long. Places are design pixels from the
/// upper left corner, y down, as in the art.
/// </summary>
/// <remarks>It only notes what is to be painted: in a window the colours come a few frames later, so that none has to wait.</remarks>
public sealed class Sketch : IDisposable
{
    private readonly SKPictureRecorder _notes = new();
    private readonly SKCanvas _canvas;
    private readonly SKPaint _paint = new() { IsAntialias = true };
    private readonly Dictionary<Sprite, (SKImage Image, SKRect Area)> _sources = [];
    private readonly int _width;
    private readonly int _height;
    private readonly float _scale;

    /// <param name="scale">Real pixels for a design pixel.</param>
    public Sketch(int width, int height, float scale)
    {
        (_width, _height, _scale) = (width, height, scale);
        _canvas = _notes.BeginRecording(SKRect.Create(width, height));
    }

    /// <summary>Moves all that is painted from now on.</summary>
    public Vector2 Origin
    {
        get;
        set
        {
            _canvas.Translate(value.X - field.X, value.Y - field.Y);
            field = value;
        }
    }

    public void Fill(Shape shape, Color color) => Draw(shape, color, SKPaintStyle.Fill);

    /// <summary>Fills with colours that change evenly on the way from one point to another.</summary>
    public void Fill(Shape shape, Vector2 from, Vector2 to, params ReadOnlySpan<Color> colors)
    {
        var stops = new SKColor[colors.Length];
        for (int i = 0; i < stops.Length; i++)
            stops[i] = colors[i].Packed;
        _paint.Shader = SKShader.CreateLinearGradient(new SKPoint(from.X, from.Y), new SKPoint(to.X, to.Y), stops, SKShaderTileMode.Clamp);
        Draw(shape, Color.White, SKPaintStyle.Fill);
        _paint.Shader.Dispose();
        _paint.Shader = null;
    }

    /// <param name="dash">The lengths of strokes and gaps, in turns.</param>
    public void Line(Shape shape, float width, Color color, params float[] dash)
    {
        _paint.StrokeWidth = width;
        _paint.PathEffect = dash.Length == 0 ? null : SKPathEffect.CreateDash(dash, 0);
        Draw(shape, color, SKPaintStyle.Stroke);
        _paint.PathEffect?.Dispose();
        _paint.PathEffect = null;
    }

    /// <summary>Paints only inside a shape until <see cref="EndClip"/>.</summary>
    public void BeginClip(Shape shape)
    {
        _canvas.Save();
        _canvas.ClipPath(shape.Path, antialias: true);
    }

    public void EndClip() => _canvas.Restore();

    /// <summary>Draws a picture with its pivot on a point. Its pixels must have been loaded.</summary>
    /// <param name="angle">Degrees with the clock.</param>
    public void Draw(Sprite sprite, Vector2 point, float angle = 0)
    {
        if (FindSource(sprite) is not { } source)
            return;
        _canvas.Save();
        _canvas.Translate(point.X, point.Y);
        _canvas.RotateDegrees(angle);
        var target = SKRect.Create(-sprite.Pivot.X, sprite.Pivot.Y - sprite.Area.Height, sprite.Area.Width, sprite.Area.Height);
        _canvas.DrawImage(source.Image, source.Area, target, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.None));
        _canvas.Restore();
    }

    /// <summary>What was painted, as a sprite held at its middle.</summary>
    public Sprite ToSprite(string name)
    {
        var texture = new Texture(name, _width, _height);
        SKPicture notes = _notes.EndRecording();
        var size = new SKImageInfo((int)MathF.Ceiling(_width * _scale), (int)MathF.Ceiling(_height * _scale));
        if (Stage.Pictures.Live)
            PaintLater(texture, notes, size, _scale);
        else
            (texture.Image, texture.Coverage) = Paint(notes, size, _scale);
        return Sprite.Whole(texture);
    }

    public void Dispose()
    {
        foreach ((SKImage image, _) in _sources.Values)
            image.Dispose();
        _paint.Dispose();
        _notes.Dispose();
    }

    private static void PaintLater(Texture texture, SKPicture notes, SKImageInfo size, float scale) => Task.Run(() =>
    {
        (SKImage image, Coverage coverage) = Paint(notes, size, scale);
        Stage.Post(() => (texture.Image, texture.Coverage) = (image, coverage));
    });

    private static (SKImage Image, Coverage Coverage) Paint(SKPicture notes, SKImageInfo size, float scale)
    {
        using SKSurface surface = SKSurface.Create(size);
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawPicture(notes);
        notes.Dispose();
        SKImage image = surface.Snapshot();
        return (image, Coverage.Of(image));
    }

    /// <summary>The pixels to draw from.</summary>
    private (SKImage Image, SKRect Area)? FindSource(Sprite sprite)
    {
        if (_sources.TryGetValue(sprite, out (SKImage Image, SKRect Area) source))
            return source;
        if (sprite.Texture.Copy(sprite.Area, out SKRect area) is not { } image)
            return null;
        return _sources[sprite] = (image, area);
    }

    private void Draw(Shape shape, Color color, SKPaintStyle style)
    {
        _paint.Color = color.Packed;
        _paint.Style = style;
        _canvas.DrawPath(shape.Path, _paint);
    }
}
