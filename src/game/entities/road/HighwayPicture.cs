/*
 * Builds the pictures of all highways below one new "Highways" object. Draw walks over the cells:
 * a cell on a strip gets its surface and rails from DrawCell, and an empty crossing gets a centre
 * piece. Posts are only gathered during the walk, as corner points in a set that all cells share,
 * and placed at the end. Each look at a neighbour goes through Highway.Find, so every strip must
 * be registered before Draw runs.
 */
namespace Tesmer;

/// <summary>Draws all highways of a board: their surface, a rail on each side that leads nowhere, and posts where rails end.</summary>
internal static class HighwayPicture
{
    private const string Art = "fixtures/highway-";

    /// <summary>Posts stand a little above the point where four cells meet.</summary>
    private const float PostOffsetY = 0.02f;

    public static void Draw(Board board)
    {
        Transform parent = new StageObject("Highways", board.Transform).Transform;
        // A set, because neighbouring cells can report the same corner, which must get just one
        // post.
        var posts = new HashSet<Point>();
        board.BrowseCells(cell =>
        {
            if (Highway.Find(board, cell.Row, cell.Column) is { } strip)
                DrawCell(board, parent, cell.Row, cell.Column, strip.Horizontal, posts);
            else if (IsCrossing(board, cell.Row, cell.Column))
                Add(parent, board.GetLocalPosition(cell.Row, cell.Column), "centre", SortingOrders.GetGround(cell.Row + 1) + 1);
            return true;
        });
        // A point names the upper left corner of the cell with its numbers, hence the half steps:
        // (2, 3) lies at row 1.5, column 2.5, where cells (1, 2), (1, 3), (2, 2) and (2, 3) meet.
        foreach ((int row, int column) in posts)
            Add(parent, board.GetLocalPosition(row - 0.5f, column - 0.5f) + new Vector3(0, PostOffsetY, 0), "corner", SortingOrders.GetObjectAbove(row - 1) + 2);
    }

    private static void DrawCell(Board board, Transform parent, int row, int column, bool isHorizontal, HashSet<Point> posts)
    {
        Vector3 place = board.GetLocalPosition(row, column);
        Add(parent, place, "road", SortingOrders.GetGround(row)).Transform.LocalRotation = isHorizontal ? 0 : 90;
        if (isHorizontal)
        {
            // Of two horizontal strips one above the other, the lower draws the shared line as
            // "border-between" and the upper leaves out its bottom rail, so the line isn't drawn
            // twice.
            bool isMiddle = HasStrip(board, row - 1, column, isHorizontal: true);
            Add(parent, place, isMiddle ? "border-between" : "border-top", SortingOrders.GetObject(row - 1) + 1);
            if (!HasStrip(board, row + 1, column, isHorizontal: true))
                Add(parent, place, "border-bottom", SortingOrders.GetObject(row) + 2);
            // A rail ends where the next cell has none on the same line.
            AddEnds(new Point(row, column), new Point(row, column + 1), column, at => HasStrip(board, row, at, true) || HasStrip(board, row - 1, at, true));
            AddEnds(new Point(row + 1, column), new Point(row + 1, column + 1), column, at => HasStrip(board, row, at, true) || HasStrip(board, row + 1, at, true));
            return;
        }
        // Between two vertical strips side by side neither draws a rail, as each finds the other
        // on that side.
        int order = SortingOrders.GetObjectBelow(row) + 1;
        if (!HasStrip(board, row, column - 1, isHorizontal: false))
            Add(parent, place, "border-left", order);
        if (!HasStrip(board, row, column + 1, isHorizontal: false))
            Add(parent, place, "border-right", order);
        AddEnds(new Point(row, column), new Point(row + 1, column), row, at => HasStrip(board, at, column, false) || HasStrip(board, at, column - 1, false));
        AddEnds(new Point(row, column + 1), new Point(row + 1, column + 1), row, at => HasStrip(board, at, column, false) || HasStrip(board, at, column + 1, false));

        // Looks one cell back and one on along a rail. A lone horizontal strip in row 2, columns 4
        // to 6, gives (2, 4) and (2, 7) for its top rail, and nothing from column 5.
        void AddEnds(Point start, Point end, int at, Func<int, bool> goesOn)
        {
            if (!goesOn(at - 1))
                posts.Add(start);
            if (!goesOn(at + 1))
                posts.Add(end);
        }
    }

    /// <summary>
    /// Highway.Find only compares numbers, so a row or column off the board counts as no strip and
    /// the edge needs no check.
    /// </summary>
    private static bool HasStrip(Board board, int row, int column, bool isHorizontal) => Highway.Find(board, row, column) is { } strip && strip.Horizontal == isHorizontal;

    /// <summary>A cell between four strips, which is none itself.</summary>
    private static bool IsCrossing(Board board, int row, int column) =>
        Highway.Find(board, row, column - 1) != null && Highway.Find(board, row, column + 1) != null
        && Highway.Find(board, row - 1, column) != null && Highway.Find(board, row + 1, column) != null;

    private static StageObject Add(Transform parent, Vector3 place, string name, int order)
    {
        StageObject piece = EntityFactory.AddPart(parent.Object, Art + name, order);
        piece.Transform.LocalPosition = place;
        return piece;
    }
}
