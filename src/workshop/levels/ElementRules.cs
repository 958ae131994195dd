/*
 * Holds the rules for the numbers behind each kind of thing, and works out from those numbers
 * which colours it needs and which cells it covers. FindFault compares an element with its entry
 * in the table. ColorsOf and CellsOf read the numbers by position without checking them again, so
 * they need an element in which FindFault found nothing wrong. Go takes steps from cell to cell,
 * for barriers here and for the checks of the board.
 */
using Tesmer;
using static TootleTown.Workshop.Levels.Numbers;
using Kind = Tesmer.EntityType;

namespace TootleTown.Workshop.Levels;

/// <summary>What each kind of thing takes behind its number, and which cells it covers.</summary>
internal static class ElementRules
{
    /// <summary>
    /// Not the same as having no entry: a kind with this one is allowed and takes no numbers, while
    /// a kind missing from the table is a fault.
    /// </summary>
    private static readonly Numbers[] _none = [];

    /// <summary>
    /// The rule at place i is for Numbers[i + 1], as the kind itself comes first. CellsOf relies on
    /// these places, so a changed order must be changed there too: a conveyor, for example, has its
    /// columns before its rows.
    /// </summary>
    private static readonly Dictionary<EntityType, Numbers[]> _kinds = new()
    {
        [Kind.Snow] = _none,
        [Kind.Grass] = _none,
        [Kind.Helipad] = _none,
        [Kind.Highway] = [new(2, 9), Flag],
        [Kind.SpaceshipPad] = [Flag],
        [Kind.Runway] = [Way, new(3, 9)],
        [Kind.Runway2] = [Way, new(3, 9)],
        [Kind.Sculpture] = [Flag],
        [Kind.Deployer] = [Way],
        [Kind.Redirecter] = [Way],
        [Kind.SleeperSpawner] = _none,
        [Kind.LockerSpawner] = _none,
        [Kind.Bollard] = [Flag],
        [Kind.Conveyor] = [new(2, 9), new(2, 9), Flag],
        [Kind.ColorChanger] = [AnyPaint],
        [Kind.RotateRedirecter] = [Way],
        [Kind.Locker2Spawner] = _none,
        [Kind.IceSpawner] = _none,
        [Kind.Block] = _none,
        [Kind.Car] = [Way, Paint],
        [Kind.Ambulance] = [Way],
        [Kind.Train] = [new(1, 6)],
        [Kind.TrafficCone] = [new(1, 3), AnyPaint],
        [Kind.Wreck] = _none,
        [Kind.Smog] = _none,
        [Kind.Barrier] = [Way, new(1, 8)],
        [Kind.RoadRoller] = [Way],
        [Kind.StreetLight] = _none,
        [Kind.Garbage] = _none,
        [Kind.TrafficLight] = _none,
        [Kind.Tram] = [new(1, 6)],
        [Kind.GasPump] = _none,
        [Kind.CarryTruck] = _none,
        [Kind.PhoneBox] = _none,
        [Kind.FireTruck] = [Way],
        [Kind.RadarTruck] = [Way],
        [Kind.Fountain] = _none,
        [Kind.Construction] = _none,
        [Kind.FoldingBarrier] = [Way, new(1, 8)],
        [Kind.Bench] = [Way],
        [Kind.ContainerTruck] = [Way],
        [Kind.SnowBomb] = _none,
        [Kind.SnowCar] = [Way],
        [Kind.DoubleTrafficCone] = [Paint, Paint],
        [Kind.Tree] = _none,
        [Kind.Snowman] = _none,
        [Kind.ConcreteBarrier] = [Flag],
        [Kind.ContainerTruck2] = [Way],
        [Kind.RaceCar] = _none,
        [Kind.AtomicBarrel] = _none,
        [Kind.Flowerpot] = _none,
        [Kind.Mailbox] = _none,
        [Kind.Sleeper] = _none,
        [Kind.Locker] = [new(1, 3)],
        [Kind.Container] = [AnyPaint, new(1, 3)],
        [Kind.Tunnel] = [Way, new(0, 8), new(0, 8)],
        [Kind.Virus] = _none,
        [Kind.Locker2] = _none,
        [Kind.Ice] = _none,
        [Kind.RoadBlock] = _none,
        [Kind.WateringCan] = _none,
        [Kind.LiftTruck] = [Way],
        [Kind.LiftTruckBox] = _none,
        [Kind.ColorBomb] = [AnyPaint],
        [Kind.TireTray] = [new(1, 16)],
        [Kind.GasBarrel] = _none,
        [Kind.Box] = _none,
        [Kind.BatteryCar] = [Way],
        [Kind.UFO] = _none,
        [Kind.IceShooter] = [Flag],
        [Kind.BallTray] = [Paint, Paint, Paint, Paint],
        [Kind.TrashCan] = [Paint],
        [Kind.Obstacle1x2] = [Flag],
    };

    /// <summary>Their last number can be left out.</summary>
    private static readonly HashSet<EntityType> _mayLack =
        [Kind.SpaceshipPad, Kind.Sculpture, Kind.Bollard, Kind.ConcreteBarrier, Kind.Locker, Kind.Container, Kind.TireTray, Kind.IceShooter, Kind.Obstacle1x2];

    /// <summary>What is wrong with the numbers of a thing; none when nothing is.</summary>
    public static string? FindFault(Element element)
    {
        if (!_kinds.TryGetValue(element.Type, out Numbers[]? rules))
            return $"{element.Numbers[0]} is nothing that can stand in a level";
        int count = element.Numbers.Length - 1;
        // Just one number may be missing, and only the last: a container with a colour alone
        // passes, a car with a direction alone doesn't.
        if (count != rules.Length && !(count == rules.Length - 1 && _mayLack.Contains(element.Type)))
            return $"{element.Type} has {count} numbers instead of {rules.Length}";
        // Runs to the count of numbers given, not of rules, so that a number left out is never
        // read. The first misfit ends the search: a train with 7 is reported as not from 1 to 6.
        for (int i = 0; i < count; i++)
            if (!rules[i].Fit(element.Numbers[i + 1]))
                return $"{element.Type}: {element.Numbers[i + 1]} is not from {rules[i].Min} to {rules[i].Max}";
        return null;
    }

    /// <summary>The colours that a thing needs cars of.</summary>
    public static IEnumerable<EntityColor> ColorsOf(Element element)
    {
        EntityColor own = element.Type.GetTargetType().GetEntityColor();
        // Skipping the kind lines the numbers up with their rules, and Zip stops at the shorter
        // side, so a number left out adds nothing. A colour can come twice, as duplicates stay in.
        // A kind that is not in the table throws here.
        return element.Numbers.Skip(1).Zip(_kinds[element.Type])
            .Where(pair => pair.Second.IsColor)
            .Select(pair => pair.First.IdToEntityColor())
            .Append(own)
            .Where(color => !color.IsNone());
    }

    /// <summary>All cells that a thing covers. It stands in the upper left one, and barriers reach where they look.</summary>
    public static IEnumerable<Point> CellsOf(Element element)
    {
        // Direction reads Numbers[1], which kinds without numbers don't have. For kinds that begin
        // with something else the result means nothing, and their branches below don't use it.
        Direction way = element.Numbers.Length > 1 ? element.Direction : Direction.None;
        // A flag that was left out counts as 1 for these two kinds, which then lie flat, and as 0
        // for the others: a sculpture without one covers 2 rows and 3 columns.
        bool flag = element.Number(1, element.Type is Kind.ConcreteBarrier or Kind.Obstacle1x2 ? 1 : 0) > 0;
        // A barrier's number doesn't count the cell it stands in, hence the 1 added: with 3 it
        // covers 4 cells, and facing left or up it reaches away from the upper left corner. Kinds
        // that are not named cover only their own cell.
        return element.Type switch
        {
            Kind.Helipad or Kind.Fountain or Kind.RoadBlock or Kind.TireTray or Kind.BallTray => Block(2, 2),
            Kind.SpaceshipPad or Kind.Sculpture => flag ? Block(3, 2) : Block(2, 3),
            Kind.Runway => Along(1, element.Numbers[2]),
            Kind.Runway2 => Along(2, element.Numbers[2]),
            Kind.Highway => element.Numbers[2] > 0 ? Block(1, element.Numbers[1]) : Block(element.Numbers[1], 1),
            Kind.Conveyor => Ring(element.Numbers[2], element.Numbers[1]),
            Kind.Bench => way.IsHorizontal() ? Block(3, 1) : Block(1, 3),
            Kind.ConcreteBarrier => flag ? Block(1, 3) : Block(3, 1),
            Kind.Obstacle1x2 => flag ? Block(1, 2) : Block(2, 1),
            Kind.ContainerTruck2 => Along(1, 2),
            Kind.Barrier or Kind.FoldingBarrier => Enumerable.Range(0, element.Numbers[2] + 1).Select(steps => element.Cell.Go(way, steps)),
            _ => [element.Cell],
        };

        // Length runs along the way and width across it: a Runway2 of length 4 covers 2 rows and 4
        // columns when horizontal, else 4 rows and 2 columns. Opposite directions give the same
        // cells.
        IEnumerable<Point> Along(int width, int length) => way.IsHorizontal() ? Block(width, length) : Block(length, width);

        // Only the edge of the block is kept: 3 rows and 5 columns give 12 cells, without the 3 in
        // the middle. With 2 rows or 2 columns nothing lies inside, and the whole block stays.
        IEnumerable<Point> Ring(int rows, int columns) => Block(rows, columns).Where(cell =>
            cell.Row == element.Cell.Row || cell.Row == element.Cell.Row + rows - 1
            || cell.Column == element.Cell.Column || cell.Column == element.Cell.Column + columns - 1);

        IEnumerable<Point> Block(int rows, int columns) =>
            from row in Enumerable.Range(element.Cell.Row, rows)
            from column in Enumerable.Range(element.Cell.Column, columns)
            select new Point(row, column);
    }

    /// <summary>The cell so many steps away.</summary>
    public static Point Go(this Point cell, Direction way, int steps = 1)
    {
        (int row, int column) = cell;
        // With 0 steps the cell itself comes back, which barriers need for their first one.
        // Nothing stops at the edge of a board, so a caller must look whether the cell exists.
        for (; steps > 0; steps--)
            way.Move(ref row, ref column);
        return new Point(row, column);
    }
}
