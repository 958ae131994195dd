namespace Tesmer;

public abstract partial class BaseBoard<TCell>
{
    /// <summary>Goes over all cells, row by row from the top.</summary>
    public void BrowseCells(Func<TCell, bool> continueFunc)
    {
        foreach (TCell? cell in Cells)
            if (cell != null && !continueFunc(cell))
                return;
    }

    /// <summary>Goes straight from one place to another, both included unless they are skipped.</summary>
    public void BrowseCells(int row1, int column1, int row2, int column2, bool isSkipFirst, bool isSkipLast, Action<TCell> callback)
    {
        if (row1 != row2 && column1 != column2)
            return;
        int steps = Math.Max(Math.Abs(row2 - row1), Math.Abs(column2 - column1));
        if (steps == 0 && (isSkipFirst || isSkipLast))
            return;
        for (int i = isSkipFirst ? 1 : 0; i <= steps - (isSkipLast ? 1 : 0); i++)
            if (GetCell(row1 + Math.Sign(row2 - row1) * i, column1 + Math.Sign(column2 - column1) * i) is { } cell)
                callback(cell);
    }

    /// <summary>Goes along a line of corners, and back to the first when it is a loop.</summary>
    public void BrowseCells(IReadOnlyList<Point> points, bool isLoop, Action<TCell> callback)
    {
        if (points.Count > 0 && GetCell(points[0]) is { } first)
            callback(first);
        for (int i = 1; i < points.Count; i++)
            BrowseCells(points[i - 1].Row, points[i - 1].Column, points[i].Row, points[i].Column, true, false, callback);
        if (isLoop && points.Count > 2)
            BrowseCells(points[^1].Row, points[^1].Column, points[0].Row, points[0].Column, true, true, callback);
    }

    /// <summary>Goes once round the edge of a rectangle.</summary>
    public void BrowseCells(int row, int column, int width, int height, bool isClockwise, Action<TCell> callback)
    {
        Direction way = isClockwise ? Direction.Right : Direction.Down;
        for (int side = 0; side < 4; side++)
        {
            for (int i = (way.IsHorizontal() ? width : height) - 1; i > 0; i--)
            {
                if (GetCell(row, column) is { } cell)
                    callback(cell);
                way.Move(ref row, ref column);
            }
            way = isClockwise ? way.GetRight() : way.GetLeft();
        }
    }

    /// <summary>Goes at most so many cells on, up to the first hole.</summary>
    public void BrowseCells(int row, int column, Direction direction, int count, Func<TCell, bool> accept)
    {
        for (int i = 0; i < count && GetNeighbourCell(row, column, direction) is { } cell; i++)
        {
            if (!accept(cell))
                return;
            (row, column) = (cell.Row, cell.Column);
        }
    }

    /// <summary>Goes over the neighbours: left, up, right, down. The direction leads to the neighbour.</summary>
    public void BrowseNeighbourCells(int row, int column, Func<TCell, Direction, bool> func)
    {
        for (Direction way = Direction.Left; way <= Direction.Down; way++)
            if (GetNeighbourCell(row, column, way) is { } cell && !func(cell, way))
                return;
    }

    /// <summary>Goes over the neighbours with the clock, beginning in a direction, but last to its left.</summary>
    public void BrowseNeighbourCells(int row, int column, Direction direction, Func<TCell, bool> func)
    {
        for (int i = 0; i < 4 && direction != Direction.None; i++, direction = direction.GetRight())
            if (GetNeighbourCell(row, column, direction) is { } cell && !func(cell))
                return;
    }

    /// <summary>How far a car that is sent from a cell would drive straight on. What becomes of it then, a <see cref="Forecast"/> tells.</summary>
    public TCell GetEndCell(TCell startCell, Direction direction, SpecialCarType specialCarType)
    {
        TCell end = startCell;
        while (GetNeighbourCell(end, direction) is { } next
            && (specialCarType == SpecialCarType.PoliceCar || next.EnableToEnter(specialCarType.ToEntityType(), direction)))
        {
            end = next;
            if (next.GetComponent<IMoveBlocker>()?.IsBlock(specialCarType, direction) == true)
                break;
        }
        return end;
    }
}
