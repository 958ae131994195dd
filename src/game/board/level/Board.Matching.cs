namespace Tesmer;

// Cars that leave: one group after another, each with all that it does to the cells around it.
public sealed partial class Board
{
    private readonly MatchingHelper?[] _matchingHelpers = new MatchingHelper?[Entity.ColorCount];
    private readonly MatchingGroup _matchingGroup = new();
    private readonly List<Cell> _matchingCells = [];
    private readonly List<Cell> _matchingAdjacentCells = [];
    private Action<IReadOnlyList<Cell>, Callback>? _matchedHandler;
    private int _match3SoundIndex;

    /// <summary>Lets the goal act on the cells that each group leaves, before the next group goes. The last handler counts.</summary>
    public Board SetMatched(Action<IReadOnlyList<Cell>, Callback> handler)
    {
        _matchedHandler = handler;
        return this;
    }

    /// <summary>A car takes another colour, or loses its own.</summary>
    public void OnCarChangeColor(Car car, EntityColor color)
    {
        Forget(car);
        Count(car, color);
    }

    /// <summary>How many cars of a colour stand in a line from a cell on, beginning with its neighbour. Without a colour, the neighbour's counts.</summary>
    public int GetMatchingCount(int row, int column, Direction direction, ref EntityColor color)
    {
        int count = 0;
        while (GetNeighbourCell(row, column, direction) is { } cell && cell.GetCar() is { CanMatch: true } car && color.IsNoneOrEquals(car.Color))
        {
            color = car.Color;
            (row, column) = (cell.Row, cell.Column);
            count++;
        }
        return count;
    }

    /// <summary>Finds the cars that would leave with one that comes to rest on a cell: those in its row and column.</summary>
    /// <param name="direction">Where it drives; none when something holds it there.</param>
    public bool GetMatchingCars(EntityColor color, Direction direction, int endRow, int endColumn, List<Car> cars)
    {
        cars.Clear();
        if (color == EntityColor.None || GetCell(endRow, endColumn)?.IsExit(direction) != false)
            return false;
        Direction first = direction == Direction.None ? Direction.Right : direction;
        foreach (Direction way in (ReadOnlySpan<Direction>)[first, first.GetLeft()])
        {
            int before = GetMatchingCount(endRow, endColumn, way, ref color);
            int behind = GetMatchingCount(endRow, endColumn, way.Reverse(), ref color);
            if (before + behind + 1 < Configs.MinMatching)
                continue;
            AddCars(endRow, endColumn, way, before, cars);
            AddCars(endRow, endColumn, way.Reverse(), behind, cars);
        }
        return cars.Count > 0;
    }

    /// <summary>Whether a car was sent to where it helps nothing: no car of its colour beside it or further ahead.</summary>
    public bool CheckWrongMatching(Car car)
    {
        if (car.Cell is not { } cell)
            return true;
        Direction way = car.Direction;
        Cell? ahead = GetNeighbourCell(cell, way);
        foreach (Cell? beside in (ReadOnlySpan<Cell?>)[ahead, GetNeighbourCell(cell, way.GetLeft()), GetNeighbourCell(cell, way.GetRight())])
            if (beside?.Color == car.Color)
                return false;
        if (ahead == null)
            return true;
        if (!ahead.HasCar())
            return false;
        for (Cell? next = GetNeighbourCell(ahead, way); next?.Object != null; next = GetNeighbourCell(next, way))
            if (next.GetCar()?.Color == car.Color)
                return false;
        return true;
    }

    /// <summary>Lets the next group wait until an effect of this one is over.</summary>
    public void WaitMatching(float time)
    {
        if (time <= 0)
            return;
        _matchingWaitList.Increase();
        DelayCall(Constants.FrameTime + time, _matchingWaitList.Decrease);
    }

    /// <inheritdoc cref="WaitMatching(float)"/>
    /// <param name="start">Is given what it must call once when it is done.</param>
    public void WaitMatching(Action<Callback> start)
    {
        _matchingWaitList.Increase();
        start(_matchingWaitList.Decrease);
    }

    private MatchingHelper GetMatchingHelper(EntityColor color) => _matchingHelpers[(int)color] ??= new MatchingHelper(this);

    private void CheckMatchings()
    {
        _match3SoundIndex = 0;
        CheckMatching();
    }

    /// <summary>Sends off the next group, then the ones after it; without one the pass goes on.</summary>
    private void CheckMatching()
    {
        if (!GetNextMatching(_matchingGroup))
        {
            OnCheckMatchingFinished();
            return;
        }
        List<Car> cars = _matchingGroup.Cars;
        EntityColor color = _matchingGroup.Color;
        bool isSpecial = _matchingGroup.SpecialCarType != SpecialCarType.None;
        Events.Broadcast(MainGameEventID.Matching, cars);
        PlayMatchingSound(cars.Count);

        _matchingCells.Clear();
        foreach (Car car in cars)
        {
            _matchingCells.Add(car.Cell!);
            car.Merged = isSpecial && car.MoveEnabled;
        }
        Game.AddMatchingScore(cars.Count, _matchingGroup.Center, color);
        // Before the hits: a car that a chain held stays on the board, also when that was the last of its chains.
        if (!isSpecial && Game.Mana is { } mana)
            WaitMatching(done => mana.Collect(_matchingCells, done));
        FindAdjacentCells();
        Hit(_matchingCells, DamageType.Matching, color);
        Hit(_matchingAdjacentCells, DamageType.MatchingAdjacent, color);
        if (isSpecial)
            WaitMatching(done => SpawnSpecialCar(_matchingGroup, done));
        if (_matchedHandler != null)
            WaitMatching(done => _matchedHandler(_matchingCells, done));
        _matchingWaitList.Check(CheckMatching);
    }

    /// <summary>Hits cells in one wave, which the next group waits for.</summary>
    private void Hit(List<Cell> cells, DamageType damageType, EntityColor color)
    {
        DamageId++;
        float time = -1;
        foreach (Cell cell in cells)
        {
            DamageInfo info = DamageInfo.SharedDamageColor(color);
            info.AdjacentDamageCount = cell.AdjacentDamageCount;
            time = MathF.Max(time, cell.OnDamaged(damageType, info));
        }
        WaitMatching(time);
    }

    /// <summary>The colour goes first whose car one reads first, row by row.</summary>
    private bool GetNextMatching(MatchingGroup group)
    {
        foreach (MatchingHelper? helper in _matchingHelpers)
            helper?.GetNextMatchingFinished = false;
        foreach (Cell? cell in Cells)
        {
            if (cell?.GetCar() is not { CanMatch: true } car || GetMatchingHelper(car.Color) is not { GetNextMatchingFinished: false } helper)
                continue;
            if (helper.GetNextMatching(group))
                return true;
            helper.GetNextMatchingFinished = true;
        }
        return false;
    }

    private void PlayMatchingSound(int count)
    {
        switch (count)
        {
            case 3:
                Stage.Sound.Play("Match3List", _match3SoundIndex++);
                break;
            case 4:
                Stage.Sound.Play("Match4");
                break;
            default:
                Stage.Sound.Play("Match5");
                break;
        }
    }

    /// <summary>Each cell beside the group once, with the number of its cars that touch it.</summary>
    private void FindAdjacentCells()
    {
        _matchingAdjacentCells.Clear();
        foreach (Cell cell in _matchingCells)
        {
            BrowseNeighbourCells(cell.Row, cell.Column, (neighbour, _) =>
            {
                if (_matchingAdjacentCells.Contains(neighbour))
                {
                    neighbour.AdjacentDamageCount++;
                }
                else if (!_matchingCells.Contains(neighbour))
                {
                    neighbour.AdjacentDamageCount = 1;
                    _matchingAdjacentCells.Add(neighbour);
                }
                return true;
            });
        }
    }

    private void AddCars(int row, int column, Direction direction, int count, List<Car> cars) =>
        BrowseCells(row, column, direction, count, cell =>
        {
            cars.Add(cell.GetCar()!);
            return true;
        });
}
