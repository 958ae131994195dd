using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>The cells that have to be free for the goal: the rails and lanes by which its vehicles leave, and the pads on which they land.</summary>
internal sealed class GoalWays
{
    private readonly HashSet<Cell> _cells;

    public GoalWays(Board board)
    {
        EntityType wanted = board.TargetType.GetEntityType();
        _cells = [.. wanted switch
        {
            EntityType.Train or EntityType.Tram => board.All<Train>().SelectMany(train => train.Way),
            EntityType.RaceCar => board.All<RaceCar>().SelectMany(car => car.Way),
            EntityType.Ambulance or EntityType.FireTruck or EntityType.BatteryCar or EntityType.RadarTruck => board.GetEntities(wanted).SelectMany(vehicle => Ahead(board, vehicle)),
            EntityType.LiftTruckBox => board.GetEntities(EntityType.LiftTruck).SelectMany(truck => Ahead(board, truck)),
            _ => board.All<PadController>().Where(pad => pad.PadType == wanted).SelectMany(pad => pad.Cells),
        }];
    }

    /// <summary>How many of them something blocks.</summary>
    public int BlockedCount => _cells.Count(IsBlocked);

    public bool Contains(Cell cell) => _cells.Contains(cell);

    /// <summary>Whether something stands there that has to go.</summary>
    public bool IsBlocked(Cell cell) => Contains(cell) && cell.HasObject();

    private static IEnumerable<Cell> Ahead(Board board, Entity vehicle)
    {
        for (Cell? cell = board.GetNeighbourCell(vehicle.Cell!, vehicle.Direction); cell != null; cell = board.GetNeighbourCell(cell, vehicle.Direction))
            yield return cell;
    }
}
