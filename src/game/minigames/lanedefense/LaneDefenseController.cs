/*
 * Runs a defence game on a board of 8 by 8 cells, where a queue of car waves feeds six lanes from
 * the left. LoadLevelData fills the queue and OnBoardLoaded makes the view and the blockers; both
 * have to come before the first Advance, which brings the opening waves. After that each turn ends
 * in OnTurnFinished, where the damage flag set by board events and the column of the foremost car
 * decide whether the waves wait, advance or win. Each way through a turn hands control back by its
 * callback, except a loss, which ends in a message.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// Waves of locked cars come in from the left, column by column, in each turn without a match. The player stops them with cars of
/// their colours, before they reach the other side.
/// </summary>
public sealed class LaneDefenseController : MiniGameController
{
    /// <summary>
    /// A blank line parts two lists, a line is one wave, and its items are the lanes from top to
    /// bottom. Line ends must be a plain \n, for with \r\n the lists would not be parted.
    /// </summary>
    internal const string Waves = "levels/LaneDefense/waves.txt";

    private const int MoveCount = 30;
    private const int GarageMana = 10;
    private const int BoardSize = 8;

    /// <summary>Cars drive in the rows from the second to the last but one, and come as far as the last column but one.</summary>
    private const int FirstLane = 1, LastLane = BoardSize - 2, LastColumn = BoardSize - 2;

    /// <summary>The first waves stand on the board when the game begins, and the player never finds fewer columns taken.</summary>
    private const int InitWave = 3, MinColumn = 3;

    /// <summary>After everything else that a turn brings.</summary>
    private const int TurnPriority = 1000;

    private const float MoveDuration = 0.2f;
    private const float AfterInit = 0.5f;
    private const float GameOverDelay = 0.5f;
    private const float BlinkTime = 0.1f;

    private readonly Queue<string> _waves = [];
    /// <summary>
    /// One for each lane, in column 0, kept so that Advance can change them when the last wave has
    /// come.
    /// </summary>
    private readonly List<MoveBlocker> _blockers = [];
    private LaneDefenseView _view = null!;
    /// <summary>
    /// Cleared when a move starts, and set by a match anywhere on the board or by a car that a
    /// special car destroys.
    /// </summary>
    private bool _isDamaged;

    /// <summary>How many waves have come.</summary>
    public int SpawnedWaveCount { get; private set; }

    public override Vector2 BoardOffset => new(Configs.BoardCellSize / 2, 0);

    private static Board Board => Game.Board;

    /// <summary>The column of the foremost car; less than 0 for none.</summary>
    private static int Front
    {
        // Looks from column 6 to the left and stops at the first one taken: cars in columns 0 and
        // 4 give 4, empty lanes give -1.
        get
        {
            int column = LastColumn;
            while (column >= 0 && !GetColumn(column).Any())
                column--;
            return column;
        }
    }

    /// <summary>Launch pads above, below and to the right of empty lanes, and one of the lists of waves.</summary>
    public override LevelData LoadLevelData()
    {
        // Without TrimEnd a line break at the end of the text would count as one more wave,
        // without cars.
        string[] lists = Assets.Text(Waves).TrimEnd().Split("\n\n");
        foreach (string wave in lists[Stage.Random.Range(0, lists.Length)].Split('\n'))
            _waves.Enqueue(wave);
        LevelData level = LevelData.Create(BoardSize, BoardSize);
        level.TargetType = TargetType.None;
        level.TargetCount = 0;
        level.MoveCount = MoveCount;
        level.GarageMana = GarageMana;
        (level.CarRates, level.SpecialCarRates) = ([1, 0, 1, 1, 0], [1, 1, 1]);
        for (int row = FirstLane; row <= LastLane; row++)
            level.Cells[row, 0] = "";
        (level.Cells[0, 0], level.Cells[BoardSize - 1, 0]) = (level.Cells[0, 1], level.Cells[BoardSize - 1, 1]);
        return level;
    }

    public override void Init()
    {
        base.Init();
        Board.Events.AddListener(MainGameEventID.BoardLoaded, OnBoardLoaded);
        Board.Events.AddListener(MainGameEventID.MoveStarted, () => _isDamaged = false);
        Board.Events.AddListener<List<Car>>(MainGameEventID.Matching, _ => OnDamaged());
        Board.Events.AddListener<Car, CarRemovedType>(MainGameEventID.CarRemoved, (_, removedType) =>
        {
            if (removedType == CarRemovedType.DestroyedBySpecialCar)
                OnDamaged();
        });
        // The callback waits until the three opening waves have arrived, and half a second more.
        Board.SetHighlightTargets(callback => Advance(InitWave, () => Game.DelayCall(AfterInit, callback)));
        Board.AddTaskOnFinished(OnTurnFinished, TurnPriority);
    }

    /// <summary>
    /// Reads the cells only while it is enumerated, so whoever moves the entities meanwhile needs a
    /// list of them first.
    /// </summary>
    private static IEnumerable<Entity> GetColumn(int column)
    {
        for (int row = FirstLane; row <= LastLane; row++)
            if (Board.GetCell(row, column)?.Object is { } entity)
                yield return entity;
    }

    /// <summary>
    /// Other entities than vehicles get no lock, though Advance moves them just the same.
    /// </summary>
    private static void Lock(Entity entity)
    {
        if (entity is not Vehicle vehicle)
            return;
        vehicle.IncreaseMoveDisabled();
        EntityFactory.AddPart(vehicle.Object, "fixtures/conveyor-lock", 9);
    }

    private void OnBoardLoaded()
    {
        _view = new StageObject("Lanes", Board.Transform).Add<LaneDefenseView>(static view =>
        {
            view.Board = Board;
            view.FirstLane = FirstLane;
            view.LastLane = LastLane;
            view.LastColumn = LastColumn;
        });
        for (int row = FirstLane; row <= LastLane; row++)
            _blockers.Add(Board.CreateEntity<MoveBlocker>(EntityFactory.Instance.Parts, row, 0, static blocker => blocker.Construct(Direction.Left)));
        for (int column = 0; column <= LastColumn; column++)
            foreach (Entity entity in GetColumn(column))
                Lock(entity);
    }

    private void OnDamaged()
    {
        _isDamaged = true;
        _view.ShowDamage();
    }

    /// <summary>Lets the waves come nearer, unless something has hit them and enough of them are there.</summary>
    private void OnTurnFinished(Callback goOn)
    {
        int front = Front;
        // After the last wave the cars stay where they are, and a turn can no longer end in defeat
        // here.
        if (_waves.Count == 0)
        {
            goOn();
        }
        else if (_isDamaged && front >= MinColumn - 1)
        {
            // A hit holds the waves back only while column 2 or a later one is taken; with fewer
            // they advance all the same.
            CheckWarning();
            goOn();
        }
        else if (!_isDamaged && front >= LastColumn)
        {
            // goOn is not called: the message gets the game's own callback for what follows.
            ShowGameOver();
        }
        else
        {
            // A front of -1 asks for 3 columns, 0 for 2, and anything from 1 on for a single one,
            // which aims at a front in column 2 or beyond.
            Advance(Math.Max(MinColumn - 1 - front, 1), () =>
            {
                CheckWarning();
                goOn();
            });
        }
    }

    private void Advance(int columns, Callback callback)
    {
        // The foremost column goes first, so that each car finds its goal already left by the one
        // ahead. This also frees the columns on the left for the new waves.
        for (int column = LastColumn; column >= 0; column--)
            foreach (Entity entity in GetColumn(column).ToList())
                if (Board.GetCell(entity.Cell!.Row, column + columns) is { } goal)
                    Drive(entity, goal, columns);
        // The wave taken first goes farthest: three of them land in columns 2, 1 and 0. With fewer
        // left than columns, only those come.
        int count = Math.Min(_waves.Count, columns);
        for (int i = 0; i < count; i++)
            Spawn(_waves.Dequeue(), count - 1 - i, count);
        // Three columns take 0.6 seconds; the extra frame lets the drives end before the turn goes
        // on.
        Game.DelayCall(MoveDuration * columns + Constants.FrameTime, callback);
        _view.ShowWaves(_waves.Count);
        if (_waves.Count > 0)
            return;
        foreach (MoveBlocker blocker in _blockers)
            blocker.Construct(Direction.None);
    }

    private void Spawn(string wave, int column, int columns)
    {
        SpawnedWaveCount++;
        string[] cars = wave.Split(JsonHelper.ItemSeparator);
        for (int lane = 0; lane < cars.Length; lane++)
        {
            // An empty item leaves its lane free in this wave.
            if (cars[lane].Length == 0 || Board.CreateEntity(FirstLane + lane, column, cars[lane]) is not { } entity)
                continue;
            Lock(entity);
            Board.Clip(entity.Object);
            // The entity belongs to its cell at once; only its picture starts outside on the left
            // and drives in, clipped until it arrives.
            Vector3 place = entity.Transform.Position;
            entity.Transform.Position = place with { X = place.X - columns * Board.CellSize };
            entity.Object.PlayAction(Sequence.Create(
                Move.Create(entity.Object, entity.Transform.Position, place, MoveDuration * columns),
                CallFunc.Create(() => entity.SetMaskEnabled(false))));
        }
    }

    private static void Drive(Entity entity, Cell goal, int columns)
    {
        // Read before the cell changes, so that the drive starts where the car was seen.
        Vector3 place = entity.Transform.Position;
        entity.SetCell(goal);
        entity.Object.PlayAction(Move.Create(entity.Object, place, goal.Position, MoveDuration * columns));
    }

    /// <summary>
    /// A front in column 6 means that the next turn without damage loses, if waves are left.
    /// </summary>
    private void CheckWarning() => _view.SetWarning(Front >= LastColumn);

    private static void ShowGameOver()
    {
        Stage.Sound.Play("GameOver");
        foreach (Entity entity in GetColumn(LastColumn))
            entity.Object.PlayAction(Sequence.Create(
                Delay.Create(BlinkTime), CallFunc.Create(entity.Hide), Delay.Create(BlinkTime), CallFunc.Create(entity.Show)));
        Game.DelayCall(GameOverDelay, static () => PanelHelper.ShowLevelMessage("Game Over!", TargetType.HelpTrain, Game.OnShowNoMoreMovesCallback));
    }
}
