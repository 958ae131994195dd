namespace Tesmer;

/// <summary>What an entity sees of the board that it stands on: the level's, or a small one of a demonstration.</summary>
public interface IBoard
{
    int RowCount { get; }

    int ColumnCount { get; }

    /// <summary>The side of a cell in the board's own units.</summary>
    float UnscaledCellSize { get; }

    /// <summary>The side of a cell in the world.</summary>
    float CellSize { get; }

    Vector3 GetCellPosition(int row, int column);
}
