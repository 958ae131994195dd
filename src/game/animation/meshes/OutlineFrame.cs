namespace Tesmer;

/// <summary>Lays a frame along an outline, corner by corner: a picture for the corner, then pieces along the edge to the next one.</summary>
internal sealed class OutlineFrame(
    List<Quad> quads, float[] innerBorders, float[] innerUVs, float[] outerBorders, float[] outerUVs, float hStep, float vStep, Bounds outerOffsets)
{
    /// <summary>Keeps rounding from costing the last piece of an edge.</summary>
    private const float Tolerance = 0.01f;

    private readonly (float Left, float Top, float Right, float Bottom) _inner = (innerBorders[0], innerBorders[1], innerBorders[2], innerBorders[3]);

    /// <summary>The corners of what the frame leaves free.</summary>
    public List<Vector3> Points { get; } = [];

    public void Add(BorderNode node, BorderNode next)
    {
        if (node.CornerType is CornerType.None or CornerType.Bottom)
            return;
        if (node.Outer)
            AddOuterCorner(node.X, node.Y, node.CornerType);
        else
            AddInnerCorner(node.X, node.Y, node.CornerType);
        AddEdge(node, next);
    }

    /// <summary>A corner that sticks out: its picture lies inside of it.</summary>
    private void AddInnerCorner(float x, float y, CornerType corner)
    {
        bool isLeft = corner is CornerType.TopLeft or CornerType.BottomLeft;
        bool isTop = corner is CornerType.TopLeft or CornerType.TopRight;
        float innerX = isLeft ? x + _inner.Left : x - _inner.Right;
        float innerY = isTop ? y - _inner.Top : y + _inner.Bottom;
        Points.Add(new Vector3(innerX, innerY, 0));
        quads.Add(NineSlice.Cut(MathF.Min(x, innerX), MathF.Max(y, innerY), MathF.Max(x, innerX), MathF.Min(y, innerY), innerUVs, corner.ToQuadType()));
    }

    /// <summary>A corner that turns in: its picture lies round it.</summary>
    private void AddOuterCorner(float x, float y, CornerType corner)
    {
        bool isLeft = corner is CornerType.TopLeft or CornerType.BottomLeft;
        bool isTop = corner is CornerType.TopLeft or CornerType.TopRight;
        x += isLeft ? outerOffsets.Left : outerOffsets.Right;
        y += isTop ? outerOffsets.Top : outerOffsets.Bottom;
        Points.Add(new Vector3(x, y, 0));
        float left = isLeft ? x : x - outerBorders[2];
        float top = isTop ? y : y + outerBorders[3];
        float right = isLeft ? x + outerBorders[0] : x;
        float bottom = isTop ? y - outerBorders[1] : y;
        quads.Add(NineSlice.Cut(left, top, right, bottom, outerUVs, corner.ToQuadType()));
    }

    /// <summary>
    /// The edge to the next corner. It begins behind the picture of a corner that sticks out: that of this one, or that of
    /// the next when this one turns in. What is left over lies under the larger pictures of corners that turn in.
    /// </summary>
    private void AddEdge(BorderNode node, BorderNode next)
    {
        switch (node.Outer, node.CornerType)
        {
            case (false, CornerType.TopLeft):
                AddRow(node.X + _inner.Left, hStep, next.X - node.X - _inner.Left, node.Y, node.Y - _inner.Top, QuadType.Top);
                break;
            case (true, CornerType.BottomLeft):
                AddRow(next.X - _inner.Right, -hStep, next.X - node.X - _inner.Right, next.Y, next.Y - _inner.Top, QuadType.Top);
                break;
            case (false, CornerType.BottomRight):
                AddRow(node.X - _inner.Right, -hStep, node.X - next.X - _inner.Right, node.Y + _inner.Bottom, node.Y, QuadType.Bottom);
                break;
            case (true, CornerType.TopRight):
                AddRow(next.X + _inner.Left, hStep, node.X - next.X - _inner.Left, next.Y + _inner.Bottom, next.Y, QuadType.Bottom);
                break;
            case (false, CornerType.TopRight):
                AddColumn(node.Y - _inner.Top, -vStep, node.Y - next.Y - _inner.Top, node.X - _inner.Right, node.X, QuadType.Right);
                break;
            case (true, CornerType.TopLeft):
                AddColumn(next.Y + _inner.Bottom, vStep, node.Y - next.Y - _inner.Bottom, next.X - _inner.Right, next.X, QuadType.Right);
                break;
            case (false, CornerType.BottomLeft):
                AddColumn(node.Y + _inner.Bottom, vStep, next.Y - node.Y - _inner.Bottom, node.X, node.X + _inner.Left, QuadType.Left);
                break;
            case (true, CornerType.BottomRight):
                AddColumn(next.Y - _inner.Top, -vStep, next.Y - node.Y - _inner.Top, next.X, next.X + _inner.Left, QuadType.Left);
                break;
        }
    }

    /// <param name="step">Its length and, by its sign, the way it leads.</param>
    private void AddRow(float x, float step, float length, float top, float bottom, QuadType quadType)
    {
        for (int count = Count(length, step); count > 0; count--, x += step)
            quads.Add(NineSlice.Cut(MathF.Min(x, x + step), top, MathF.Max(x, x + step), bottom, innerUVs, quadType));
    }

    /// <inheritdoc cref="AddRow"/>
    private void AddColumn(float y, float step, float length, float left, float right, QuadType quadType)
    {
        for (int count = Count(length, step); count > 0; count--, y += step)
            quads.Add(NineSlice.Cut(left, MathF.Max(y, y + step), right, MathF.Min(y, y + step), innerUVs, quadType));
    }

    private static int Count(float length, float step) => (int)(length / MathF.Abs(step) + Tolerance);
}
