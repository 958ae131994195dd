namespace Tesmer;

/// <summary>
/// Knows the cars of one colour and finds the next group of them. A group is all straight runs of three or more that share
/// cars with each other; a car that only touches the group stays.
/// </summary>
public sealed class MatchingHelper(Board board)
{
    private readonly List<Car> _cars = [];
    private readonly Queue<Car> _waiting = new();
    private readonly HashSet<Car> _found = [];
    private readonly HashSet<(Car First, bool Upright)> _usedRuns = [];
    private readonly List<Car> _run = [];

    /// <summary>Set when nothing was found in the current look over the board.</summary>
    public bool GetNextMatchingFinished { get; set; }

    /// <summary>
    /// Takes in a car by the cells on which all stand now. Later drives don't change the order, and the order decides which
    /// group goes first: so a car that comes after the last one stays behind it, whatever stands before.
    /// </summary>
    public void Add(Car car)
    {
        int id = CellId(car);
        if (_cars.Count > 0 && (id < CellId(_cars[0]) || id < CellId(_cars[^1])))
            _cars.Insert(_cars.FindIndex(other => CellId(other) > id), car);
        else
            _cars.Add(car);
    }

    public void Remove(Car car) => _cars.Remove(car);

    public bool GetNextMatching(MatchingGroup group)
    {
        group.Cars.Clear();
        _found.Clear();
        _usedRuns.Clear();
        _waiting.Clear();
        foreach (Car car in _cars)
        {
            if (!car.CanMatch || !Push(car))
                continue;
            _found.Add(car);
            while (_waiting.TryDequeue(out Car? next))
                Push(next);
            break;
        }
        if (_found.Count < Configs.MinMatching)
            return false;
        foreach (Car car in _found)
            group.Cars.Insert(car, static (a, b) => CellId(a).CompareTo(CellId(b)));
        group.SpecialCarType = _found.Count > Configs.MinMatching ? SpecialCarType.Joker : SpecialCarType.None;
        group.Center = FindCenter(group.Cars);
        return true;
    }

    private static int CellId(Car car) => car.Cell?.Id ?? 0;

    /// <summary>Finds the runs through a car; answers whether there was one that wasn't known.</summary>
    private bool Push(Car car) => PushRun(car, Direction.Left) | PushRun(car, Direction.Up);

    private bool PushRun(Car car, Direction back)
    {
        _run.Clear();
        FindRun(car, back, _run);
        if (_run.Count < Configs.MinMatching || !_usedRuns.Add((_run[0], back == Direction.Up)))
            return false;
        foreach (Car member in _run)
            if (member != car && _found.Add(member))
                _waiting.Enqueue(member);
        return true;
    }

    /// <summary>The unbroken line of matching cars through a car, from its beginning.</summary>
    private void FindRun(Car car, Direction back, List<Car> run)
    {
        Car first = car;
        while (Next(first, back) is { } before)
            first = before;
        for (Car? member = first; member != null; member = Next(member, back.Reverse()))
            run.Add(member);
    }

    private Car? Next(Car car, Direction direction) =>
        board.GetNeighbourCell(car.Cell!, direction)?.GetCar() is { CanMatch: true } next && next.Color == car.Color ? next : null;

    /// <summary>The middle of a straight group; else the car where its runs cross best.</summary>
    private Vector3 FindCenter(List<Car> cars)
    {
        (int top, int bottom) = (cars.Min(car => car.Cell!.Row), cars.Max(car => car.Cell!.Row));
        (int left, int right) = (cars.Min(car => car.Cell!.Column), cars.Max(car => car.Cell!.Column));
        if (top == bottom || left == right)
            return (board.GetCellPosition(top, left) + board.GetCellPosition(bottom, right)) / 2;
        return cars.MaxBy(LinkTypeOf)!.Cell!.Position;
    }

    /// <summary>4 where both runs go on both ways, 3 where one does, 2 at a corner, 1 in a single run.</summary>
    private int LinkTypeOf(Car car)
    {
        (int across, bool crossing) = Reach(car, Direction.Left);
        (int upright, bool standing) = Reach(car, Direction.Up);
        if (across < Configs.MinMatching || upright < Configs.MinMatching)
            return 1;
        return (crossing, standing) switch { (true, true) => 4, (false, false) => 2, _ => 3 };
    }

    /// <summary>How long the run through a car is, and whether it goes on at both sides of it.</summary>
    private (int Length, bool BothWays) Reach(Car car, Direction back)
    {
        _run.Clear();
        FindRun(car, back, _run);
        return (_run.Count, _run[0] != car && _run[^1] != car);
    }
}
