/*
 * Picks the demonstration file for an element, a goal or a helper car, and wraps its name in an
 * InfoController, which Play then shows. Elements are looked up in one table; a goal is first
 * turned into its element, with Car standing in for no goal, so that it ends in the same table.
 * Helper cars have a table of their own for some goals, and otherwise a name built from their
 * picture. Nothing is read here: a name without a file shows only when the board loads it during
 * Play. A null result is allowed, for Play then calls back at once.
 */
namespace Tesmer;

// Which demonstration explains what.
public sealed partial class Info
{
    /// <summary>What elements of a board have: the files are in "assets/demos".</summary>
    private static readonly Dictionary<EntityType, string> _elements = new()
    {
        [EntityType.Snow] = "clear-snow",
        [EntityType.Grass] = "plant-grass",
        [EntityType.Helipad] = "help-helicopter",
        [EntityType.SpaceshipPad] = "help-spaceship",
        [EntityType.Runway] = "help-plane",
        [EntityType.Runway2] = "help-aircraft",
        [EntityType.Sculpture] = "collect-sculpture",
        [EntityType.Redirecter] = "road-sign",
        [EntityType.Car] = "clear-board",
        [EntityType.Ambulance] = "help-ambulance",
        [EntityType.Train] = "help-train",
        [EntityType.TrafficCone] = "remove-traffic-cone",
        [EntityType.Wreck] = "repair-wreck",
        [EntityType.Smog] = "remove-smog",
        [EntityType.Barrier] = "open-barrier",
        [EntityType.Garbage] = "collect-garbage",
        [EntityType.Tram] = "help-tram",
        [EntityType.GasPump] = "collect-gas-pump",
        [EntityType.CarryTruck] = "collect-carry-truck",
        [EntityType.PhoneBox] = "collect-phone-box",
        [EntityType.FireTruck] = "help-fire-truck",
        [EntityType.RadarTruck] = "help-radar-truck",
        [EntityType.Fountain] = "build-fountain",
        [EntityType.Construction] = "collect-construction",
        [EntityType.Bench] = "collect-bench",
        [EntityType.Tree] = "collect-tree",
        [EntityType.Snowman] = "build-snowman",
        [EntityType.RaceCar] = "help-race-car",
        [EntityType.AtomicBarrel] = "collect-atomic-barrel",
        [EntityType.Flowerpot] = "collect-flowerpot",
        [EntityType.Mailbox] = "collect-mailbox",
        [EntityType.Sleeper] = "remove-sleeper",
        [EntityType.Locker] = "remove-locker",
        [EntityType.Container] = "remove-container",
        [EntityType.WateringCan] = "collect-watering-can",
        [EntityType.LiftTruckBox] = "collect-lift-truck-box",
        [EntityType.TireTray] = "collect-tire",
        [EntityType.GasBarrel] = "collect-gas-barrel",
        [EntityType.Box] = "collect-box",
        [EntityType.BatteryCar] = "help-battery-car",
        [EntityType.UFO] = "help-ufo",
        [EntityType.BallTray] = "collect-ball",
        [EntityType.TrashCan] = "collect-trash-can",
    };

    /// <summary>What helper cars do with some goals.</summary>
    private static readonly Dictionary<(SpecialCarType, TargetType), string> _skills = new()
    {
        [(SpecialCarType.Joker, TargetType.CollectSculpture)] = "rainbow-bus-sculpture",
        [(SpecialCarType.Clown, TargetType.ClearSnow)] = "tow-truck-snow",
        [(SpecialCarType.Clown, TargetType.CollectTire)] = "tow-truck-tire-tray",
        [(SpecialCarType.Clown, TargetType.CollectSculpture)] = "tow-truck-sculpture",
        [(SpecialCarType.PoliceCar, TargetType.ClearSnow)] = "police-car-snow",
        [(SpecialCarType.PoliceCar, TargetType.PlantGrass)] = "police-car-grass",
        [(SpecialCarType.PoliceCar, TargetType.CollectTire)] = "police-car-tire-tray",
        [(SpecialCarType.PoliceCar, TargetType.CollectSculpture)] = "police-car-sculpture",
    };

    /// <summary>The demonstration of an element; none for what explains itself.</summary>
    /// <param name="isNew">The player sees it for the first time.</param>
    public static InfoController? CreateInfo(EntityType entityType, bool isNew) =>
        isNew && entityType == EntityType.TrafficCone ? new InfoController("remove-traffic-cone-for-ambulance")
        : _elements.TryGetValue(entityType, out string? name) ? new InfoController(name)
        : null;

    /// <summary>The demonstration of what a level asks for.</summary>
    public static InfoController? CreateInfo(TargetType targetType) =>
        CreateInfo(targetType == TargetType.None ? EntityType.Car : targetType.GetEntityType(), isNew: false);

    /// <summary>What a helper car does for the goal of the level.</summary>
    public static InfoController? CreateInfo(SpecialCarType car, TargetType targetType)
    {
        // The picture's name is also the stem of the file names below, so renaming a picture means
        // renaming its demonstrations. A car without one has nothing to show.
        if (car.ToPicture() is not { } name)
            return null;
        // Only goals that fail this test reach _skills; an entry for another goal would never be
        // read. Clown with ClearSnow, if it gets here, gives "tow-truck-snow", and a pair that
        // isn't listed falls back to "use-" and the picture. No goal is handed on, so the board
        // keeps the one in its file.
        if (!targetType.IsTarget1Hit())
            return new InfoController(_skills.GetValueOrDefault((car, targetType), $"use-{name}"));
        // Joker alone has a second file, for goals with a colour; other cars use the plain one
        // even then.
        bool isColored = car == SpecialCarType.Joker && targetType.GetEntityColor() != EntityColor.None;
        // Handing on the goal makes InfoController.Choose put its element in place of the file's
        // own target, so one file serves many goals. If both have a colour, the file's target
        // colour becomes that of the goal.
        return new InfoController(name + (isColored ? "-colored-target" : "-target"), targetType);
    }
}
