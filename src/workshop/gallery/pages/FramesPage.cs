/*
 * Demonstrates meshes joined from many quads: a flower bed with a hole, some strips, four sprites
 * that fill and empty, and a diagonal row. For the bed, Trace turns the cells of _bed into
 * outlines of corner nodes, MeshBehaviour lays frames along them, and AddInside covers the middle.
 * All bed quads gather in one list that Show makes into a single mesh, and Plant then sets flowers
 * on the same cells. Bed coordinates start at the upper left corner, with y negative downwards.
 */
using Tesmer;
using Tesmer.Actions;

namespace TootleTown.Workshop.Pages;

/// <summary>What meshes of many pictures can be: frames along any outline, strips, and sprites that fill.</summary>
internal static class FramesPage
{
    private const float CellSize = 1.1f;
    private const float Step = CellSize / 2;

    /// <summary>The cells of the large flower bed.</summary>
    private static readonly string[] _bed =
    [
        " ####  ",
        " ##### ",
        "###### ",
        "## ####",
        "## ####",
        "#######",
        "  ###  ",
    ];

    /// <summary>The way of an outline into and out of a corner, and what that makes of it. y runs down here.</summary>
    private static readonly Dictionary<(Point In, Point Out), (CornerType Type, bool Outer)> _corners = new()
    {
        [(new(-1, 0), new(0, 1))] = (CornerType.TopLeft, false),
        [(new(0, 1), new(1, 0))] = (CornerType.TopRight, false),
        [(new(1, 0), new(0, -1))] = (CornerType.BottomRight, false),
        [(new(0, -1), new(-1, 0))] = (CornerType.BottomLeft, false),
        [(new(0, -1), new(1, 0))] = (CornerType.TopLeft, true),
        [(new(-1, 0), new(0, -1))] = (CornerType.TopRight, true),
        [(new(0, 1), new(-1, 0))] = (CornerType.BottomRight, true),
        [(new(1, 0), new(0, 1))] = (CornerType.BottomLeft, true),
    };

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#98a5c8"));
        var inner = Stage.Pictures.Get("board/flower-bed-inner");
        var outer = Stage.Pictures.Get("board/flower-bed-outer");

        var quads = new List<Quad>();
        AddInside(quads, inner.GetUVs8());
        // Each outline adds to the same list, so the hole gets its frame in the same mesh as the
        // rim.
        foreach (List<BorderNode> outline in Trace())
            MeshBehaviour.AddQuads(
                quads, Borders(inner), inner.GetUVs8(), Borders(outer), outer.GetUVs8(), outline, Step, Step, -0.28f, 0.28f, 0.27f, -0.27f);
        // Seven cells of 1.1 are 7.7 wide, so x -3.85 centres the bed. The mesh gets only the
        // texture of inner although some quads carry UVs of outer, so both pictures must lie in
        // one texture. Plant needs the same place, or the flowers miss their cells.
        Show("bed", new Vector2(-3.85f, 9), inner, quads);
        Plant(new Vector2(-3.85f, 9));

        var strips = new List<Quad>();
        MeshBehaviour.AddHQuads(strips, Borders(inner), inner.GetUVs8(), 0, 0, CellSize, Step, 5);
        MeshBehaviour.AddVQuads(strips, Borders(inner), inner.GetUVs8(), 3.85f, 0, CellSize, Step, 5);
        MeshBehaviour.AddQuads(strips, Borders(inner), inner.GetUVs8(), 5.5f, 0, Step, 3, Step, 5);
        Show("strips", new Vector2(-3.85f, 0.6f), inner, strips);

        Sprite car = Stage.Pictures.Get("board/car-red-side", shadow: false);
        for (int i = 0; i < 4; i++)
        {
            var filled = new StageObject("filled").Add<FilledSprite>();
            filled.Transform.Position = new Vector3(i * 2.4f - 3.6f, -4.6f, 0);
            filled.Transform.SetScale(1.8f);
            // The loop index doubles as the FillOriginType, so the four cars show its values 0 to
            // 3; the last two are also flipped.
            filled.Construct(car, 1.1f, (FillOriginType)i, 0, isHorizontalFlip: i > 1);
            filled.PlayAction(CallFuncFloat.CreatePingPong(0, 1, 0.8f, amount => filled.FillAmount = amount));
        }
        var row = new StageObject("row").Add<DiagonalSprite>();
        row.Transform.Position = new Vector3(0, -7.4f, 0);
        row.Sprite = Stage.Pictures.Get("board/traffic-cone-1", shadow: false);
        row.Construct(new Vector2(-0.94f, 0.3f), 7);
    }

    private static void Show(string name, Vector2 place, Sprite sprite, List<Quad> quads)
    {
        var mesh = new StageObject(name).Add<MeshBehaviour>();
        mesh.Transform.Position = new Vector3(place, 0);
        mesh.SetTexture(sprite);
        mesh.Construct(quads);
        mesh.UpdateMesh();
    }

    private static float[] Borders(Sprite sprite)
    {
        var borders = new float[4];
        sprite.GetBorders(borders);
        return borders;
    }

    /// <summary>
    /// Whatever lies outside the drawing counts as empty. Trace relies on this when it asks for
    /// neighbours at row -1 or past the end.
    /// </summary>
    private static bool IsCell(int row, int column) =>
        row >= 0 && row < _bed.Length && column >= 0 && column < _bed[row].Length && _bed[row][column] == '#';

    /// <summary>Fills what the frames leave free: the bed's cells, without the quarters that touch its edge.</summary>
    private static void AddInside(List<Quad> quads, float[] uvs)
    {
        const float Quarter = CellSize / 4;
        // Every quad grows by this much on each side, so that no seams show between neighbours.
        const float Overlap = 0.02f;
        (float u, float v) = ((uvs[0] + uvs[2]) / 2, (uvs[1] + uvs[3]) / 2);
        // Walks in quarters of a cell. It starts at 1 because -1 / 4 is 0 in C#, so quarter 0
        // would wrongly find its outer neighbour inside the bed.
        for (int y = 1; y < _bed.Length * 4; y++)
            for (int x = 1; x < _bed[0].Length * 4; x++)
                if (IsCell((y - 1) / 4, (x - 1) / 4) && IsCell((y - 1) / 4, (x + 1) / 4) && IsCell((y + 1) / 4, (x - 1) / 4) && IsCell((y + 1) / 4, (x + 1) / 4))
                    quads.Add(new Quad(x * Quarter - Overlap, -y * Quarter + Overlap, (x + 1) * Quarter + Overlap, -(y + 1) * Quarter - Overlap, u, v, u, v));
    }

    /// <summary>All outlines of the bed: clockwise round it, against the clock round its holes.</summary>
    private static IEnumerable<List<BorderNode>> Trace()
    {
        // The edges of cells that have no neighbour there, by the points where they begin.
        var edges = new Dictionary<Point, Point>();
        // Edges run with the bed on their right hand, which gives the directions that _corners
        // expects. A point can begin only one edge, so _bed must not have two cells that touch
        // only at a corner: one edge would replace the other and break the outline.
        for (int row = 0; row < _bed.Length; row++)
        {
            for (int column = 0; column < _bed[row].Length; column++)
            {
                if (!IsCell(row, column))
                    continue;
                if (!IsCell(row - 1, column))
                    edges[new(row, column)] = new(row, column + 1);
                if (!IsCell(row, column + 1))
                    edges[new(row, column + 1)] = new(row + 1, column + 1);
                if (!IsCell(row + 1, column))
                    edges[new(row + 1, column + 1)] = new(row + 1, column);
                if (!IsCell(row, column - 1))
                    edges[new(row + 1, column)] = new(row, column);
            }
        }
        while (edges.Count > 0)
        {
            var points = new List<Point>();
            // Follows the edges from end to start and takes each one out. Back at the first point
            // there is no edge left, Remove fails and the outline is closed; edges that remain
            // belong to another one.
            for (Point point = edges.Keys.First(); edges.Remove(point, out Point next); point = next)
                points.Add(point);
            var nodes = new List<BorderNode>();
            // The remainders join the end of the list to its start, so a corner at the first or
            // last point is found as well.
            for (int i = 0; i < points.Count; i++)
            {
                (Point before, Point point, Point after) = (points[(i + points.Count - 1) % points.Count], points[i], points[(i + 1) % points.Count]);
                var way = (new Point(point.Row - before.Row, point.Column - before.Column), new Point(after.Row - point.Row, after.Column - point.Column));
                // Points on a straight stretch are not in the table and drop out. At row 0, column
                // 1 the outline comes up, (-1, 0), and leaves to the right, (0, 1): a TopLeft node
                // at x 1.1, y 0. The flag is false where the outline turns clockwise and true
                // where it turns the other way.
                if (_corners.TryGetValue(way, out var corner))
                    nodes.Add(new BorderNode(point.Column * CellSize, -point.Row * CellSize, corner.Type, corner.Outer));
            }
            yield return nodes;
        }
    }

    private static void Plant(Vector2 place)
    {
        for (int row = 0; row < _bed.Length; row++)
            for (int column = 0; column < _bed[row].Length; column++)
                if (IsCell(row, column))
                {
                    var flower = new StageObject("flower").Add<SpriteRenderer>();
                    // Picks one of five pictures so that neighbours differ: a step to the right
                    // adds 1, a step down adds 2. Row 3, column 4 gives 10 % 5 + 1 = 1.
                    flower.Sprite = Stage.Pictures.Get($"board/flower-bed-flower-{(2 * row + column) % 5 + 1}");
                    // Lower rows are drawn over the ones above them.
                    flower.SortingOrder = 1 + row;
                    flower.Transform.Position = new Vector3(place + new Vector2((column + 0.5f) * CellSize, -(row + 0.5f) * CellSize), 0);
                }
    }
}
