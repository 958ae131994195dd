/*
 * Ties the kinds of elements on the board to the goals of a level, to their layer in a cell and to
 * the events that goals broadcast, and sorts hits into groups. One table from goal to kind is the
 * source: its reverse answers which goal counts a kind, and its keys decide which goals have an
 * event of their own. Layers and events are worked out from the numbers of enumerations, so the
 * order of their members matters here. In the choice of a layer the first fitting case wins, which
 * is why snow, grass and sculpture bricks are picked out before the ranges that compare numbers.
 */
namespace Tesmer;

public static partial class ExtensionMethods
{
    /// <summary>
    /// GetEventID adds a goal's number to this one: goal 0 gets AmbulanceFreed, goal 3 the event
    /// three places after it. Goals and their events must therefore stand in the same order without
    /// gaps; a member put in the middle of just one enumeration shifts the events of the goals
    /// behind it.
    /// </summary>
    private const int FirstGoalEvent = (int)MainGameEventID.AmbulanceFreed;

    /// <summary>What each goal counts.</summary>
    private static readonly Dictionary<TargetType, EntityType> _goalEntities = new()
    {
        [TargetType.None] = EntityType.Car,
        [TargetType.HelpAmbulance] = EntityType.Ambulance,
        [TargetType.HelpHelicopter] = EntityType.Helipad,
        [TargetType.HelpTrain] = EntityType.Train,
        [TargetType.ClearSnow] = EntityType.Snow,
        [TargetType.RepairWreck] = EntityType.Wreck,
        [TargetType.PlantGrass] = EntityType.Grass,
        [TargetType.CollectGarbage] = EntityType.Garbage,
        [TargetType.HelpTram] = EntityType.Tram,
        [TargetType.CollectGasPump] = EntityType.GasPump,
        [TargetType.CollectCarryTruck] = EntityType.CarryTruck,
        [TargetType.CollectPhoneBox] = EntityType.PhoneBox,
        [TargetType.HelpFireTruck] = EntityType.FireTruck,
        [TargetType.HelpRadarTruck] = EntityType.RadarTruck,
        [TargetType.CollectFountain] = EntityType.Fountain,
        [TargetType.CollectConstruction] = EntityType.Construction,
        [TargetType.HelpSpaceship] = EntityType.SpaceshipPad,
        [TargetType.CollectBench] = EntityType.Bench,
        [TargetType.CollectTree] = EntityType.Tree,
        [TargetType.CollectSnowman] = EntityType.Snowman,
        [TargetType.HelpPlane] = EntityType.Runway,
        [TargetType.HelpRaceCar] = EntityType.RaceCar,
        [TargetType.CollectAtomicBarrel] = EntityType.AtomicBarrel,
        [TargetType.CollectFlowerpot] = EntityType.Flowerpot,
        [TargetType.CollectMailbox] = EntityType.Mailbox,
        [TargetType.CollectWateringCan] = EntityType.WateringCan,
        [TargetType.CollectLiftTruckBox] = EntityType.LiftTruckBox,
        [TargetType.HelpAircraft] = EntityType.Runway2,
        [TargetType.CollectTire] = EntityType.TireTray,
        [TargetType.CollectGasBarrel] = EntityType.GasBarrel,
        [TargetType.CollectBox] = EntityType.Box,
        [TargetType.HelpBatteryCar] = EntityType.BatteryCar,
        [TargetType.HelpUFO] = EntityType.UFO,
        [TargetType.CollectSculpture] = EntityType.Sculpture,
        [TargetType.CollectBall] = EntityType.BallTray,
        [TargetType.CollectTrashCan] = EntityType.TrashCan,
    };

    /// <summary>
    /// The table above, turned round. It must stay below that one, as static fields are filled in
    /// the order of the text. None is left out, so cars, which it counts, lead to no goal. Two
    /// goals that count the same kind would make a duplicate key, and the whole class would fail to
    /// initialise.
    /// </summary>
    private static readonly Dictionary<EntityType, TargetType> _entityGoals =
        _goalEntities.Where(pair => pair.Key != TargetType.None).ToDictionary(pair => pair.Value, pair => pair.Key);

    /// <summary>The number in level files.</summary>
    public static int ToId(this EntityType type) => (int)type + 1;

    /// <summary>
    /// Undoes ToId: 1 becomes the kind numbered 0, and 0 becomes -1. The cast checks nothing, so a
    /// number beyond the last kind gives a value without a name.
    /// </summary>
    public static EntityType IdToEntityType(this int id) => (EntityType)(id - 1);

    /// <summary>The place in a cell that an element of this kind takes.</summary>
    public static EntityLayer GetEntityLayer(this EntityType type) => type switch
    {
        EntityType.Snow or EntityType.Grass or EntityType.SculptureBrick => EntityLayer.GroundAbove,
        < EntityType.Deployer => EntityLayer.Ground,
        < EntityType.EmptyObject => EntityLayer.ObjectBelow,
        < EntityType.Sleeper or >= EntityType.RoadBlock => EntityLayer.Object,
        EntityType.Sleeper or EntityType.Ice => EntityLayer.ObjectAbove2,
        EntityType.Locker => EntityLayer.ObjectAbove,
        _ => EntityLayer.ObjectAbove3,
    };

    /// <summary>The goal that counts this kind, or none.</summary>
    public static TargetType GetTargetType(this EntityType type) => _entityGoals.GetValueOrDefault(type, TargetType.None);

    /// <summary>The kind that a goal counts.</summary>
    public static EntityType GetEntityType(this TargetType goal) => _goalEntities.GetValueOrDefault(goal, EntityType.None);

    /// <summary>What is broadcast when a goal progresses.</summary>
    public static MainGameEventID GetEventID(this TargetType goal) =>
        goal != TargetType.None && _goalEntities.ContainsKey(goal)
            ? (MainGameEventID)((int)goal + FirstGoalEvent)
            : MainGameEventID.CarRemoved;

    /// <summary>Whether one hit collects what the goal counts.</summary>
    public static bool IsTarget1Hit(this TargetType goal) => goal
        is TargetType.CollectGarbage or TargetType.CollectPhoneBox or TargetType.CollectTree or TargetType.CollectAtomicBarrel
        or TargetType.CollectMailbox or TargetType.CollectWateringCan or TargetType.CollectGasBarrel or TargetType.CollectBox;

    /// <summary>The colour that the counted things react to, or none for all.</summary>
    public static EntityColor GetEntityColor(this TargetType goal) => goal switch
    {
        TargetType.CollectPhoneBox => EntityColor.Red,
        TargetType.CollectTree => EntityColor.Green,
        TargetType.CollectMailbox => EntityColor.Blue,
        TargetType.CollectAtomicBarrel => EntityColor.Yellow,
        TargetType.CollectWateringCan => EntityColor.Purple,
        _ => EntityColor.None,
    };

    /// <summary>
    /// Narrower than the test of the same name for CarType: the rainbow bus has no kind of damage
    /// here, and the road roller and the snow car don't count.
    /// </summary>
    public static bool IsSpecialCar(this DamageType damage) => damage is DamageType.TowTruck or DamageType.PoliceCar;

    /// <summary>
    /// False for a match on the cell itself, and also for the road roller and the snow car.
    /// </summary>
    public static bool IsMatchingAdjacentOrSpecialCar(this DamageType damage) =>
        damage == DamageType.MatchingAdjacent || damage.IsSpecialCar();

    /// <summary>
    /// Leaves out both kinds of matching, and the snow car.
    /// </summary>
    public static bool IsSpecialCarOrRoadRoller(this DamageType damage) => damage == DamageType.RoadRoller || damage.IsSpecialCar();
}
