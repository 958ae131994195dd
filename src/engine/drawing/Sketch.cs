using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>
/// A picture that the game paints itself: for what is put together once and shown for long. Places are design pixels from the
/// upper left corner, y down, as in the art.
/// </summary>
public sealed class Sketch : IDisposable
{
    private readonly SKSurface _surface;
    private readonly SKPaint _paint = new() { IsAntialias = true };
    private readonly Dictionary<Texture, SKImage> _sources = [];
    private readonly int _width;
    private readonly int _height;

    /// <param name="scale">Real pixels for a design pixel.</param>
    public Sketch(int width, int height, float scale)
    {
        (_width, _height) = (width, height);
        _surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(width * scale), (int)MathF.Ceiling(height * scale)));
        _surface.Canvas.Scale(scale);
    }

    /// <summary>Moves all that is painted from now on.</summary>
    public Vector2 Origin
    {
        get;
        set
        {
            _surface.Canvas.Translate(value.X - field.X, value.Y - field.Y);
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
        _surface.Canvas.Save();
        _surface.Canvas.ClipPath(shape.Path, antialias: true);
    }

    public void EndClip() => _surface.Canvas.Restore();

    /// <summary>Draws a picture with its pivot on a point. Its pixels must have been loaded.</summary>
    /// <param name="angle">Degrees with the clock.</param>
    public void Draw(Sprite sprite, Vector2 point, float angle = 0)
    {
        if (FindSource(sprite.Texture) is not { } image)
            return;
        float scale = (float)image.Width / sprite.Texture.Width;
        Bounds area = sprite.Area;
        var source = new SKRect(area.Left, sprite.Texture.Height - area.Top, area.Right, sprite.Texture.Height - area.Bottom);
        source = new SKRect(source.Left * scale, source.Top * scale, source.Right * scale, source.Bottom * scale);
        SKCanvas canvas = _surface.Canvas;
        canvas.Save();
        canvas.Translate(point.X, point.Y);
        canvas.RotateDegrees(angle);
        var target = SKRect.Create(-sprite.Pivot.X, sprite.Pivot.Y - area.Height, area.Width, area.Height);
        canvas.DrawImage(image, source, target, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.None));
        canvas.Restore();
    }

    /// <summary>What was painted, as a sprite held at its middle.</summary>
    public Sprite ToSprite(string name)
    {
        var texture = new Texture(name, _width, _height) { Image = _surface.Snapshot() };
        return Sprite.Whole(texture);
    }

    public void Dispose()
    {
        foreach ((Texture texture, SKImage image) in _sources)
            texture.GiveBack(image);
        _paint.Dispose();
        _surface.Dispose();
    }

    /// <summary>The pixels to draw from, read once for all pictures of a page.</summary>
    private SKImage? FindSource(Texture texture)
    {
        if (!_sources.TryGetValue(texture, out SKImage? image) && (image = texture.InMemory()) != null)
            _sources.Add(texture, image);
        return image;
    }

    private void Draw(Shape shape, Color color, SKPaintStyle style)
    {
        _paint.Color = color.Packed;
        _paint.Style = style;
        _surface.Canvas.DrawPath(shape.Path, _paint);
    }
}
