namespace Tesmer;

/// <summary>
/// Drives vehicles in phases, one direction at a time, until a whole sweep of all four moves nothing. Right after a deploy
/// the direction of the new car comes first, once.
/// </summary>
/// <param name="acceptFunc">Which vehicles it drives.</param>
/// <param name="isChecking">Lets vehicles look at the road before the first of them drives.</param>
public sealed class SequenceMoveController(Cell?[,] cells, Func<Vehicle, bool> acceptFunc, bool isChecking = false)
{
    private static readonly Direction[] _sweep = [Direction.Down, Direction.Left, Direction.Up, Direction.Right];

    private Callback<bool>? _doneCallback;
    private Direction _deployDirection = Direction.None;
    private bool _isMoved;
    private bool _isDirty;
    private int _nextPhase;
    private int _moveCount;

    /// <summary>True while no vehicle of the current phase is on its way.</summary>
    public bool Finished => _moveCount == 0;

    public void SetDeployDirection(Direction direction) => _deployDirection = direction;

    /// <summary>Moves everything as far as it goes, then tells whether anything moved.</summary>
    public void TryMove(Callback<bool> doneCallback)
    {
        _doneCallback = doneCallback;
        _isMoved = false;
        _isDirty = true;
        _moveCount = 0;
        // Past the end: the next phase begins a sweep.
        _nextPhase = _sweep.Length;
        Direction deployed = _deployDirection;
        _deployDirection = Direction.None;
        if (deployed == Direction.None || !TryPhase(deployed))
            TryMoveNext();
    }

    private void TryMoveNext()
    {
        while (true)
        {
            if (_nextPhase == _sweep.Length)
            {
                if (!_isDirty)
                {
                    _doneCallback!(_isMoved);
                    return;
                }
                (_isDirty, _nextPhase) = (false, 0);
            }
            if (TryPhase(_sweep[_nextPhase++]))
                return;
        }
    }

    /// <summary>Starts all vehicles that head one way, in each line the one first that drives ahead of the others.</summary>
    private bool TryPhase(Direction direction)
    {
        float step = MainGameConfig.Instance.NextCarMoveDelayTime;
        bool upright = direction.IsVertical();
        (int rows, int columns) = (cells.GetLength(0), cells.GetLength(1));
        int length = upright ? rows : columns;
        bool fromEnd = direction is Direction.Down or Direction.Right;
        if (isChecking)
            foreach (Cell? cell in cells)
                if (cell?.GetVehicle() is { } vehicle && vehicle.Direction == direction && acceptFunc(vehicle))
                    vehicle.CheckForMove();
        // Counts one more than there are: a vehicle that finishes at once must not end the phase before all have started.
        _moveCount = 1;
        for (int line = 0; line < (upright ? columns : rows); line++)
        {
            float delay = 0;
            for (int i = 0; i < length; i++)
            {
                int place = fromEnd ? length - 1 - i : i;
                Cell? cell = upright ? cells[place, line] : cells[line, place];
                if (cell?.GetVehicle() is not { } vehicle || !acceptFunc(vehicle))
                    continue;
                _moveCount++;
                if (vehicle.TryMove(direction, delay, OnVehicleMoveFinished))
                    delay += step;
                else
                    _moveCount--;
            }
        }
        bool started = --_moveCount > 0;
        if (started)
            _isDirty = _isMoved = true;
        return started;
    }

    private void OnVehicleMoveFinished()
    {
        if (--_moveCount == 0)
            TryMoveNext();
    }
}
