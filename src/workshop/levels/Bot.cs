using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>Plays levels again and again, and tells how often it wins.</summary>
/// <param name="Care">How often, from 0 to 1, it looks where a car would match instead of sending it anywhere.</param>
internal sealed record Bot(string Name, float Care)
{
    public static readonly Bot[] All = [new("careless", 0), new("ordinary", 0.85f), new("careful", 1)];

    /// <param name="read">Reads the level anew: a game changes it.</param>
    public string Play(Func<LevelData> read, int games)
    {
        int wins = 0;
        int movesLeft = 0;
        for (int game = 0; game < games; game++)
        {
            Stage.Open(game + 1);
            var level = new ScriptedLevel(read());
            while (level.State == LevelState.Playing)
                Send(level);
            if (level.State != LevelState.Won)
                continue;
            wins++;
            movesLeft += level.Moves;
        }
        return $"{Name} {(float)wins / games:0.00} ({(wins == 0 ? 0 : (float)movesLeft / wins):0.0} left)";
    }

    /// <summary>The launch pad that it would press; none when all are taken.</summary>
    public Cell? Choose(Board board, CarType car)
    {
        var pads = new List<Cell>();
        board.BrowseCells(cell =>
        {
            if (cell.GetDeployDirection() != Direction.None)
                pads.Add(cell);
            return true;
        });
        pads.Swap();
        return Stage.Random.Value < Care ? pads.MaxBy(pad => Rate(board, pad, car)) : pads.FirstOrDefault();
    }

    private void Send(ScriptedLevel level)
    {
        CarType car = level.TakeNextCar();
        Cell pad = Choose(level.Board, car)!;
        level.Deploy(pad.Row, pad.Column, car);
    }

    /// <summary>How good a pad is: a match counts, beside a goal most of all; a car that drives off is lost.</summary>
    private static float Rate(Board board, Cell pad, CarType car)
    {
        Direction way = pad.GetDeployDirection();
        Cell end = board.GetEndCell(pad, way, car.ToSpecialCarType(), out Cell last, out way);
        end = last;
        EntityColor color = car == CarType.Joker ? Joker.GetChangeColor(end, way) : car.GetEntityColor();
        var cars = new List<Car>();
        if (!board.GetMatchingCars(color, way, end.Row, end.Column, cars))
            return end.IsExit(way) ? -1 : CountBeside(board, end, cell => cell.GetCar()?.Color == color) - 0.1f;
        return 10 + cars.Count + 5 * cars.Select(match => match.Cell!).Append(end).Sum(cell => CountBeside(board, cell, beside => beside.Object?.Target == true));
    }

    private static int CountBeside(Board board, Cell cell, Func<Cell, bool> accept)
    {
        int count = 0;
        board.BrowseNeighbourCells(cell.Row, cell.Column, (beside, _) =>
        {
            count += accept(beside) ? 1 : 0;
            return true;
        });
        return count;
    }
}
