namespace Tesmer;

/// <summary>
/// The lines round all groups of cells, corner by corner: with the clock round the cells, against it round holes. Corners are
/// counted in cells from the upper left one of the grid, y down.
/// </summary>
public sealed class BoardOutline
{
    private static readonly Vector2[] _ways = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];

    private readonly List<List<Vector2>> _loops = [];

    /// <param name="accept">Whether there is a cell at a row and column. It is asked beyond the edges too.</param>
    public BoardOutline(int rowCount, int columnCount, Func<int, int, bool> accept)
    {
        // The edges of cells beside which there is none, by the corner where they begin and the way they go.
        var edges = new HashSet<(int X, int Y, int Way)>();
        for (int row = 0; row < rowCount; row++)
        {
            for (int column = 0; column < columnCount; column++)
            {
                if (!accept(row, column))
                    continue;
                Note(row - 1, column, column, row, 0);
                Note(row, column + 1, column + 1, row, 1);
                Note(row + 1, column, column + 1, row + 1, 2);
                Note(row, column - 1, column, row + 1, 3);
            }
        }
        while (edges.Count > 0)
            _loops.Add(Trace(edges));

        void Note(int besideRow, int besideColumn, int x, int y, int way)
        {
            if (!accept(besideRow, besideColumn))
                edges.Add((x, y, way));
        }
    }

    /// <summary>The outline as a shape that can be painted.</summary>
    /// <param name="cellSize">The length of a cell's edge.</param>
    /// <param name="grow">How far outside of the cells it runs.</param>
    /// <param name="outerRadius">Of corners that stick out.</param>
    /// <param name="innerRadius">Of corners that turn in.</param>
    public Shape ToShape(float cellSize, float grow, float outerRadius, float innerRadius)
    {
        var shape = new Shape();
        foreach (List<Vector2> loop in _loops)
            Add(shape, loop, cellSize, grow, outerRadius, innerRadius);
        return shape;
    }

    /// <summary>Each line by itself, and how long it is.</summary>
    /// <inheritdoc cref="ToShape"/>
    public IEnumerable<(Shape Loop, float Length)> ToLoops(float cellSize, float grow, float outerRadius, float innerRadius)
    {
        foreach (List<Vector2> loop in _loops)
        {
            var shape = new Shape();
            yield return (shape, Add(shape, loop, cellSize, grow, outerRadius, innerRadius));
        }
    }

    /// <summary>Adds a line to a shape and answers its length.</summary>
    private static float Add(Shape shape, List<Vector2> loop, float cellSize, float grow, float outerRadius, float innerRadius)
    {
        float length = 0;
        Vector2 last = default, first = default;
        for (int i = 0; i < loop.Count; i++)
        {
            Vector2 arriving = Vector2.Normalize(loop[i] - loop[(i + loop.Count - 1) % loop.Count]);
            Vector2 leaving = Vector2.Normalize(loop[(i + 1) % loop.Count] - loop[i]);
            Vector2 corner = loop[i] * cellSize + grow * (Outward(arriving) + Outward(leaving));
            bool sticksOut = arriving.X * leaving.Y - arriving.Y * leaving.X > 0;
            float radius = sticksOut ? outerRadius : innerRadius;
            Vector2 start = corner - arriving * radius;
            _ = i == 0 ? shape.MoveTo(start) : shape.LineTo(start);
            length += MathF.PI / 2 * radius + (i == 0 ? 0 : Vector2.Distance(last, start));
            last = corner + leaving * radius;
            if (i == 0)
                first = start;
            shape.ArcTo(last, radius, sticksOut);
        }
        shape.Close();
        return length + Vector2.Distance(last, first);
    }

    private static Vector2 Outward(Vector2 way) => new(way.Y, -way.X);

    /// <summary>Follows edges until they come round, and keeps the corners. Where two cells only touch, it stays with its own.</summary>
    private static List<Vector2> Trace(HashSet<(int X, int Y, int Way)> edges)
    {
        (int x, int y, int way) = edges.First();
        // Begins at a corner, not in the middle of an edge.
        while (edges.Contains((x - (int)_ways[way].X, y - (int)_ways[way].Y, way)))
            (x, y) = (x - (int)_ways[way].X, y - (int)_ways[way].Y);
        var corners = new List<Vector2>();
        int last = -1;
        while (edges.Remove((x, y, way)))
        {
            if (way != last)
                corners.Add(new Vector2(x, y));
            last = way;
            (x, y) = (x + (int)_ways[way].X, y + (int)_ways[way].Y);
            foreach (int turn in (ReadOnlySpan<int>)[1, 0, 3])
            {
                int next = (way + turn) % _ways.Length;
                if (!edges.Contains((x, y, next)))
                    continue;
                way = next;
                break;
            }
        }
        return corners;
    }
}
