namespace Tesmer;

/// <summary>The cells of a rail or a road in the order of travel. Places on it are counted in cells; before its start and after its end it goes straight on.</summary>
public sealed class Track
{
    private readonly List<Cell> _cells = [];

    /// <exception cref="FormatException">The path doesn't touch the board.</exception>
    public Track(Board board, Path path)
    {
        path.BrowseCells((row, column) =>
        {
            if (board.GetCell(row, column) is { } cell)
                _cells.Add(cell);
            return true;
        });
        if (_cells.Count == 0)
            throw new FormatException($"the path {path.Serialize()} lies beside the board");
    }

    public IReadOnlyList<Cell> Cells => _cells;

    public int Last => _cells.Count - 1;

    public int IndexOf(int row, int column) => Math.Max(_cells.FindIndex(cell => cell.IsAt(row, column)), 0);

    /// <summary>The way on from a cell; at the end the way by which one came.</summary>
    public Direction GetDirection(int index)
    {
        index = Math.Clamp(index, 0, Math.Max(Last - 1, 0));
        return Last == 0 ? Direction.Right : _cells[index].GetDirectionTo(_cells[index + 1]);
    }

    /// <summary>A place on the board, seen from its middle.</summary>
    public Vector3 GetPosition(Board board, float place)
    {
        int index = Math.Clamp((int)MathF.Floor(place), 0, Last);
        Cell cell = _cells[index];
        return board.GetLocalPosition(cell.Row, cell.Column) + GetDirection(index).GetDeltaPosition((place - index) * board.UnscaledCellSize);
    }
}
