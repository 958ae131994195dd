/*
 * Tests whether a level's goal can be reached with the moves, cars and things it has. Check looks
 * at the plain numbers first, then compares the goal with what lies on the board, then the colours
 * of the cars with the colours that things need, and last follows vehicles that must leave. Each
 * failed test only adds a line to the board's Faults, so one run can report several.
 */
using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>What must hold so that a level can be won.</summary>
internal static class GoalRules
{
    /// <summary>Vehicles that the player helps off the board, each along its own way.</summary>
    private static readonly EntityType[] _leavers =
        [EntityType.Ambulance, EntityType.FireTruck, EntityType.RadarTruck, EntityType.LiftTruck, EntityType.BatteryCar];

    /// <summary>
    /// Expects a board that was laid out without faults, as LevelCheck.CheckBoard makes sure:
    /// LevelBoard leaves out things with wrong numbers, and the counts here would then be too low.
    /// </summary>
    public static void Check(LevelBoard board)
    {
        LevelData level = board.Level;
        board.Need(Enum.IsDefined(level.TargetType) && level.TargetType != TargetType.None && level.TargetCount > 0, "there is no goal");
        board.Need(level.MoveCount is >= 3 and <= 60, $"{level.MoveCount} moves are too few or too many");
        if (level.LevelType == LevelType.Saga)
            board.Need(0 < level.Score1 && level.Score1 < level.Score2 && level.Score2 < level.Score3, "the scores for stars don't rise");
        board.Need(level.CarRates.Concat(level.SpecialCarRates).All(rate => rate >= 0), "a car comes less often than never");
        board.Need(level.GarageMana < 1 || level.SpecialCarRates.Max() > 0, "the garage has no cars");
        board.Need(level.Cells.GetRowCount() >= 3 && level.Cells.GetColumnCount() >= 3, "the board is too small");
        CheckCount(board);
        CheckColors(board);
        if (_leavers.Contains(level.TargetType.GetEntityType()))
            foreach (Element leaver in board.Of(level.TargetType.GetEntityType()))
                CheckWayOut(board, leaver);
    }

    /// <summary>
    /// Most goals must match the board exactly, so too many things are a fault as well as too few.
    /// A ball thing counts as four: 3 of them need a goal of 12.
    /// </summary>
    private static void CheckCount(LevelBoard board)
    {
        (TargetType goal, int wanted) = (board.Level.TargetType, board.Level.TargetCount);
        Element[] things = [.. board.Of(goal.GetEntityType())];
        int there = goal switch
        {
            TargetType.CollectTire => things.Sum(tray => tray.Number(1, 4)),
            TargetType.CollectBall => 4 * things.Length,
            _ => things.Length,
        };
        // Snow bombs make snow, and grass spreads.
        bool enough = goal switch
        {
            TargetType.ClearSnow => wanted <= there + 5 * board.Of(EntityType.SnowBomb).Count(),
            TargetType.PlantGrass => there > 0 && wanted <= board.Cells.Count - there,
            _ => wanted == there,
        };
        board.Need(enough, $"the goal asks for {wanted}, the board has {there}");
    }

    private static void CheckColors(LevelBoard board)
    {
        // CarRates is indexed by the colour's number; a colour comes only if its rate is above
        // zero.
        EntityColor[] coming = [.. Enum.GetValues<EntityColor>().Where(color => board.Level.CarRates.Get((int)color, 0) > 0)];
        Element[] elements = [.. board.Cells.Values.SelectMany(elements => elements)];
        foreach (EntityColor color in coming.Except(elements.SelectMany(ElementRules.ColorsOf)))
            board.Need(false, $"cars come in {color}, which has nothing to match with on the board");
        board.Need(coming.Length > 0, "no cars come");
        foreach (Element element in elements)
            foreach (EntityColor color in ElementRules.ColorsOf(element).Except(coming))
                board.Need(false, element.Cell, $"{element.Type} needs {color}, but no such car comes");
    }

    /// <summary>
    /// Follows the vehicle cell by cell until it reaches a cell that isn't there, be it a hole or
    /// the edge. It stops at the first obstacle, so each vehicle gets one kind of trouble reported
    /// once.
    /// </summary>
    private static void CheckWayOut(LevelBoard board, Element leaver)
    {
        Direction way = leaver.Direction;
        Point cell = leaver.Cell.Go(way);
        // Arrows may send it round for ever; that is for the bots to find.
        for (int steps = 0; steps < 60 && board.Cells.ContainsKey(cell); steps++)
        {
            bool free = board.At(cell) != EntityType.Block && !board.IsAcross(cell, way);
            board.Need(free, leaver.Cell, $"{leaver.Type} can never leave");
            bool headOn = board.Of(leaver.Type).Any(other => other.Cell == cell && other.Direction == way.Reverse());
            board.Need(!headOn, leaver.Cell, $"{leaver.Type} meets another one head on");
            if (!free || headOn)
                return;
            // Radar trucks keep straight on, whatever arrows or tunnels they cross.
            if (leaver.Type != EntityType.RadarTruck)
                Turn(board, ref cell, ref way);
            cell = cell.Go(way);
        }
    }

    /// <summary>What arrows and tunnels do with a vehicle.</summary>
    private static void Turn(LevelBoard board, ref Point cell, ref Direction way)
    {
        // The cell must exist, which the caller's loop condition ensures. Things act in the order
        // of the text, so an arrow before a tunnel decides whether the tunnel is entered.
        foreach (Element element in board.Cells[cell])
        {
            if (element.Type == EntityType.Redirecter)
                way = element.Direction;
            if (element.Type != EntityType.Tunnel || element.Direction != way)
                continue;
            // Numbers 2 and 3 are the row and column of the other mouth. The caller then steps on
            // from there, in the direction opposite to the one in which that mouth is entered.
            cell = new Point(element.Numbers[2], element.Numbers[3]);
            if (board.Cells.GetValueOrDefault(cell)?.Find(other => other.Type == EntityType.Tunnel) is { } exit)
                way = exit.Direction.Reverse();
            return;
        }
    }
}
