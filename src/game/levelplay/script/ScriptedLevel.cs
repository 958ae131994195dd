using System.Text;

namespace Tesmer;

/// <summary>A level without panels and without a player's time: tools and tests send the cars, and read what became of the board.</summary>
public sealed class ScriptedLevel
{
    /// <summary>No turn takes longer than this; one that does has lost its way.</summary>
    private const float MaxTurnSeconds = 300;

    private readonly float _frame;
    private readonly MainGame _game;
    private readonly Board _board;
    private readonly TargetController _counter;
    private readonly int _garageMana;
    private readonly RatedDecisionHelper? _garage;
    private int _mana;
    private bool _isMoveBegun;
    private bool _isSettled;

    /// <param name="level">Is changed by being played.</param>
    /// <param name="hasGarage">Cars that leave fill the level's garage, which then has the next car.</param>
    /// <param name="variant">Which of the kinder boards it has, as after several losses; 0 for none.</param>
    /// <param name="framesPerSecond">Boards end the same with fewer, and much sooner.</param>
    public ScriptedLevel(LevelData level, bool hasGarage = false, int variant = 0, int framesPerSecond = 60)
    {
        _frame = 1f / framesPerSecond;
        new StageObject("Camera").Add<Camera>();
        _game = new StageObject("Level").Add<MainGame>(game => game.GameController = new Rules());
        // Nobody points at anything: there is no need to look for what lies under the mouse.
        Stage.Pointers.Lock(_game);
        _board = new StageObject("Board").Add<Board>();
        _counter = new StageObject("Goal").Add<TargetController>();
        _counter.Transform.Position = new Vector3(0, 8, 0);
        _game.SetBoard(_board, _counter);
        Moves = level.MoveCount;
        _counter.Construct(_board.Events, level.TargetType, level.TargetCount);
        _board.Events.AddListener(MainGameEventID.BoardUpdateFinished, () => _isSettled = true);
        if (hasGarage && level.GarageMana > 0 && Array.Exists(level.SpecialCarRates, static rate => rate > 0))
        {
            (_garageMana, _garage) = (level.GarageMana, new RatedDecisionHelper(level.SpecialCarRates));
            _board.Events.AddListener<List<Car>>(MainGameEventID.Matching, cars => _mana += cars.Count(car =>
                cars.Count > Configs.MinMatching ? car.MoveEnabled : !car.Cell!.HasEntity(EntityType.Locker)));
        }
        bool isShown = false;
        _board.Load(level, variant, () => isShown = true);
        _board.SkipLayout();
        PassUntil(() => isShown);
        UpdateState();
    }

    /// <summary>How many cars were sent.</summary>
    public int Turn { get; private set; }

    /// <summary>How many may still be sent.</summary>
    public int Moves { get; private set; }

    /// <summary>What is still missing for the goal.</summary>
    public int Goal => Math.Max(_counter.TargetCount, 0);

    public LevelState State { get; private set; }

    public int Score => _game.Score;

    public Board Board => _board;

    /// <summary>The car that the player would be given now. Its move begins: arrows have turned before anybody thinks about where it would go.</summary>
    public CarType TakeNextCar()
    {
        CarType car = ChooseNextCar();
        BeginMove();
        return car;
    }

    private CarType ChooseNextCar()
    {
        SpecialCarType special = _game.Cars.Send().SpecialCarType;
        if (special == SpecialCarType.None && _garage != null && _mana >= _garageMana)
        {
            _mana -= _garageMana;
            special = (SpecialCarType)_garage.Select();
        }
        return special != SpecialCarType.None ? special.ToCarType() : _board.GetRandomColor().ToCarType();
    }

    /// <summary>Sends a car and lets the board settle. Answers why it can't, or nothing.</summary>
    public string? Deploy(int row, int column, CarType car)
    {
        if (_board.GetCell(row, column)?.GetDeployer() is not { } deployer)
            return $"there is no deployer at {row.ToText()} {column.ToText()}";
        BeginMove();
        if (deployer.Cell!.HasObject())
            return $"the deployer at {row.ToText()} {column.ToText()} is blocked";

        _isMoveBegun = _isSettled = false;
        _board.OnDeployCar(deployer.Direction);
        (Turn, Moves) = (Turn + 1, Moves - 1);
        _board.CreateCar(row, column, car, deployer.Direction);
        // Scores are shown one after another and may come later than the last car.
        PassUntil(() => _isSettled && _board.IsSettled && !_game.HasDelayCalls);
        _board.Events.Broadcast(MainGameEventID.TurnFinished);
        UpdateState();
        return null;
    }

    /// <summary>The state in a line, and the board row by row.</summary>
    public string Describe()
    {
        var text = new StringBuilder();
        text.Append($"turn {Turn.ToText()} score {Score.ToText()} moves {Moves.ToText()} goal {Goal.ToText()} state {State.ToString().ToLowerInvariant()}\n");
        for (int row = 0; row < _board.RowCount; row++)
        {
            for (int column = 0; column < _board.ColumnCount; column++)
                text.Append(column == 0 ? "" : LevelData.CellSeparator).Append(Describe(_board.Cells[row, column]));
            text.Append('\n');
        }
        return text.ToString();
    }

    /// <summary>Once for each move, also when the first deployer was refused.</summary>
    private void BeginMove()
    {
        if (_isMoveBegun)
            return;
        _board.OnStartMove(() => _isMoveBegun = true);
        PassUntil(() => _isMoveBegun);
        _board.Events.Broadcast(MainGameEventID.MoveStarted);
        // What came with the new move may have set cars free.
        PassUntil(() => _board.IsSettled);
    }

    private static string Describe(Cell? cell)
    {
        if (cell == null)
            return LevelData.NullCell;
        var entities = new List<string>();
        cell.BrowseEntities(entity =>
        {
            if (entity.Serialize() is { Length: > 0 } thing)
                entities.Add(thing + (entity.Hits > 0 ? $"*{entity.Hits.ToText()}" : ""));
            return false;
        });
        return string.Join(LevelData.EntitySeparator, entities);
    }

    private void UpdateState() => State = Goal == 0 ? LevelState.Won : Moves < 1 || _board.IsOutOfSpace() ? LevelState.Lost : LevelState.Playing;

    private void PassUntil(Func<bool> isOver)
    {
        for (float time = 0; !isOver(); time += _frame)
        {
            if (time > MaxTurnSeconds)
                throw new InvalidOperationException("a turn doesn't end");
            Stage.Step(_frame);
        }
    }

    /// <summary>The board is as its text says.</summary>
    private sealed class Rules : GameController
    {
        public override bool SwapColorEnabled => false;
    }
}
