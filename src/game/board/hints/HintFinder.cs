namespace Tesmer;

/// <summary>Finds a launch pad from which a car would match.</summary>
public sealed class HintFinder(Board board)
{
    private const int AmbulanceWeight = 10;

    private readonly List<Car> _cars = [];

    /// <param name="isSmart">Takes the best of all such moves; else any.</param>
    public Hint? Find(CarType car, bool isSmart)
    {
        var pads = new List<Cell>();
        board.BrowseCells(cell =>
        {
            if (cell.GetDeployDirection() != Direction.None)
                pads.Add(cell);
            return true;
        });
        pads.Swap();
        var found = new List<Hint>();
        foreach (Cell pad in pads)
        {
            if (Try(pad, car) is not { } hint)
                continue;
            if (!isSmart)
                return hint;
            if (!found.Exists(hint.IsSame))
                found.Add(hint);
        }
        // Of equal ones the first counts, but sideways moves are easier to see.
        return found.OrderByDescending(GetWeight).ThenBy(hint => hint.StartCell.GetDeployDirection().IsVertical()).FirstOrDefault();
    }

    /// <summary>The move from one pad; none when it matches nothing, or leads round a corner: that is left for players to find.</summary>
    public Hint? Try(Cell pad, CarType car)
    {
        if (pad.GetDeployDirection() == Direction.None)
            return null;
        var forecast = new Forecast(pad, car);
        return forecast.End == forecast.LaneEnd && forecast.End.EnableToHint(forecast.Direction) && forecast.GetMatchingCars(_cars)
            ? new Hint(pad, forecast.End, [.. _cars])
            : null;
    }

    /// <summary>How much a move sets going: the cars that leave, and the vehicles that then drive on.</summary>
    private int GetWeight(Hint hint)
    {
        int weight = hint.Cars.Count;
        foreach (Car car in hint.Cars)
            weight += GetWeight(hint, car.Cell!, Direction.Left) + GetWeight(hint, car.Cell!, Direction.Up);
        return weight;
    }

    /// <summary>Of two vehicles that face each other neither drives on.</summary>
    private int GetWeight(Hint hint, Cell cell, Direction side)
    {
        int one = GetDriver(hint, cell, side);
        int other = GetDriver(hint, cell, side.Reverse());
        return one > 0 && other > 0 ? 0 : one + other;
    }

    private int GetDriver(Hint hint, Cell cell, Direction side) =>
        board.GetNeighbourCell(cell, side)?.GetVehicle() is { MoveEnabled: true } vehicle && vehicle.Direction == side.Reverse() && !hint.Cars.Contains(vehicle)
            ? vehicle is Ambulance ? AmbulanceWeight : 1
            : 0;
}
