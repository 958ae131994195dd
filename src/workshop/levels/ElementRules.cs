using Tesmer;
using static Tesmer.EntityType;
using static TootleTown.Workshop.Levels.Numbers;

namespace TootleTown.Workshop.Levels;

/// <summary>What each kind of thing takes behind its number, and which cells it covers.</summary>
internal static class ElementRules
{
    private static readonly Numbers[] None = [];

    private static readonly Dictionary<EntityType, Numbers[]> Kinds = new()
    {
        [Snow] = None,
        [Grass] = None,
        [Helipad] = None,
        [Highway] = [new(2, 9), Flag],
        [SpaceshipPad] = [Flag],
        [Runway] = [Way, new(3, 9)],
        [Runway2] = [Way, new(3, 9)],
        [Sculpture] = [Flag],
        [Deployer] = [Way],
        [Redirecter] = [Way],
        [SleeperSpawner] = None,
        [LockerSpawner] = None,
        [Bollard] = [Flag],
        [Conveyor] = [new(2, 9), new(2, 9), Flag],
        [ColorChanger] = [AnyPaint],
        [RotateRedirecter] = [Way],
        [Locker2Spawner] = None,
        [IceSpawner] = None,
        [Block] = None,
        [Car] = [Way, Paint],
        [Ambulance] = [Way],
        [Train] = [new(1, 6)],
        [TrafficCone] = [new(1, 3), AnyPaint],
        [Wreck] = None,
        [Smog] = None,
        [EntityType.Barrier] = [Way, new(1, 8)],
        [RoadRoller] = [Way],
        [StreetLight] = None,
        [Garbage] = None,
        [TrafficLight] = None,
        [Tram] = [new(1, 6)],
        [GasPump] = None,
        [CarryTruck] = None,
        [PhoneBox] = None,
        [FireTruck] = [Way],
        [RadarTruck] = [Way],
        [Fountain] = None,
        [Construction] = None,
        [FoldingBarrier] = [Way, new(1, 8)],
        [Bench] = [Way],
        [ContainerTruck] = [Way],
        [SnowBomb] = None,
        [SnowCar] = [Way],
        [DoubleTrafficCone] = [Paint, Paint],
        [Tree] = None,
        [Snowman] = None,
        [ConcreteBarrier] = [Flag],
        [ContainerTruck2] = [Way],
        [RaceCar] = None,
        [AtomicBarrel] = None,
        [Flowerpot] = None,
        [Mailbox] = None,
        [Sleeper] = None,
        [Locker] = [new(1, 3)],
        [Container] = [AnyPaint, new(1, 3)],
        [Tunnel] = [Way, new(0, 8), new(0, 8)],
        [Virus] = None,
        [Locker2] = None,
        [Ice] = None,
        [RoadBlock] = None,
        [WateringCan] = None,
        [LiftTruck] = [Way],
        [LiftTruckBox] = None,
        [ColorBomb] = [AnyPaint],
        [TireTray] = [new(1, 16)],
        [GasBarrel] = None,
        [Box] = None,
        [BatteryCar] = [Way],
        [UFO] = None,
        [IceShooter] = [Flag],
        [BallTray] = [Paint, Paint, Paint, Paint],
        [TrashCan] = [Paint],
        [Obstacle1x2] = [Flag],
    };

    /// <summary>Their last number can be left out.</summary>
    private static readonly HashSet<EntityType> MayLack =
        [SpaceshipPad, Sculpture, Bollard, ConcreteBarrier, Locker, Container, TireTray, IceShooter, Obstacle1x2];

    /// <summary>What is wrong with the numbers of a thing; none when nothing is.</summary>
    public static string? FindFault(Element element)
    {
        if (!Kinds.TryGetValue(element.Type, out Numbers[]? rules))
            return $"{element.Numbers[0]} is nothing that can stand in a level";
        int count = element.Numbers.Length - 1;
        if (count != rules.Length && !(count == rules.Length - 1 && MayLack.Contains(element.Type)))
            return $"{element.Type} has {count} numbers instead of {rules.Length}";
        for (int i = 0; i < count; i++)
            if (!rules[i].Fit(element.Numbers[i + 1]))
                return $"{element.Type}: {element.Numbers[i + 1]} is not from {rules[i].Min} to {rules[i].Max}";
        return null;
    }

    /// <summary>The colours that a thing needs cars of.</summary>
    public static IEnumerable<EntityColor> ColorsOf(Element element)
    {
        EntityColor own = element.Type.GetTargetType().GetEntityColor();
        return element.Numbers.Skip(1).Zip(Kinds[element.Type])
            .Where(pair => pair.Second.IsColor)
            .Select(pair => pair.First.IdToEntityColor())
            .Append(own)
            .Where(color => !color.IsNone());
    }

    /// <summary>All cells that a thing covers. It stands in the upper left one, and barriers reach where they look.</summary>
    public static IEnumerable<Point> CellsOf(Element element)
    {
        Direction way = element.Numbers.Length > 1 ? element.Direction : Direction.None;
        bool flag = element.Number(1, element.Type is ConcreteBarrier or Obstacle1x2 ? 1 : 0) > 0;
        return element.Type switch
        {
            Helipad or Fountain or RoadBlock or TireTray or BallTray => Block(2, 2),
            SpaceshipPad or Sculpture => flag ? Block(3, 2) : Block(2, 3),
            Runway => Along(1, element.Numbers[2]),
            Runway2 => Along(2, element.Numbers[2]),
            Highway => element.Numbers[2] > 0 ? Block(1, element.Numbers[1]) : Block(element.Numbers[1], 1),
            Conveyor => Ring(element.Numbers[2], element.Numbers[1]),
            Bench => way.IsHorizontal() ? Block(3, 1) : Block(1, 3),
            ConcreteBarrier => flag ? Block(1, 3) : Block(3, 1),
            Obstacle1x2 => flag ? Block(1, 2) : Block(2, 1),
            ContainerTruck2 => Along(1, 2),
            EntityType.Barrier or FoldingBarrier => Enumerable.Range(0, element.Numbers[2] + 1).Select(steps => element.Cell.Go(way, steps)),
            _ => [element.Cell],
        };

        IEnumerable<Point> Along(int width, int length) => way.IsHorizontal() ? Block(width, length) : Block(length, width);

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
        for (; steps > 0; steps--)
            way.Move(ref row, ref column);
        return new Point(row, column);
    }
}
