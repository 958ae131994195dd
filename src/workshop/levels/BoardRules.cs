/*
 * Checks what a thing's own numbers can't show: how things stand together on a board, and that
 * nothing moves or matches by itself at the start. Check goes from single cells to kinds that
 * clash anywhere on the board, then calls CheckStart for colours in a row and cars that would
 * drive off. Each rule goes to board.Need as a condition that must hold, with the words for when
 * it doesn't.
 */
using Tesmer;
using Kind = Tesmer.EntityType;

namespace TootleTown.Workshop.Levels;

/// <summary>What must hold for the things on a board, and for what happens before the first move: nothing.</summary>
internal static class BoardRules
{
    private static readonly EntityType[] _vehicles =
        [Kind.Car, Kind.Ambulance, Kind.RoadRoller, Kind.FireTruck, Kind.RadarTruck, Kind.ContainerTruck,
        Kind.SnowCar, Kind.ContainerTruck2, Kind.RaceCar, Kind.LiftTruck, Kind.BatteryCar];

    /// <summary>
    /// Check wants a vehicle before each of these except a container, which may stand without one.
    /// CheckStart takes any of them as enough to hold a driver back.
    /// </summary>
    private static readonly EntityType[] _onVehicles = [Kind.Sleeper, Kind.Locker, Kind.Container, Kind.Virus, Kind.Locker2, Kind.Ice];

    /// <summary>They drive as soon as they can.</summary>
    private static readonly EntityType[] _drivers = [Kind.Car, Kind.Ambulance, Kind.ContainerTruck, Kind.SnowCar, Kind.ContainerTruck2, Kind.LiftTruck];

    /// <summary>A belt can't carry them.</summary>
    private static readonly EntityType[] _fixed =
    [
        Kind.Barrier, Kind.Fountain, Kind.FoldingBarrier, Kind.Bench, Kind.ConcreteBarrier, Kind.ContainerTruck2, Kind.Tunnel, Kind.RoadBlock, Kind.LiftTruck, Kind.LiftTruckBox, Kind.TireTray,
        Kind.BallTray, Kind.Obstacle1x2, Kind.Train, Kind.Tram,
    ];

    /// <summary>Of these only the kind that stands last in a level checks the goal after a turn.</summary>
    private static readonly EntityType[] _goalKeepers =
        [Kind.Train, Kind.Tram, Kind.RaceCar, Kind.RadarTruck, Kind.Sculpture, Kind.Helipad, Kind.SpaceshipPad, Kind.Runway, Kind.Runway2];

    /// <summary>
    /// One kind of Others is enough for a clash, wherever the two stand; they needn't touch.
    /// </summary>
    private static readonly (EntityType One, EntityType[] Others, string Why)[] _enemies =
    [
        (Kind.ContainerTruck2, [Kind.Redirecter, Kind.RotateRedirecter, Kind.Conveyor, Kind.Tunnel], "a long truck may be turned, carried or drive into a tunnel"),
        (Kind.LiftTruck, [Kind.Redirecter, Kind.RotateRedirecter, Kind.Conveyor, Kind.Tunnel], "a lift truck may be turned, carried or drive into a tunnel"),
        (Kind.RoadRoller, [Kind.Tunnel], "a road roller may get stuck in a tunnel"),
        (Kind.Virus, [Kind.Locker2Spawner], "a second locker may push a virus off its car"),
    ];

    public static void Check(LevelBoard board)
    {
        // The order in a cell's list counts, as only earlier elements are searched: a car and then
        // a sleeper passes, but a sleeper that comes first has an empty range before it and fails.
        foreach (List<Element> elements in board.Cells.Values)
            for (int i = 0; i < elements.Count; i++)
                if (_onVehicles.Contains(elements[i].Type) && elements[i].Type != Kind.Container)
                    board.Need(elements[..i].Exists(below => _vehicles.Contains(below.Type)), elements[i].Cell, $"{elements[i].Type} has no car before it");
        foreach (Point cell in board.Cells.Keys)
            if (board.At(cell, EntityLayer.ObjectBelow) == Kind.Conveyor)
                foreach (EntityType type in new[] { board.At(cell), board.At(cell, EntityLayer.ObjectAbove3) })
                    board.Need(!_fixed.Contains(type), cell, $"a belt carries {type}");
        // Kinds are counted, not things: two trains pass, a train and a tram don't.
        board.Need(_goalKeepers.Count(board.Has) <= 1, "two kinds that check the goal");
        foreach ((EntityType one, EntityType[] others, string why) in _enemies)
            board.Need(!board.Has(one) || !others.Any(board.Has), why);
        board.Need(board.Level.NewEntityType == Kind.None || board.Has(board.Level.NewEntityType), "the new kind is not on the board");
        CheckStart(board);
    }

    private static void CheckStart(LevelBoard board)
    {
        // Right and down are enough, since a row of three is found from its left or upper end. A
        // neighbour without a colour gives null, which differs from every colour.
        foreach (Element car in board.Of(Kind.Car))
            foreach (Direction way in new[] { Direction.Right, Direction.Down })
                board.Need(ColorAt(car.Cell) is not { } color || color != ColorAt(car.Cell.Go(way)) || color != ColorAt(car.Cell.Go(way, 2)),
                    car.Cell, "three of a colour stand in a row from the start");

        foreach (Element driver in board.Of(_drivers))
        {
            if (board.Holds(driver.Cell, _onVehicles) || board.At(driver.Cell, EntityLayer.ObjectBelow) == Kind.Conveyor)
                continue;
            Direction way = driver.Direction;
            // A long truck covers two cells, and its element stands in the upper left one. At
            // column 4 and facing right, its front is column 5 and the cell ahead column 6; facing
            // left, these are 4 and 3.
            Point front = driver.Type == Kind.ContainerTruck2 && way is Direction.Right or Direction.Down ? driver.Cell.Go(way) : driver.Cell;
            Point ahead = front.Go(way);
            // A cell that the board doesn't have shuts nothing, so a driver that looks out over
            // the edge counts as leaving unless something lies across its own cell.
            bool shut = board.Cells.ContainsKey(ahead)
                && (board.At(ahead) != Kind.None || board.IsAcross(ahead, way)
                    || board.At(ahead, EntityLayer.ObjectBelow) == Kind.Bollard || board.At(ahead, EntityLayer.ObjectAbove3) == Kind.Tunnel);
            board.Need(shut || board.IsAcross(driver.Cell, way), driver.Cell, $"{driver.Type} drives off before the first move");
        }

        // Null means no such cell, no car, or a car under one of the covers named here. A locker
        // is not among them, so a locked car still counts towards a row.
        EntityColor? ColorAt(Point cell) =>
            board.Cells.TryGetValue(cell, out List<Element>? elements) && elements.Find(element => element.Type == Kind.Car) is { } car
                && !board.Holds(cell, Kind.Sleeper, Kind.Container, Kind.Virus, Kind.Ice)
                ? car.Numbers[2].IdToEntityColor()
                : null;
    }
}
