namespace Tesmer;

/// <summary>Finds the launch pads from which police cars reach what is left on a won board: at most one for each row and column.</summary>
internal sealed class BonusLanes
{
    private readonly Board _board;
    private readonly List<Cell> _wanted = [];
    private readonly List<Deployer> _pads = [];

    private BonusLanes(Board board)
    {
        _board = board;
        board.BrowseCells(cell =>
        {
            if (cell.BrowseEntitiesTopDown(static entity => entity.HasBonusScore))
                _wanted.Add(cell);
            return true;
        });
    }

    /// <summary>The pads in random order.</summary>
    public static List<Deployer> GetRandomDeployers(Board board)
    {
        var lanes = new BonusLanes(board);
        foreach (int row in Helper.CreateRandomIndices(board.RowCount))
            foreach (int column in Helper.CreateRandomIndices(board.ColumnCount))
                if (lanes._wanted.Exists(cell => cell.Row == row && cell.Column == column))
                    lanes.Reach(row, column);
        return lanes._pads;
    }

    /// <summary>The cells from a pad to the far edge of the board; holes are jumped over.</summary>
    public static List<Cell> GetLane(Board board, Cell start, Direction way)
    {
        (int down, int right) = GetStep(way);
        List<Cell> lane = [];
        for (int i = 0; i < Math.Max(board.RowCount, board.ColumnCount); i++)
            if (board.GetCell(start.Row + i * down, start.Column + i * right) is { } cell)
                lane.Add(cell);
        return lane;
    }

    /// <summary>Takes the fuller of the two lanes through a cell, if a pad leads into it, else the other.</summary>
    private void Reach(int row, int column)
    {
        int more = _wanted.Count(cell => cell.Column == column) - _wanted.Count(cell => cell.Row == row);
        bool isVertical = more > 0 || (more == 0 && IsHeads());
        if (!Take(row, column, isVertical))
            Take(row, column, !isVertical);
    }

    private bool Take(int row, int column, bool isVertical)
    {
        Direction way = isVertical ? Direction.Down : Direction.Right;
        if (IsHeads())
            way = way.Reverse();
        if ((FindPad(row, column, way) ?? FindPad(row, column, way.Reverse())) is not { } pad)
            return false;
        _pads.Insert(Stage.Random.Range(0, _pads.Count + 1), pad);
        _wanted.RemoveAll(cell => isVertical ? cell.Column == column : cell.Row == row);
        return true;
    }

    /// <summary>The first pad from the edge of the board to a cell, if a car can leave it that way.</summary>
    private Deployer? FindPad(int row, int column, Direction way)
    {
        (int down, int right) = GetStep(way);
        int distance = way switch
        {
            Direction.Down => row,
            Direction.Up => _board.RowCount - 1 - row,
            Direction.Right => column,
            _ => _board.ColumnCount - 1 - column,
        };
        for (; distance > 0; distance--)
            if (_board.GetCell(row - distance * down, column - distance * right) is { } cell && cell.GetDeployer() is { } pad)
                return cell.GetDeployDirection() == way ? pad : null;
        return null;
    }

    private static bool IsHeads() => Stage.Random.Range(0, 2) == 0;

    private static (int Down, int Right) GetStep(Direction way)
    {
        (int down, int right) = (0, 0);
        way.Move(ref down, ref right);
        return (down, right);
    }
}
