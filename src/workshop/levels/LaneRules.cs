/*
 * Makes sure that cars can get to every open cell, and that paths, pads and tunnels don't hinder
 * them. Check gathers the cells served by deployers and paths, then reports each open cell outside
 * that set. Faults collect on the board, and later tests run regardless.
 */
using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>What must hold so that cars reach every place of a board.</summary>
internal static class LaneRules
{
    private static readonly EntityType[] _pads = [EntityType.Helipad, EntityType.SpaceshipPad, EntityType.Runway, EntityType.Runway2];

    public static void Check(LevelBoard board)
    {
        Element[] deployers = [.. board.Of(EntityType.Deployer)];
        board.Need(deployers.Any(deployer => IsFree(board, deployer.Cell)), "there is no deployer, or every one is covered");

        // Deployers and path cells count as served from the start, so no lane has to cross them.
        HashSet<Point> served = [.. deployers.Select(deployer => deployer.Cell), .. board.Paths.SelectMany(path => path)];
        foreach (Element deployer in deployers)
        {
            Direction way = deployer.Direction;
            Point ahead = deployer.Cell.Go(way);
            board.Need(IsOpen(board, ahead), deployer.Cell, "the deployer leads nowhere");
            // A lane runs straight and ends before a hole, a block or a highway that lies across.
            // With a block in column 4, a deployer in column 0 serves columns 1 to 3 of its row;
            // column 5 needs another source.
            for (; IsOpen(board, ahead) && !board.IsAcross(ahead, way); ahead = ahead.Go(way))
                served.Add(ahead);
        }
        foreach (Point cell in board.Cells.Keys)
            board.Need(served.Contains(cell) || !IsOpen(board, cell), cell, "no lane leads here");

        foreach (Point cell in board.Paths.SelectMany(path => path))
            board.Need(IsOpen(board, cell), cell, "a path leads over a hole or a flower bed");
        // Counts cells over all paths together, so a path that crosses itself fails just as two
        // that share a cell.
        if (board.Level.TargetType != TargetType.HelpRaceCar)
            board.Need(board.Paths.SelectMany(path => path).GroupBy(cell => cell).All(cell => cell.Count() == 1), "rails cross");
        foreach (Element pad in board.Of(_pads))
            board.Need(ElementRules.CellsOf(pad).All(cell => board.At(cell) != EntityType.Block), pad.Cell, "a flower bed stands on a pad");
        foreach (Element tunnel in board.Of(EntityType.Tunnel))
            CheckTunnel(board, tunnel);
    }

    /// <summary>Whether there is a cell that cars can reach.</summary>
    private static bool IsOpen(LevelBoard board, Point cell) => board.Cells.ContainsKey(cell) && board.At(cell) != EntityType.Block;

    private static bool IsFree(LevelBoard board, Point cell) => board.At(cell) == EntityType.None;

    /// <summary>
    /// Runs for each tunnel, so a pair is tested from both ends. The link must be mutual: each
    /// mouth names the other's row and column.
    /// </summary>
    private static void CheckTunnel(LevelBoard board, Element tunnel)
    {
        var link = new Point(tunnel.Numbers[2], tunnel.Numbers[3]);
        Element? partner = board.Of(EntityType.Tunnel).FirstOrDefault(other => other != tunnel && other.Cell == link);
        if (partner == null || new Point(partner.Numbers[2], partner.Numbers[3]) != tunnel.Cell)
        {
            board.Need(false, tunnel.Cell, "a tunnel without its partner");
            return;
        }
        board.Need(IsFree(board, tunnel.Cell), tunnel.Cell, "something stands in a tunnel");
        // Out of the partner and on: that way must not lead back into this mouth.
        Direction way = partner.Direction.Reverse();
        Point cell = link.Go(way);
        // Driving straight on ends at a hole or block at the latest. If this mouth is in column 5
        // and its partner in column 1 of the same row, a car sent out towards column 5 enters here
        // again, and so on without end.
        for (; IsOpen(board, cell); cell = cell.Go(way))
            board.Need(cell != tunnel.Cell || way != tunnel.Direction, tunnel.Cell, "a pair of tunnels drives cars round for ever");
    }
}
