using Tesmer;

namespace TootleTown.Workshop.Levels;

/// <summary>Plays levels as a player of some kind would.</summary>
/// <param name="Care">How often, from 0 to 1, it looks where a car would match instead of sending it anywhere.</param>
/// <param name="Tries">How many moves it tries out in its mind before it makes one.</param>
/// <param name="Depth">How many moves it looks beyond each.</param>
internal sealed record Bot(string Name, float Care, int Tries = 0, int Depth = 0)
{
    /// <summary>Nobody watches them.</summary>
    public const int FramesPerSecond = 20;

    public static readonly Bot Ordinary = new("ordinary", 0.95f, Tries: 4, Depth: 1);

    public static readonly Bot[] All = [new("careless", 0.8f), Ordinary, new("expert", 1, Tries: 12, Depth: 4)];

    private Random _random = new(1);

    /// <summary>Plays a level again and again.</summary>
    /// <param name="read">Reads the level anew: a game changes it.</param>
    /// <param name="hasGarage">Players have opened the garage by the time they come to the level.</param>
    /// <param name="variant">Which of the level's kinder boards it plays; 0 for none.</param>
    /// <returns>The games that it won: their scores, with the points for the moves that were left, and those moves.</returns>
    public List<(int Score, int MovesLeft)> Win(Func<LevelData> read, bool hasGarage, int games, int variant = 0)
    {
        // Whatever it has played before: the same level always has the same odds.
        _random = new Random(1);
        var wins = new List<(int, int)>();
        for (int game = 1; game <= games; game++)
        {
            ScriptedLevel level = Tries == 0 ? Play(Begin(game, [])) : PlayThoughtfully(moves => Begin(game, moves));
            if (level.State == LevelState.Won)
                wins.Add((level.Score + level.Moves * MainGameConfig.Instance.ScorePerMove, level.Moves));
        }
        return wins;

        // Begins a game again and makes the same moves: chance repeats itself too.
        ScriptedLevel Begin(int seed, IEnumerable<Point> moves)
        {
            Stage.Open(seed);
            var level = new ScriptedLevel(read(), hasGarage, variant, FramesPerSecond);
            foreach (Point move in moves)
                level.Deploy(move.Row, move.Column, level.TakeNextCar());
            return level;
        }
    }

    public ScriptedLevel Play(ScriptedLevel level)
    {
        while (level.State == LevelState.Playing)
        {
            CarType car = level.TakeNextCar();
            if (Choose(level.Board, car) is not { } pad)
                break;
            level.Deploy(pad.Row, pad.Column, car);
        }
        return level;
    }

    /// <summary>The launch pad that it would press; none when all are taken.</summary>
    public Cell? Choose(Board board, CarType car, bool isWorst = false) => isWorst ? Rank(board, car).LastOrDefault() : Rank(board, car).FirstOrDefault();

    /// <summary>The same in a game that runs, after it has tried them out in another one.</summary>
    public Cell? Choose(MainGame game)
    {
        Cell[] pads = [.. Rank(game.Board, game.CurrentCarType).Take(Tries)];
        return pads.Length < 2 ? pads.FirstOrDefault() : SecondGame.Choose(game, pads);
    }

    private ScriptedLevel PlayThoughtfully(Func<IEnumerable<Point>, ScriptedLevel> begin)
    {
        var moves = new List<Point>();
        while (true)
        {
            ScriptedLevel level = begin(moves);
            if (level.State != LevelState.Playing)
                return level;
            Point[] pads = [.. Rank(level.Board, level.TakeNextCar()).Take(Tries).Select(pad => new Point(pad.Row, pad.Column))];
            if (pads.Length == 0)
                return level;
            moves.Add(pads.MaxBy(pad => LookAhead(begin(moves.Append(pad)))));
        }
    }

    /// <summary>Goes on for some moves without much thought, and judges where that leads.</summary>
    /// <param name="next">The first car to come, if it is known and nothing special comes before it.</param>
    public float LookAhead(ScriptedLevel level, CarType next = CarType.None)
    {
        float now = Judge(level);
        for (int i = 0; i < Depth && level.State == LevelState.Playing; i++)
        {
            CarType car = level.TakeNextCar();
            if (i == 0 && next != CarType.None && car.IsColorCar())
                car = next;
            if (Choose(level.Board, car) is not { } pad)
                break;
            level.Deploy(pad.Row, pad.Column, car);
        }
        return 0.3f * now + Judge(level);
    }

    /// <summary>How good a board looks: near the goal, with room, with free ways for what has to leave or land, and with cars that can match beside what the goal asks for.</summary>
    private static float Judge(ScriptedLevel level)
    {
        if (level.State != LevelState.Playing)
            return level.State == LevelState.Won ? 1000 + 20 * level.Moves : -300 - 50 * level.Goal;
        Board board = level.Board;
        var ways = new GoalWays(board);
        float worth = -20 * level.Goal - 8 * ways.BlockedCount;
        var cars = new List<Car>();
        board.BrowseCells(cell =>
        {
            if (cell.HasCar())
                worth -= 0.7f;
            if (IsWanted(board, cell, ways))
                worth += 6 * cell.Object!.Hits;
            if (cell.GetDeployDirection() == Direction.None)
                return true;
            worth += 0.3f;
            foreach (EntityColor color in Enums.EntityColors)
            {
                var forecast = new Forecast(cell, color.ToCarType());
                if (forecast.GetMatchingCars(cars))
                    worth += 1 + 2 * cars.Select(car => car.Cell!).Append(forecast.End).Sum(place => GetHelp(board, place, forecast.Color, ways));
            }
            return true;
        });
        return worth;
    }

    /// <summary>The free launch pads, the best first.</summary>
    private IEnumerable<Cell> Rank(Board board, CarType car)
    {
        var pads = new List<Cell>();
        var ways = new GoalWays(board);
        board.BrowseCells(cell =>
        {
            if (cell.GetDeployDirection() != Direction.None)
                pads.Add(cell);
            return true;
        });
        Cell[] shuffled = [.. pads.OrderBy(_ => _random.Next())];
        return _random.NextDouble() < Care ? shuffled.OrderByDescending(pad => Rate(board, pad, car, ways)) : shuffled;
    }

    /// <summary>How good a pad is: a match counts, and one that helps the goal most of all; a car that drives off is lost.</summary>
    private static float Rate(Board board, Cell pad, CarType car, GoalWays ways)
    {
        var forecast = new Forecast(pad, car);
        (Cell end, EntityColor color) = (forecast.End, forecast.Color);
        if (car is CarType.Clown or CarType.PoliceCar)
            return RateSpecial(board, pad, end, car, ways);
        var cars = new List<Car>();
        if (forecast.GetMatchingCars(cars))
            return 10 + cars.Count + 8 * cars.Select(match => match.Cell!).Append(end).Distinct().Sum(cell => GetHelp(board, cell, color, ways));
        // A car that drives off costs a move, but one that only stands in the way costs more. Where few cars are left, only those that stay can ever match.
        if (forecast.Leaves)
            return IsCrowded(board) ? 0.5f : -3;
        // Two of a colour side by side prepare the next match.
        int same = CountBeside(board, end, cell => cell.GetCar() is { CanMatch: true } beside && beside.Color == color);
        float worth = end == pad ? same - 4 : 1.5f * same - 0.2f + 0.05f * pad.GetDistance(end);
        return ways.Contains(end) ? worth - 3 : worth;
    }

    /// <summary>How much it helps the goal when a car leaves a cell.</summary>
    private static int GetHelp(Board board, Cell cell, EntityColor color, GoalWays ways)
    {
        int help = cell.GroundAbove is Snow ? 1 : 0;
        if (ways.Contains(cell))
            help++;
        if (board.TargetType == TargetType.PlantGrass && (cell.GroundAbove is Grass || CountBeside(board, cell, beside => beside.GroundAbove is Grass) > 0))
            help++;
        help += CountBeside(board, cell, beside => IsWanted(board, beside, ways) && !beside.HasEntityAbove(EntityType.Container)
            && beside.Object!.Color.IsNoneOrEquals(color));
        return help;
    }

    /// <summary>Whether the goal asks for hits on what stands there. What drives by itself needs none.</summary>
    private static bool IsWanted(Board board, Cell cell, GoalWays ways) => cell.Object is { } thing and not Carriage and not Vehicle { MoveEnabled: true }
        && (thing.Target || thing.Type == board.TargetType.GetEntityType() || ways.Contains(cell) && !cell.HasCar());

    /// <summary>Whether there are so many cars that room is worth more than one more of them.</summary>
    private static bool IsCrowded(Board board)
    {
        int free = 0;
        board.BrowseCells(cell =>
        {
            free += cell.HasObject() || cell.GetDeployer() != null ? 0 : 1;
            return true;
        });
        return board.Cars.Count >= free;
    }

    private static float RateSpecial(Board board, Cell pad, Cell end, CarType car, GoalWays ways)
    {
        if (car == CarType.Clown)
            return 8 + 4 * CountBeside(board, end, cell => IsWanted(board, cell, ways) || ways.IsBlocked(cell)) + CountBeside(board, end, cell => cell.HasCar());
        int targets = 0;
        for (Cell? cell = pad; cell != null; cell = board.GetNeighbourCell(cell, pad.GetDeployDirection()))
            targets += IsWanted(board, cell, ways) || ways.IsBlocked(cell) || cell.GroundAbove is Snow ? 1 : 0;
        return 8 + 4 * targets;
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
