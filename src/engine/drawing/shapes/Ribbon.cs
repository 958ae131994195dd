using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// A band through points, with a width and a colour at each. Its edges fade over a pixel: nothing else smooths those of
/// triangles.
/// </summary>
internal sealed class Ribbon
{
    /// <summary>How far the corners of sharp turns may stick out, in widths.</summary>
    private const float SharpestCorner = 2;

    /// <summary>Corners across the band: the outer edges are clear.</summary>
    private const int Across = 4;

    private Knot[] _knots = new Knot[16];
    private Vertex[] _corners = [];
    private ushort[] _indices = [];
    private int _count;

    /// <summary>Whether it ends where it began.</summary>
    private bool _closed;

    private readonly record struct Knot(Vector2 Place, float Width, Color Color, float Along);

    public void Clear() => _count = 0;

    /// <param name="place">A point of the world.</param>
    /// <param name="along">The place in the texture, which runs along the band.</param>
    public void Add(Vector2 place, float width, Color color, float along)
    {
        // Points on the same place have no direction.
        if (_count > 0 && Vector2.DistanceSquared(place, _knots[_count - 1].Place) < 1e-8f)
            return;
        if (_count == _knots.Length)
            Array.Resize(ref _knots, _count * 2);
        _knots[_count++] = new Knot(place, width, color, along);
    }

    public void Draw(Painter painter, Texture texture, Look look)
    {
        if (_count < 2)
            return;
        if (_corners.Length < _count * Across)
            Grow(_knots.Length);
        float pixel = 1 / MathF.Abs(painter.View.M22);
        _closed = _count > 2 && Vector2.DistanceSquared(_knots[0].Place, _knots[_count - 1].Place) < 1e-6f;
        for (int i = 0; i < _count; i++)
            Cross(i, pixel);
        painter.Triangles(Matrix3x2.Identity, _corners.AsSpan(0, _count * Across), _indices.AsSpan(0, (_count - 1) * (Across - 1) * 6), texture, Color.White, look);
    }

    /// <summary>Puts the corners across one point.</summary>
    private void Cross(int index, float pixel)
    {
        ref readonly Knot knot = ref _knots[index];
        int last = _count - 2;
        Vector2 before = Normal(index > 0 ? index - 1 : _closed ? last : 0);
        Vector2 after = Normal(index <= last ? index : _closed ? 0 : last);
        Vector2 side = before + after;
        // Where two stretches meet, the edge lies farther out than beside a straight one.
        side = side.LengthSquared() < 1e-4f ? after : side / MathF.Max(side.LengthSquared() / 2, 1 / SharpestCorner);

        float inner = MathF.Max(knot.Width - pixel, 0) / 2;
        float outer = inner + pixel;
        // A line thinner than a pixel is one that covers it in part.
        Color color = knot.Width < pixel ? knot.Color.WithAlpha(knot.Color.A * knot.Width / pixel) : knot.Color;
        Color clear = color.WithAlpha(0);
        int first = index * Across;
        _corners[first] = new Vertex(knot.Place + side * outer, new Vector2(knot.Along, 1), clear);
        _corners[first + 1] = new Vertex(knot.Place + side * inner, new Vector2(knot.Along, 1), color);
        _corners[first + 2] = new Vertex(knot.Place - side * inner, new Vector2(knot.Along, 0), color);
        _corners[first + 3] = new Vertex(knot.Place - side * outer, new Vector2(knot.Along, 0), clear);
    }

    /// <summary>Points to the left of the stretch that begins at a point.</summary>
    private Vector2 Normal(int index)
    {
        Vector2 way = Vector2.Normalize(_knots[index + 1].Place - _knots[index].Place);
        return new Vector2(-way.Y, way.X);
    }

    private void Grow(int knots)
    {
        _corners = new Vertex[knots * Across];
        _indices = new ushort[(knots - 1) * (Across - 1) * 6];
        int count = 0;
        for (int knot = 0; knot < knots - 1; knot++)
        {
            for (int strip = 0; strip < Across - 1; strip++)
            {
                int corner = knot * Across + strip;
                foreach (int offset in (ReadOnlySpan<int>)[0, 1, Across, Across, 1, Across + 1])
                    _indices[count++] = (ushort)(corner + offset);
            }
        }
    }
}
