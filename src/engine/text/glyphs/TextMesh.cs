/*
 * Turns the shaped clusters of a text into textured quads and hands them to a painter. Build walks
 * the text once for each layer; Add picks colour, size and stroke for a cluster and passes it to
 * the methods for glyphs, underlines and pictures, which call Extend to count a quad to a part and
 * then Put to write its four vertices. Draw leaves parts and vertices as they are, so one Build
 * serves many draws. A Build with a scale other than zero has to come first, because Draw divides
 * by it.
 */
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// The quads of a text: shadows, then lines around the letters, then the letters, then pictures. They are made for one
/// scale, in its pixels, and drawn in any.
/// </summary>
internal sealed class TextMesh
{
    /// <summary>Below this size in pixels letters stand between pixels, where a whole one would spoil their distances.</summary>
    private const float FineSize = 32;

    private const float BoldStroke = 0.045f;
    /// <summary>
    /// The underline's lower edge below the baseline, in parts of the size; its height is measured
    /// up from there.
    /// </summary>
    private const float UnderlineDepth = 0.21f;
    private const float UnderlineHeight = 0.08f;

    /// <summary>Where the colour runs from the face's to the foot's, in parts of the size above the feet.</summary>
    private const float GradientTop = 0.72f, GradientBottom = -0.05f;

    /// <summary>
    /// A full call has 8192 vertices, so its highest index, 8191, fits into a ushort; more than
    /// 16384 quads would not.
    /// </summary>
    private const int MostQuads = 2048;

    private static readonly ushort[] _indices = MakeIndices();

    private readonly List<Part> _parts = [];
    private Vertex[] _vertices = new Vertex[64];
    private int _count;
    private float _scale;

    /// <summary>
    /// The order is the drawing order, back to front: Build counts through it and HasLayers
    /// compares by it.
    /// </summary>
    private enum Layer
    {
        Shadow,
        Outline,
        Face,
        Picture,
    }

    /// <summary>Quads that follow each other on one texture.</summary>
    private readonly record struct Part(Texture Texture, GlyphPage? Page, Layer Layer, int First, int Count);

    /// <summary>Whether something lies below the letters, which must not shine through them.</summary>
    public bool HasLayers => _parts.Count > 0 && _parts[0].Layer < Layer.Face;

    /// <param name="color">Of letters that have none of their own.</param>
    /// <param name="scale">Pixels for a canvas unit.</param>
    public void Build(TextBlock text, Color color, float scale)
    {
        _parts.Clear();
        (_count, _scale) = (0, scale);
        for (Layer layer = Layer.Shadow; layer <= Layer.Picture; layer++)
            foreach (ref readonly TextLine line in text.Lines.Lines)
                for (int i = line.First; i < Math.Min(line.End, text.VisibleCount); i++)
                    Add(layer, text, line, i, color);
    }

    /// <param name="world">Leads from the first letter's foot, in canvas units, to the world.</param>
    public void Draw(Painter painter, in Matrix3x2 world, Look look)
    {
        Matrix3x2 fromPixels = Matrix3x2.CreateScale(1 / _scale) * world;
        foreach (Part part in _parts)
        {
            part.Page?.Refresh(painter.OpenGL);
            for (int first = 0; first < part.Count; first += MostQuads)
            {
                // The indices start at 0 for each slice of vertices, so one table serves all
                // calls: 5000 quads go out as 2048, 2048 and 904.
                int count = Math.Min(MostQuads, part.Count - first);
                painter.Triangles(
                    fromPixels, _vertices.AsSpan((part.First + first) * 4, count * 4), _indices.AsSpan(0, count * 6), part.Texture, Color.White, look);
            }
        }
    }

    private void Add(Layer layer, TextBlock text, in TextLine line, int index, Color color)
    {
        ref readonly Cluster cluster = ref text.Shaped.Clusters[index];
        ref readonly TextStyle style = ref text.Styled.StyleOf(cluster.Start);
        ref readonly TextLine first = ref text.Lines.Lines[0];
        TextLook look = style.Look ?? text.Look;
        float size = text.Frame.SizeOf(style) * _scale;
        var place = new Vector2(text.Lines.PlaceOf(index) - first.Left, line.Baseline - first.Baseline) * _scale;
        if (layer == Layer.Picture)
        {
            if (style.Picture is { } picture)
                AddPicture(picture, place, size, cluster.Advance);
            return;
        }
        Color? paint = layer switch
        {
            Layer.Shadow => look.Shadow,
            Layer.Outline => look.Outline,
            _ => style.Color ?? look.Face ?? color,
        };
        if (paint is not { } top || cluster.MustBreak)
            return;
        // Only letters without a colour of their own run from one colour to another; elsewhere
        // foot equals top, which AddGlyph takes as flat.
        Color foot = layer == Layer.Face && style.Color == null && look.Foot is { } own ? own : top;
        // In parts of the size. The shadow gets the outline's width too, so that it matches the
        // outlined letter.
        float stroke = (style.Bold ? BoldStroke : 0) + (layer != Layer.Face && look.Outline != null ? look.OutlineWidth : 0);
        if (layer == Layer.Shadow)
            place += look.ShadowOffset * size;
        if (cluster.Face is { } face)
        {
            float blur = layer == Layer.Shadow ? look.ShadowBlur : 0;
            foreach (Glyph glyph in text.Shaped.GlyphsOf(cluster))
                AddGlyph(layer, new GlyphKey(face, glyph.Id, size, stroke * size, blur * size, style.Italic), place + glyph.Place * size, top, foot);
        }
        // Stands outside the check for a face, so an underlined picture gets its line as well.
        // Half the stroke goes to either side of the line's edges.
        if (style.Underlined)
            AddUnderline(layer, place, TextLines.AdvanceOf(cluster, text.Styled, text.Frame) * _scale, size, stroke * size / 2, top);
    }

    private void AddGlyph(Layer layer, GlyphKey key, Vector2 place, Color top, Color foot)
    {
        float size = key.Size / 8f;
        // Small letters snap to quarters of a pixel: 10.3 becomes 10.25, which is drawn at pixel
        // 10 with the glyph of phase 1. From 32 pixels on it becomes 10 with phase 0.
        float x = size < FineSize ? MathF.Round(place.X * 4) / 4 : MathF.Round(place.X);
        GlyphPicture shape = GlyphCache.Get(key with { Phase = (int)((x - MathF.Floor(x)) * 4) });
        if (shape.Page == null)
            return;
        // Takes the colours at the glyph's own edges, so low and tall letters share one gradient:
        // height 0.335 gives an even mix. ColorAt reads top and foot, so both results must be
        // there before either is assigned.
        if (top != foot)
            (top, foot) = (ColorAt(shape.Area.Top / size), ColorAt(shape.Area.Bottom / size));
        Extend(shape.Page.Texture, shape.Page, layer);
        Put(shape.Area, new Vector2(MathF.Floor(x), MathF.Round(place.Y)), shape.UV, top, foot);

        Color ColorAt(float height) => Color.Lerp(foot, top, (height - GradientBottom) / (GradientTop - GradientBottom));
    }

    private void AddUnderline(Layer layer, Vector2 place, float length, float size, float stroke, Color color)
    {
        // Size 40 without stroke gives edges at -5 and -8, a line three pixels thick.
        float top = MathF.Round((UnderlineHeight - UnderlineDepth) * size + stroke), foot = MathF.Round(-UnderlineDepth * size - stroke);
        GlyphPage page = GlyphCache.AnyPage;
        Extend(page.Texture, page, layer);
        Put(new Bounds(-stroke, foot, length + stroke, top), place, GlyphPage.Solid, color, color);
    }

    private void AddPicture(Sprite picture, Vector2 place, float size, float advance)
    {
        Vector2 area = ShapedText.SizeOf(picture) * size;
        Vector2 middle = place + new Vector2(advance / 2, TextLines.CapitalMiddle) * size;
        // White vertices, because a picture brings its own colours; it has no glyph page to
        // refresh.
        Extend(picture.Texture, null, Layer.Picture);
        Put(Bounds.FromCenter(Vector2.Zero, area), middle, picture.UV, Color.White, Color.White);
    }

    /// <summary>Counts the next quad to the last part, or begins a new one.</summary>
    private void Extend(Texture texture, GlyphPage? page, Layer layer)
    {
        // Looks at the last part alone, since a part's quads must lie in one stretch. A new part
        // starts at the current vertex count, so this has to run before Put.
        if (_parts.Count > 0 && _parts[^1] is var last && last.Texture == texture && last.Layer == layer)
            _parts[^1] = last with { Count = last.Count + 1 };
        else
            _parts.Add(new Part(texture, page, layer, _count / 4, 1));
    }

    private void Put(Bounds area, Vector2 place, Bounds uv, Color top, Color foot)
    {
        if (_count + 4 > _vertices.Length)
            Array.Resize(ref _vertices, _vertices.Length * 2);
        // Goes round from the lower left by way of the upper left; MakeIndices relies on this
        // order.
        _vertices[_count++] = new Vertex(place + new Vector2(area.Left, area.Bottom), new Vector2(uv.Left, uv.Bottom), foot);
        _vertices[_count++] = new Vertex(place + new Vector2(area.Left, area.Top), new Vector2(uv.Left, uv.Top), top);
        _vertices[_count++] = new Vertex(place + new Vector2(area.Right, area.Top), new Vector2(uv.Right, uv.Top), top);
        _vertices[_count++] = new Vertex(place + new Vector2(area.Right, area.Bottom), new Vector2(uv.Right, uv.Bottom), foot);
    }

    private static ushort[] MakeIndices()
    {
        var indices = new ushort[MostQuads * 6];
        // Two triangles a quad, 0 1 2 and 0 2 3; the second quad gets 4 5 6 and 4 6 7.
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / 6 * 4 + (i % 6) switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 });
        return indices;
    }
}
