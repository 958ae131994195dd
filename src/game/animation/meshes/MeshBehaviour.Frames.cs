namespace Tesmer;

// Strips and frames of a sprite that is cut along its borders. They go to a list of the caller's, for "Construct".
// Borders are left, top, right, bottom in units of the world; uvs are the sprite's eight lines.
public partial class MeshBehaviour
{
    /// <summary>A strip that runs to the right: a cap, so many pieces, a cap.</summary>
    public static void AddHQuads(List<Quad> quads, float[] borders, float[] uvs, float left, float top, float height, float middleStep, int middleCount)
    {
        float bottom = top - height;
        float x = left + borders[0];
        quads.Add(new Quad(left, top, x, bottom, uvs, UVs.Left, UVs.Top, UVs.X, UVs.Bottom));
        for (int i = 0; i < middleCount; i++, x += middleStep)
            quads.Add(new Quad(x, top, x + middleStep, bottom, uvs, UVs.X, UVs.Top, UVs.Z, UVs.Bottom));
        quads.Add(new Quad(x, top, x + borders[2], bottom, uvs, UVs.Z, UVs.Top, UVs.Right, UVs.Bottom));
    }

    /// <summary>A strip that runs down: a cap, so many pieces, a cap.</summary>
    public static void AddVQuads(List<Quad> quads, float[] borders, float[] uvs, float left, float top, float width, float middleStep, int middleCount)
    {
        float right = left + width;
        float y = top - borders[1];
        quads.Add(new Quad(left, top, right, y, uvs, UVs.Left, UVs.Top, UVs.Right, UVs.W));
        for (int i = 0; i < middleCount; i++, y -= middleStep)
            quads.Add(new Quad(left, y, right, y - middleStep, uvs, UVs.Left, UVs.W, UVs.Right, UVs.Y));
        quads.Add(new Quad(left, y, right, y - borders[3], uvs, UVs.Left, UVs.Y, UVs.Right, UVs.Bottom));
    }

    /// <summary>A frame round a rectangle, with nothing in the middle.</summary>
    public static void AddQuads(
        List<Quad> quads, float[] borders, float[] uvs, float left, float top, float hMiddleStep, int hMiddleCount, float vMiddleStep, int vMiddleCount)
    {
        float innerLeft = left + borders[0], innerRight = innerLeft + hMiddleCount * hMiddleStep, right = innerRight + borders[2];
        float innerTop = top - borders[1], innerBottom = innerTop - vMiddleCount * vMiddleStep, bottom = innerBottom - borders[3];

        AddRow(top, innerTop, QuadType.TopLeft, QuadType.Top, QuadType.TopRight);
        for (int i = 0; i < vMiddleCount; i++)
        {
            float y = innerTop - i * vMiddleStep;
            quads.Add(NineSlice.Cut(left, y, innerLeft, y - vMiddleStep, uvs, QuadType.Left));
            quads.Add(NineSlice.Cut(innerRight, y, right, y - vMiddleStep, uvs, QuadType.Right));
        }
        AddRow(innerBottom, bottom, QuadType.BottomLeft, QuadType.Bottom, QuadType.BottomRight);

        void AddRow(float rowTop, float rowBottom, QuadType leftCorner, QuadType middle, QuadType rightCorner)
        {
            quads.Add(NineSlice.Cut(left, rowTop, innerLeft, rowBottom, uvs, leftCorner));
            for (int i = 0; i < hMiddleCount; i++)
                quads.Add(NineSlice.Cut(innerLeft + i * hMiddleStep, rowTop, innerLeft + (i + 1) * hMiddleStep, rowBottom, uvs, middle));
            quads.Add(NineSlice.Cut(innerRight, rowTop, right, rowBottom, uvs, rightCorner));
        }
    }

    /// <summary>A frame along any outline, inside of it. The outline runs clockwise; that of a hole against the clock.</summary>
    /// <param name="innerBorders">Those of the sprite for the edges and for corners that stick out.</param>
    /// <param name="outerBorders">Those of the sprite for corners that turn in. It shows a frame round a hole.</param>
    /// <param name="nodes">The outline's corners in their order; the last one leads to the first.</param>
    /// <param name="hMiddleStep">The length of a piece along the edges.</param>
    /// <param name="outerOffsetLeft">How far the corners that turn in reach from their points.</param>
    /// <returns>The corners of what the frame leaves free, to be filled.</returns>
    public static List<Vector3> AddQuads(
        List<Quad> quads, float[] innerBorders, float[] innerUVs, float[] outerBorders, float[] outerUVs, IReadOnlyList<BorderNode> nodes,
        float hMiddleStep, float vMiddleStep, float outerOffsetLeft, float outerOffsetTop, float outerOffsetRight, float outerOffsetBottom)
    {
        var frame = new OutlineFrame(
            quads, innerBorders, innerUVs, outerBorders, outerUVs, hMiddleStep, vMiddleStep,
            new Bounds(outerOffsetLeft, outerOffsetBottom, outerOffsetRight, outerOffsetTop));
        for (int i = 0; i < nodes.Count; i++)
            frame.Add(nodes[i], nodes[(i + 1) % nodes.Count]);
        return frame.Points;
    }
}
