namespace Tesmer;

/// <summary>Tells a vehicle each cell that it reaches, in the moment in which it is there.</summary>
public sealed class MoveDamageController(Vehicle vehicle, Action<Cell> damageCallback)
{
    private const float Epsilon = 0.01f;

    private Vector3 _start;
    private int _row;
    private int _column;
    private int _passed;

    /// <summary>Call it when a drive begins. The cell where it begins isn't told.</summary>
    public void StartMove()
    {
        Cell cell = vehicle.Cell!;
        _row = cell.Row;
        _column = cell.Column;
        _start = vehicle.Transform.Position;
        _passed = 0;
    }

    /// <summary>Call it in each frame, after the vehicle has moved.</summary>
    public void UpdateMove()
    {
        Board board = vehicle.Board;
        Vector3 way = vehicle.Transform.Position - _start;
        Vector3 ahead = vehicle.Direction.GetDeltaPosition(1);
        float cells = (Vector3.Dot(way, ahead) + Epsilon) / board.CellSize;
        for (; _passed + 1 < cells; _passed++)
        {
            vehicle.Direction.Move(ref _row, ref _column);
            if (board.GetCell(_row, _column) is { } cell)
                damageCallback(cell);
        }
    }
}
