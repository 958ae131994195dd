using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Draws a text sharply where it rests and smoothly where it moves. It keeps the quads until something changes.</summary>
internal sealed class TextPainter
{
    private readonly TextMesh _mesh = new();
    private RasterScale _scale;
    private Color _color;
    private Vector2 _lastMiddle;
    private int _glyphsVersion;

    /// <summary>Lets go of the quads: letters, lines or looks have changed.</summary>
    public void Forget() => _glyphsVersion = -1;

    /// <param name="world">Leads from the middle of the text's box, in canvas units, to the world.</param>
    public void Draw(TextBlock text, Painter painter, in Matrix3x2 world, Color color, Look look)
    {
        Bounds area = text.Bounds.Grow(text.Frame.Size);
        Matrix3x2 toPixels = world * painter.View;
        float scale = MathF.Sqrt(MathF.Abs(toPixels.GetDeterminant()));
        if (scale == 0 || !painter.Seen.Overlaps(area.Transform(world)))
            return;
        if (_scale.Follow(scale, painter.View.M11 / 100, text.Frame.Size) || _color.RGB != color.RGB || _glyphsVersion != GlyphCache.Version)
        {
            (_color, _glyphsVersion) = (color, GlyphCache.Version);
            _mesh.Build(text, color.WithAlpha(1), _scale.Value);
        }
        painter.PushOpacity(color.A);
        // What lies below the letters must not shine through them.
        bool layered = painter.Opacity < 1 && _mesh.HasLayers;
        if (layered)
            painter.PushLayer(world, area);
        _mesh.Draw(painter, Settle(text, world, toPixels, painter.View), look);
        if (layered)
            painter.PopLayer();
        painter.PopOpacity();
    }

    /// <summary>Leads from the first letter's foot to the world: to a whole pixel while the text rests. A moving text slides between them.</summary>
    private Matrix3x2 Settle(TextBlock text, in Matrix3x2 world, in Matrix3x2 toPixels, in Matrix3x2 view)
    {
        ref readonly TextLine first = ref text.Lines.Lines[0];
        Matrix3x2 place = Matrix3x2.CreateTranslation(first.Left, first.Baseline) * world;
        bool resting = toPixels.Translation == _lastMiddle || _lastMiddle == default;
        _lastMiddle = toPixels.Translation;
        if (!resting || toPixels.M12 != 0)
            return place;
        Vector2 pixel = Vector2.Transform(place.Translation, view);
        Vector2 change = new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) - pixel;
        place.Translation += new Vector2(change.X / view.M11, change.Y / view.M22);
        return place;
    }
}
