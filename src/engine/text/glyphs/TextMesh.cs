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
    private const float UnderlineDepth = 0.21f;
    private const float UnderlineHeight = 0.08f;

    /// <summary>Where the colour runs from the face's to the foot's, in parts of the size above the feet.</summary>
    private const float GradientTop = 0.72f, GradientBottom = -0.05f;

    private const int MostQuads = 2048;

    private static readonly ushort[] Indices = MakeIndices();

    private readonly List<Part> _parts = [];
    private Vertex[] _vertices = new Vertex[64];
    private int _count;
    private float _scale;

    private enum Layer
    {
        Shadow,
        Outline,
        Face,
        Picture,
    }

    /// <summary>Quads that follow each other on one texture.</summary>
    private readonly record struct Part(Texture Texture, GlyphPage? Page, Layer Layer, int First, int Count);

    /// <param name="scale">Pixels for a canvas unit.</param>
    /// <param name="visible">How many clusters are shown.</param>
    public void Build(ShapedText shaped, StyledText text, TextLines lines, in TextFrame frame, TextLook look, Color color, float scale, int visible)
    {
        _parts.Clear();
        (_count, _scale) = (0, scale);
        for (Layer layer = Layer.Shadow; layer <= Layer.Picture; layer++)
            foreach (ref readonly TextLine line in lines.Lines)
                for (int i = line.First; i < Math.Min(line.End, visible); i++)
                    Add(layer, shaped, text, lines, frame, look, color, line, i);
    }

    /// <summary>Whether something lies below the letters, which must not shine through them.</summary>
    public bool HasLayers => _parts.Count > 0 && _parts[0].Layer < Layer.Face;

    /// <param name="world">Leads from the first letter's foot, in canvas units, to the world.</param>
    public void Draw(Painter painter, in Matrix3x2 world, Look look)
    {
        Matrix3x2 fromPixels = Matrix3x2.CreateScale(1 / _scale) * world;
        foreach (Part part in _parts)
        {
            part.Page?.Refresh();
            for (int first = 0; first < part.Count; first += MostQuads)
            {
                int count = Math.Min(MostQuads, part.Count - first);
                painter.Triangles(
                    fromPixels, _vertices.AsSpan((part.First + first) * 4, count * 4), Indices.AsSpan(0, count * 6), part.Texture, Color.White, look);
            }
        }
    }

    private void Add(
        Layer layer, ShapedText shaped, StyledText text, TextLines lines, in TextFrame frame, TextLook look, Color color, in TextLine line, int index)
    {
        ref readonly Cluster cluster = ref shaped.Clusters[index];
        ref readonly TextStyle style = ref text.StyleOf(cluster.Start);
        look = style.Look ?? look;
        float size = frame.SizeOf(style) * _scale;
        var place = new Vector2(lines.PlaceOf(index) - lines.Lines[0].Left, line.Baseline - lines.Lines[0].Baseline) * _scale;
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
        Color foot = layer == Layer.Face && style.Color == null && look.Foot is { } own ? own : top;
        float stroke = (style.Bold ? BoldStroke : 0) + (layer != Layer.Face && look.Outline != null ? look.OutlineWidth : 0);
        if (layer == Layer.Shadow)
            place += look.ShadowOffset * size;
        float blur = layer == Layer.Shadow ? look.ShadowBlur : 0;
        if (cluster.Face is { } face)
        {
            foreach (Glyph glyph in shaped.GlyphsOf(cluster))
            {
                Vector2 pen = place + glyph.Place * size;
                float x = size < FineSize ? MathF.Round(pen.X * 4) / 4 : MathF.Round(pen.X);
                int phase = (int)((x - MathF.Floor(x)) * 4);
                var key = new GlyphKey(
                    face, glyph.Id, GlyphKey.Eighths(size), GlyphKey.Eighths(stroke * size), GlyphKey.Eighths(blur * size), phase, style.Italic);
                GlyphPicture shape = GlyphCache.Get(key);
                if (shape.Page != null)
                    AddQuad(layer, shape, new Vector2(MathF.Floor(x), MathF.Round(pen.Y)), size, top, foot);
            }
        }
        if (style.Underlined)
        {
            float advance = TextLines.AdvanceOf(cluster, text, frame) * _scale;
            float grow = stroke * size / 2;
            var area = new Bounds(
                -grow, MathF.Round(-UnderlineDepth * size - grow), advance + grow, MathF.Round((UnderlineHeight - UnderlineDepth) * size + grow));
            AddQuad(layer, new GlyphPicture(GlyphCache.AnyPage, area, GlyphPage.Solid), place, size, top, foot);
        }
    }

    private void AddPicture(Sprite picture, Vector2 place, float size, float advance)
    {
        Vector2 area = ShapedText.SizeOf(picture) * size;
        Vector2 middle = place + new Vector2(advance / 2, TextLines.CapitalMiddle) * size;
        Extend(picture.Texture, null, Layer.Picture);
        Put(Bounds.FromCenter(middle, area), picture.UV, Color.White, Color.White);
    }

    private void AddQuad(Layer layer, in GlyphPicture shape, Vector2 place, float size, Color top, Color foot)
    {
        Bounds area = shape.Area;
        if (top != foot)
        {
            (Color face, Color end) = (top, foot);
            top = Color.Lerp(end, face, (area.Top / size - GradientBottom) / (GradientTop - GradientBottom));
            foot = Color.Lerp(end, face, (area.Bottom / size - GradientBottom) / (GradientTop - GradientBottom));
        }
        Extend(shape.Page!.Texture, shape.Page, layer);
        Put(new Bounds(area.Left + place.X, area.Bottom + place.Y, area.Right + place.X, area.Top + place.Y), shape.UV, top, foot);
    }

    /// <summary>Counts the next quad to the last part, or begins a new one.</summary>
    private void Extend(Texture texture, GlyphPage? page, Layer layer)
    {
        if (_parts.Count > 0 && _parts[^1] is var last && last.Texture == texture && last.Layer == layer)
            _parts[^1] = last with { Count = last.Count + 1 };
        else
            _parts.Add(new Part(texture, page, layer, _count / 4, 1));
    }

    private void Put(Bounds area, Bounds uv, Color top, Color foot)
    {
        if (_count + 4 > _vertices.Length)
            Array.Resize(ref _vertices, _vertices.Length * 2);
        _vertices[_count++] = new Vertex(new Vector2(area.Left, area.Bottom), new Vector2(uv.Left, uv.Bottom), foot);
        _vertices[_count++] = new Vertex(new Vector2(area.Left, area.Top), new Vector2(uv.Left, uv.Top), top);
        _vertices[_count++] = new Vertex(new Vector2(area.Right, area.Top), new Vector2(uv.Right, uv.Top), top);
        _vertices[_count++] = new Vertex(new Vector2(area.Right, area.Bottom), new Vector2(uv.Right, uv.Bottom), foot);
    }

    private static ushort[] MakeIndices()
    {
        var indices = new ushort[MostQuads * 6];
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / 6 * 4 + (i % 6) switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 });
        return indices;
    }
}
