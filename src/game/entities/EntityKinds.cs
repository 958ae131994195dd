/*
 * Turns the numbers that a level writes for one thing on a board into the entity that stands
 * there. Create reads the kind, looks up its maker in a table, checks the range of the other
 * numbers and runs the maker with a Place, which bundles board, cell and numbers. Many makers go
 * through Make, or through Lay when construction has to wait until the entity has its cell; belts,
 * pads, runways, trains and markers go to their controllers or to the board. A number out of
 * range, a missing path or a runway too short ends in a FormatException, an unknown kind only in a
 * warning and null.
 */
namespace Tesmer;

/// <summary>
/// What a level can place on a board: a row for each kind, with what its numbers mean. A new kind takes four steps: its number, in
/// <see cref="EntityType"/>; its class, in the room where it belongs; its template, in that room's part of
/// <see cref="EntityFactory"/>; a row here. What levels can ask for is a goal, too: see <see cref="TargetType"/>. The board needs no
/// change: what the kind does at certain moments of a turn it tells the board when the first of it is built (see
/// <see cref="Board.IsFirst"/>). Then add it to the boards that <see cref="RandomScript"/> makes up, and to the rules by which the
/// workshop checks levels.
/// </summary>
internal static class EntityKinds
{
    /// <summary>Nothing on a board is longer, or more.</summary>
    private const int MaxNumber = 99;

    /// <summary>
    /// Two sorts of rows stand here. Lambdas and bare method names run at each placement, so they
    /// read EntityFactory.Instance only then. Rows that call Spawner, Target or MakeConstruction()
    /// run once, while this table is initialised, and leave a maker behind; if one of them throws,
    /// the whole class fails to initialise and no kind can be built. A second row for the same kind
    /// would silently replace the first, because the indexer assigns.
    /// </summary>
    private static readonly Dictionary<EntityType, Maker> _kinds = new()
    {
        [EntityType.Snow] = static place => Make<Snow>(place, EntityFactory.Instance.Snow, static snow => snow.Construct()),
        [EntityType.Grass] = static place => place.Board.CreateGrass(place.Row, place.Column),
        [EntityType.Helipad] = static place => new HelipadController().Construct(place.Board, EntityFactory.Instance.Helipad, place.Row, place.Column, 2, 2),

        [EntityType.SpaceshipPad] = static place => LevelData.GetBool(place.Numbers, place.Count, false)
            ? new SpaceshipPadController(isVertical: true).Construct(place.Board, EntityFactory.Instance.VerticalSpaceshipPad, place.Row, place.Column, 3, 2)
            : new SpaceshipPadController(isVertical: false).Construct(place.Board, EntityFactory.Instance.SpaceshipPad, place.Row, place.Column, 2, 3),

        [EntityType.Highway] = static place =>
        {
            (int length, bool isHorizontal) = LevelData.GetIntBool(place.Numbers);
            return Lay<Highway>(place, EntityFactory.Instance.Parts, highway => highway.Construct(length, isHorizontal));
        },
        [EntityType.Runway] = static place => MakeRunway(place, isWide: false),
        [EntityType.Runway2] = static place => MakeRunway(place, isWide: true),

        [EntityType.Deployer] = static place =>
            Make<Deployer>(place, EntityFactory.Instance.Deployer, deployer => deployer.Construct(LevelData.GetDirection(place.Numbers))),
        [EntityType.Redirecter] = static place =>
            Make<Redirecter>(place, EntityFactory.Instance.Redirecter, arrow => arrow.Construct(LevelData.GetDirection(place.Numbers))),
        [EntityType.RotateRedirecter] = static place =>
            Make<RotateRedirecter>(place, EntityFactory.Instance.RotateRedirecter, arrow => arrow.Construct(LevelData.GetDirection(place.Numbers))),
        [EntityType.Conveyor] = static place =>
        {
            (int width, int height, bool isClockwise) = LevelData.GetIntIntBool(place.Numbers);
            // The controller lays an item in each cell of the ring by itself, so neither Make nor
            // Lay is used. It hands back the first item, the one that carries the text of the
            // whole belt. A width or height below 2 throws: 2 by 2 is the smallest belt, 1 by 5 is
            // refused.
            return ConveyorController.Create(place.Board, place.Row, place.Column, width, height, isClockwise);
        },
        [EntityType.Tunnel] = MakeTunnel,
        [EntityType.Bollard] = static place => Make<Bollard>(place, EntityFactory.Instance.Bollard, bollard =>
            bollard.Construct(LevelData.GetBool(place.Numbers, place.Count, true))),
        [EntityType.ColorChanger] = MakeColorChanger,
        [EntityType.SleeperSpawner] = Spawner(EntityType.SleeperSpawner, "fixtures/sleeper-spawner"),
        [EntityType.LockerSpawner] = Spawner(EntityType.LockerSpawner, "fixtures/locker-spawner"),
        [EntityType.Locker2Spawner] = Spawner(EntityType.Locker2Spawner, "fixtures/tape-lock-spawner"),
        [EntityType.IceSpawner] = Spawner(EntityType.IceSpawner, "fixtures/ice-spawner"),

        [EntityType.Block] = static place => Make<Block>(place, EntityFactory.Instance.Block),
        [EntityType.Car] = static place =>
        {
            (EntityColor color, Direction direction) = LevelData.GetColorDirection(place.Numbers);
            // A colour read from the level passes through Swap once before it is used, here and in
            // the other rows that read one. The fixed colours of the Target rows, such as red for
            // the phone box, are not swapped.
            return place.Board.CreateCar(place.Row, place.Column, place.Swap(color), direction);
        },
        [EntityType.Ambulance] = static place =>
            Make<Ambulance>(place, EntityFactory.Instance.Ambulance, ambulance => ambulance.SetDirection(LevelData.GetDirection(place.Numbers))),
        [EntityType.FireTruck] = static place =>
            Make<FireTruck>(place, EntityFactory.Instance.FireTruck, truck => truck.SetDirection(LevelData.GetDirection(place.Numbers))),

        [EntityType.BatteryCar] = static place =>
            Make<BatteryCar>(place, EntityFactory.Instance.BatteryCar, car => car.SetDirection(LevelData.GetDirection(place.Numbers))),

        [EntityType.RadarTruck] = static place =>
            Make<RadarTruck>(place, EntityFactory.Instance.RadarTruck, truck => truck.Construct(LevelData.GetDirection(place.Numbers))),
        [EntityType.LiftTruck] = static place =>
            Make<LiftTruck>(place, EntityFactory.Instance.LiftTruck, truck => truck.Construct(LevelData.GetDirection(place.Numbers))),
        [EntityType.LiftTruckBox] = static place => Make<LiftTruckBox>(place, EntityFactory.Instance.LiftTruckBox),
        [EntityType.SnowCar] = static place =>
            Make<SnowCar>(place, EntityFactory.Instance.Vehicle, car => car.SetDirection(LevelData.GetDirection(place.Numbers))),
        [EntityType.ContainerTruck] = static place =>
            Make<ContainerTruck>(place, EntityFactory.Instance.Vehicle, truck => truck.SetDirection(LevelData.GetDirection(place.Numbers))),
        [EntityType.ContainerTruck2] = MakeLongTruck,

        [EntityType.Train] = static place => MakeTrain(place, EntityType.Train, static (level, _) => level.TrainPath),
        [EntityType.Tram] = static place =>
            MakeTrain(place, EntityType.Tram, static (level, count) => level.TramPaths.ElementAtOrDefault(count)),

        [EntityType.RaceCar] = static place =>
            Make<RaceCar>(place, EntityFactory.Instance.Vehicle, car =>
                car.Construct(GetPath(place, place.Board.LevelData!.RaceCarPaths.ElementAtOrDefault(place.Board.All<RaceCar>().Count)))),
        [EntityType.RoadRoller] = static place =>
            Make<RoadRoller>(place, EntityFactory.Instance.Vehicle, roller => roller.Construct(LevelData.GetDirection(place.Numbers))),

        [EntityType.Box] = Target(EntityType.Box, "board/box"),
        [EntityType.Garbage] = Target(EntityType.Garbage, "board/garbage"),
        [EntityType.GasBarrel] = Target(EntityType.GasBarrel, "goals/gas-barrel"),
        [EntityType.PhoneBox] = Target(EntityType.PhoneBox, "board/phone-box", EntityColor.Red),
        [EntityType.Tree] = Target(EntityType.Tree, "board/tree", EntityColor.Green),
        [EntityType.AtomicBarrel] = Target(EntityType.AtomicBarrel, "goals/atomic-barrel", EntityColor.Yellow),
        [EntityType.Mailbox] = Target(EntityType.Mailbox, "goals/mailbox", EntityColor.Blue),
        [EntityType.WateringCan] = Target(EntityType.WateringCan, "goals/watering-can", EntityColor.Purple),
        [EntityType.TrashCan] = MakeTrashCan,
        [EntityType.Wreck] = Target(EntityType.Wreck, "board/wreck", hits: 3, Configs.WreckScore),
        [EntityType.GasPump] = Target(EntityType.GasPump, "goals/gas-pump", hits: 2, Configs.GasPumpScore),
        [EntityType.CarryTruck] = Target(EntityType.CarryTruck, "goals/carry-truck", hits: 3, Configs.CarryTruckScore),
        [EntityType.Snowman] = Target(EntityType.Snowman, "goals/snowman", hits: 3, Configs.SnowmanScore),
        [EntityType.UFO] = Target(EntityType.UFO, "goals/ufo", hits: 2, Configs.UFOScore),
        [EntityType.Construction] = MakeConstruction(),
        [EntityType.Fountain] = static place => Lay<Fountain>(place, EntityFactory.Instance.Obstacle, static fountain => fountain.Construct()),
        [EntityType.Bench] = static place =>
            Lay<Bench>(place, EntityFactory.Instance.Obstacle, bench => bench.Construct(LevelData.GetDirection(place.Numbers))),
        [EntityType.Sculpture] = static place =>
        {
            bool isVertical = LevelData.GetBool(place.Numbers, place.Count, false);
            // The same flag picks the template and goes to Construct, so that the picture and the
            // cells the sculpture works with agree on how it lies.
            Template template = isVertical ? EntityFactory.Instance.VerticalSculpture : EntityFactory.Instance.Sculpture;
            return Lay<Sculpture>(place, template, sculpture => sculpture.Construct(isVertical));
        },
        [EntityType.TireTray] = static place =>
            Lay<TireTray>(place, EntityFactory.Instance.TireTray, tray => tray.Construct(LevelData.GetInt(place.Numbers, place.Count, 4))),
        [EntityType.BallTray] = static place => Lay<BallTray>(place, EntityFactory.Instance.BallTray, tray =>
            tray.Construct(Array.ConvertAll(LevelData.GetColor4(place.Numbers), place.Swap))),
        [EntityType.Flowerpot] = static place => Make<Flowerpot>(place, EntityFactory.Instance.Flowerpot),

        [EntityType.TrafficCone] = static place =>
        {
            (int level, EntityColor color) = LevelData.GetLevelColor(place.Numbers);
            return MakeCone(place, level, place.Swap(color));
        },
        [EntityType.DoubleTrafficCone] = static place =>
        {
            (EntityColor inner, EntityColor outer) = LevelData.GetColorColor(place.Numbers);
            (inner, outer) = (place.Swap(inner), place.Swap(outer));
            // Two cones of one colour are built as a plain TrafficCone of level 2, and only
            // different colours make a DoubleTrafficCone. The comparison comes after the swap, so
            // it is the colours in play that count: red inside red gives MakeCone(place, 2, red),
            // red inside blue gives the double one.
            return inner == outer
                ? MakeCone(place, 2, inner)
                : Make<DoubleTrafficCone>(place, EntityFactory.Instance.DoubleTrafficCone, cone => cone.Construct(inner, outer));
        },
        [EntityType.Obstacle1x2] = static place => MakeObstacle(place, EntityType.Obstacle1x2),
        [EntityType.ConcreteBarrier] = static place => MakeObstacle(place, EntityType.ConcreteBarrier),
        [EntityType.RoadBlock] = static place => MakeObstacle(place, EntityType.RoadBlock),

        [EntityType.Barrier] = static place => MakeBarrier<Barrier>(place),
        [EntityType.FoldingBarrier] = static place => MakeBarrier<FoldingBarrier>(place),
        [EntityType.StreetLight] = static place => Make<StreetLight>(place, EntityFactory.Instance.StreetLight, static light => light.Construct()),
        [EntityType.TrafficLight] = static place => Make<TrafficLight>(place, EntityFactory.Instance.TrafficLight, static light => light.Construct()),

        [EntityType.Smog] = static place => Make<Smog>(place, EntityFactory.Instance.Smog, static smog => smog.Construct()),
        [EntityType.SnowBomb] = static place => Make<SnowBomb>(place, EntityFactory.Instance.SnowBomb),
        [EntityType.ColorBomb] = static place =>
            Make<ColorBomb>(place, EntityFactory.Instance.ColorBomb, bomb => bomb.Construct(place.Swap(LevelData.GetColor(place.Numbers)))),
        [EntityType.IceShooter] = static place => Make<IceShooter>(place, EntityFactory.Instance.IceShooter, shooter =>
            shooter.Construct(LevelData.GetBool(place.Numbers, place.Count, true))),
        [EntityType.Virus] = static place => Lay<Virus>(place, EntityFactory.Instance.Virus, static virus => virus.Construct()),

        [EntityType.Locker] = static place => place.Board.CreateMarker<Locker>(
            place.Row, place.Column, locker => locker.Construct(LevelData.GetInt(place.Numbers, place.Count, 1))),
        [EntityType.Locker2] = static place => place.Board.CreateMarker<Locker2>(place.Row, place.Column),
        [EntityType.Sleeper] = static place => place.Board.CreateMarker<Sleeper>(place.Row, place.Column),
        [EntityType.Ice] = static place => place.Board.CreateMarker<Ice>(place.Row, place.Column),
        [EntityType.Container] = static place =>
        {
            (EntityColor color, int level) = LevelData.GetColorLevel(place.Numbers, place.Count);
            // The colour and level reach the container through Construct, and activation is a
            // separate step once Make has returned it. Keep that order when changing this row.
            Container container = Make<Container>(place, EntityFactory.Instance.Container, container => container.Construct(place.Swap(color), level));
            container.Activate();
            return container;
        },
    };

    /// <summary>
    /// A maker lives as long as the table and serves every board, so it may hold only what belongs
    /// to the kind, such as a template. What belongs to one placement comes in with the Place.
    /// </summary>
    private delegate Entity? Maker(Place place);

    /// <summary>None for a kind that nobody can build.</summary>
    /// <exception cref="FormatException">The numbers make no sense.</exception>
    public static Entity? Create(Board board, int row, int column, int[] numbers)
    {
        EntityType type = LevelData.GetEntityType(numbers);
        // The kind itself is left out of the range check by the slice from 1. Of the numbers after
        // it, 0 and 99 pass, while -1 or 100 throws before anything is built. A kind with nothing
        // after it passes, since there is nothing to test.
        if (_kinds.TryGetValue(type, out Maker? create))
            return Array.Exists(numbers[1..], static number => number is < 0 or > MaxNumber)
                ? throw new FormatException($"the {type} at {row.ToText()}, {column.ToText()} has a number beyond 0 to {MaxNumber.ToText()}")
                : create(new Place(board, row, column, numbers));
        // An unknown kind doesn't stop the level from loading here, unlike bad numbers: the caller
        // gets null and has to cope with a cell that stays without this entity.
        Stage.Log.Warn($"a level places {type} at {row}, {column}, and nothing knows how to build that");
        return null;
    }

    /// <summary>
    /// The construct action is handed to the board, which runs it as part of creating the entity. A
    /// kind whose Construct needs its cell belongs in Lay instead.
    /// </summary>
    private static T Make<T>(Place place, Template template, Action<T>? construct = null) where T : Entity, new() =>
        place.Board.CreateEntity(template, place.Row, place.Column, construct);

    /// <summary>Builds a thing that looks at its cell or takes others when it is constructed.</summary>
    private static T Lay<T>(Place place, Template template, Action<T> construct) where T : Entity, new()
    {
        // No action is passed on, so the entity is created and has its cell before construct runs
        // below. The belt keeps the same order by hand: it creates its items first and constructs
        // them afterwards, because their Construct reads Cell.
        T entity = Make<T>(place, template);
        construct(entity);
        return entity;
    }

    /// <summary>The text stands on the left or upper one of its cells, the truck on the one ahead.</summary>
    private static ContainerTruck2 MakeLongTruck(Place place)
    {
        Direction direction = LevelData.GetDirection(place.Numbers);
        (int row, int column) = (place.Row, place.Column);
        // For a truck that faces right or down, the cell of the text is the rear one, so the
        // position moves one step ahead. For one that faces left or up, the left or upper cell
        // already is the front, and nothing moves.
        if (direction is Direction.Right or Direction.Down)
            direction.Move(ref row, ref column);
        // The changed position goes into a copy of the Place; row and column were moved as locals,
        // and the Place that Create made keeps the cell of the text.
        return Make<ContainerTruck2>(place with { Row = row, Column = column }, EntityFactory.Instance.Vehicle, truck => truck.Construct(direction));
    }

    /// <summary>A train stands on the rails that its level names.</summary>
    private static Entity MakeTrain(Place place, EntityType type, Func<LevelData, int, Path?> getPath)
    {
        RailKind kind = RailKind.Get(type);
        // The number of trains of this kind already on the board serves as the index of the path,
        // so it has to be taken before Create adds another. The first tram takes path 0, the
        // second path 1; a third in a level with two tram paths gets null, and GetPath throws.
        // Trains ignore the count and share the one TrainPath. The order of trams in the level
        // therefore decides which rails each gets, and the board must have its LevelData by now.
        Path path = GetPath(place, getPath(place.Board.LevelData!, Train.GetAll(place.Board, kind).Length));
        return Train.Create(kind, place.Board, path, place.Row, place.Column, LevelData.GetInt(place.Numbers, place.Count, 0));
    }

    /// <exception cref="FormatException">The level has no rail or road for it.</exception>
    private static Path GetPath(Place place, Path? path) =>
        path ?? throw new FormatException($"the level has no path for the {LevelData.GetEntityType(place.Numbers)} at {place.Row.ToText()}, {place.Column.ToText()}");

    private static Entity MakeRunway(Place place, bool isWide)
    {
        (Direction direction, int length) = LevelData.GetDirectionInt(place.Numbers);
        // A wide runway needs a length of at least 2, a narrow one at least 1. Length 1 thus
        // passes for Runway and throws for Runway2, and 0 throws for both.
        if (length < (isWide ? 2 : 1))
            throw new FormatException($"the runway at {place.Row.ToText()}, {place.Column.ToText()} is too short for a plane");
        return new RunwayController(direction, length, isWide).Construct(place.Board, place.Row, place.Column);
    }

    /// <summary>The second end of a tunnel finds the first one.</summary>
    private static Tunnel MakeTunnel(Place place)
    {
        (Direction direction, int row, int column) = LevelData.GetDirectionLinkCell(place.Numbers);
        // The numbers name the cell of the other end. That cell goes to Construct as well, so the
        // end that is built first knows its partner's place although nothing stands there yet.
        Tunnel tunnel = Make<Tunnel>(place, EntityFactory.Instance.Tunnel, tunnel => tunnel.Construct(direction, (row, column)));
        // The first end finds no tunnel in the other cell and stays unlinked for now; when the
        // second is built, it finds the first and makes the link. Hence the ends may come in
        // either order. A cell outside the board gives null and no link, and the last test keeps a
        // tunnel that names its own cell from being linked to itself.
        if (place.Board.GetCell(row, column)?.GetEntity(EntityType.Tunnel) is Tunnel other && other != tunnel)
            tunnel.Link(other);
        return tunnel;
    }

    /// <summary>
    /// Both barrier kinds read the same numbers and share the Construct of ArmBarrier; the row in
    /// the table picks the class through T.
    /// </summary>
    private static T MakeBarrier<T>(Place place) where T : ArmBarrier, new()
    {
        (Direction direction, int length) = LevelData.GetDirectionInt(place.Numbers);
        return Lay<T>(place, EntityFactory.Instance.Parts, barrier => barrier.Construct(direction, length));
    }

    private static Maker Spawner(EntityType type, string picture)
    {
        // Made once, when the table is built, and captured by the maker below, so all spawners of
        // a kind use the same template. The type is captured too: one class serves four kinds and
        // learns only through Construct which it is.
        Template template = EntityFactory.CreateSpawner(picture);
        return place => Make<Spawner>(place, template, spawner => spawner.Construct(type));
    }

    /// <summary>
    /// For targets that go at a single hit. A row that names no colour, such as the box, passes
    /// EntityColor.None on to Construct.
    /// </summary>
    private static Maker Target(EntityType type, string picture, EntityColor color = EntityColor.None)
    {
        Template template = EntityFactory.CreateTarget(picture);
        return place => Make<Target1Hit>(place, template, target => target.Construct(type, color));
    }

    private static Maker Target(EntityType type, string picture, int hits, int score)
    {
        // The number of hits goes both to the template and to Construct, from the same argument,
        // so the picture and the count can't drift apart. Wreck, for example, passes 3 to both.
        Template template = EntityFactory.CreateTarget(picture, hits);
        return place => Make<TargetMultipleHit>(place, template, target => target.Construct(type, hits, score));
    }

    /// <summary>
    /// Called with parentheses in the table, so this body runs once and only the maker it returns
    /// runs at each placement. MakeTrashCan and MakeTunnel stand there by name and run in full each
    /// time.
    /// </summary>
    private static Maker MakeConstruction()
    {
        Template template = EntityFactory.CreateToggle("goals/construction");
        return place => Make<TargetToggle>(place, template, target => target.Construct(EntityType.Construction, Configs.ConstructionScore));
    }

    private static Target1Hit MakeTrashCan(Place place)
    {
        EntityColor color = place.Swap(LevelData.GetColor(place.Numbers));
        // This test follows the swap and precedes the template, because the colour goes into the
        // name of the picture as well as into Construct. A can without a colour becomes red in
        // both.
        if (color == EntityColor.None)
            color = EntityColor.Red;
        // The picture depends on a colour that is known only from the level and the board, so the
        // template is asked for at each placement, not once as for the other targets.
        Template template = EntityFactory.CreateTarget($"goals/trash-can-{color.ToPicture()}");
        return Make<Target1Hit>(place, template, target => target.Construct(EntityType.TrashCan, color));
    }

    /// <summary>One that paints cars brings colours back: none may leave the cars to come.</summary>
    private static ColorChanger MakeColorChanger(Place place)
    {
        EntityColor color = place.Swap(LevelData.GetColor(place.Numbers));
        // The flag belongs to the whole board, and one changer with a colour is enough to switch
        // it off. A changer without a colour leaves it as it was and doesn't switch it on again,
        // so the order of several changers makes no difference.
        if (color != EntityColor.None)
            place.Board.RemoveColorEnabled = false;
        return Make<ColorChanger>(place, EntityFactory.Instance.ColorChanger, changer => changer.Construct(color));
    }

    /// <summary>
    /// Serves the row of single cones, with the level from the text, and that of double cones whose
    /// two colours are equal, with level 2.
    /// </summary>
    private static TrafficCone MakeCone(Place place, int level, EntityColor color) =>
        Make<TrafficCone>(place, EntityFactory.Instance.Obstacle, cone => cone.Construct(level, color));

    private static ObstacleNxM MakeObstacle(Place place, EntityType type)
    {
        // A road block is always horizontal: the first test settles it, and its numbers are not
        // read for a flag. The other two kinds take theirs from the level.
        bool isHorizontal = type == EntityType.RoadBlock || LevelData.GetBool(place.Numbers, place.Count, true);
        ObstacleNxM obstacle = Make<ObstacleNxM>(place, EntityFactory.Instance.Obstacle, obstacle => obstacle.Construct(type, isHorizontal));
        // Comes after Make has returned, when type, orientation and first cell are settled; it has
        // no place inside the construct action.
        obstacle.Cover();
        return obstacle;
    }

    /// <param name="Numbers">The kind and what follows it in the level's text.</param>
    private readonly record struct Place(Board Board, int Row, int Column, int[] Numbers)
    {
        /// <summary>
        /// Includes the kind itself: a kind followed by two numbers has a count of 3.
        /// </summary>
        public int Count => Numbers.Length;

        /// <summary>The colour that stands for one of the level's text in this game.</summary>
        public EntityColor Swap(EntityColor color) => Board.SwapColor(color);
    }
}
