namespace TootleTown.Engine;

/// <summary>Cuts triangles to upright rectangles. Neighbours stay neighbours: an edge that two of them share is cut at the same point.</summary>
internal sealed class Cutter
{
    /// <summary>Each of the four sides may add one.</summary>
    private const int MostCorners = 7;

    private Corner[] _shape = new Corner[MostCorners];
    private Corner[] _next = new Corner[MostCorners];
    private int _count;

    /// <returns>The corners of what is left, in their order; none when it lies outside.</returns>
    public ReadOnlySpan<Corner> Cut(in Corner a, in Corner b, in Corner c, Bounds area)
    {
        _shape[0] = a;
        _shape[1] = b;
        _shape[2] = c;
        _count = 3;
        Cut(0, 1, area.Left);
        Cut(0, -1, area.Right);
        Cut(1, 1, area.Bottom);
        Cut(1, -1, area.Top);
        return _shape.AsSpan(0, _count);
    }

    /// <param name="axis">0 for an upright line, 1 for a level one.</param>
    /// <param name="side">1 keeps what lies behind the line, -1 what lies before it.</param>
    private void Cut(int axis, float side, float line)
    {
        int count = 0;
        for (int i = 0; i < _count; i++)
        {
            ref readonly Corner from = ref _shape[i];
            ref readonly Corner to = ref _shape[(i + 1) % _count];
            (float start, float end) = ((from.Pixel[axis] - line) * side, (to.Pixel[axis] - line) * side);
            if (start >= 0)
                _next[count++] = from;
            // Always seen from the inside, whichever way the edge runs.
            if (start > 0 && end < 0)
                _next[count++] = Corner.Lerp(from, to, start / (start - end));
            else if (start < 0 && end > 0)
                _next[count++] = Corner.Lerp(to, from, end / (end - start));
        }
        (_shape, _next, _count) = (_next, _shape, count);
    }
}
