namespace Tesmer;

/// <summary>
/// The board on which a level is played. After every change it settles: vehicles drive until nothing moves, groups leave one
/// at a time, and again, until a pass changes nothing. Only then it reads the player's touches.
/// </summary>
public sealed partial class Board : BaseBoard<Cell>, ITapListener
{
    private readonly WaitList _matchingWaitList = new();
    private readonly TaskList _onLayoutFinishedTasks = new();
    private readonly TaskList _onStartMoveTasks = new();
    private readonly TaskList _onCheckMatchingFinishedTasks = new();
    private readonly TaskList _onFinishedTasks = new();

    private SequenceMoveController? _carMoveController;
    private Action<Callback<bool>>? _checkTargetsHandler;
    private bool _isDirtyProcess;
    private bool _isPassWaiting;
    private bool _isCheckFinished;

    /// <summary>The board of the level that is played.</summary>
    public static Board? Instance => MainGame.Instance?.Board.OrNone();

    /// <summary>What is played on it.</summary>
    public IGame Game { get; private set; } = null!;

    /// <summary>What the level asks for.</summary>
    public TargetType TargetType { get; private set; } = TargetType.None;

    /// <summary>While set, nothing on the board goes on: the level has ended.</summary>
    public bool Paused { get; set; }

    /// <summary>From the first change of a turn until all of it has settled.</summary>
    public bool Processing { get; private set; }

    /// <summary>Nothing on the board is under way, and nothing waits to begin.</summary>
    public bool IsSettled => !Processing && !_isDirtyProcess;

    /// <summary>Set by a step at the end of a turn that changed the board: it settles once more.</summary>
    public bool DirtyOnFinished { get; set; }

    /// <summary>Decides what happens on the board, whatever else asks the stage for random numbers meanwhile.</summary>
    public Chance Random { get; private set; } = null!;

    public void Construct(IGame game, TargetController targetController) => (Game, TargetController) = (game, targetController);

    /// <summary>Adds a step of the show with which the board opens. Each step is given what it must call once when it is done.</summary>
    public Board AddTaskOnLayoutFinished(Action<Callback> task, int priority) => Add(_onLayoutFinishedTasks, task, priority);

    /// <summary>Adds a step before each move of the player.</summary>
    public Board AddTaskOnStartMove(Action<Callback> task, int priority) => Add(_onStartMoveTasks, task, priority);

    /// <summary>Adds a step after the groups of each pass have left.</summary>
    public Board AddTaskOnCheckMatchingFinished(Action<Callback> task, int priority) => Add(_onCheckMatchingFinishedTasks, task, priority);

    /// <summary>Adds a step at the end of each turn in which a car was sent.</summary>
    public Board AddTaskOnFinished(Action<Callback> task, int priority) => Add(_onFinishedTasks, task, priority);

    /// <summary>Lets the goal act when the board has settled. It tells whether it changed the board. The last handler counts.</summary>
    public Board SetCheckTargets(Action<Callback<bool>> handler)
    {
        _checkTargetsHandler = handler;
        return this;
    }

    /// <summary>Something on the board changed.</summary>
    public void SetDirty() => _isDirtyProcess = true;

    /// <summary>Runs the steps that come before each move of the player.</summary>
    public void OnStartMove(Callback callback)
    {
        Processing = true;
        _onStartMoveTasks.Exec(() =>
        {
            Processing = false;
            callback();
        });
    }

    /// <summary>A car is about to be sent.</summary>
    public void OnDeployCar(Direction direction)
    {
        _isCheckFinished = true;
        ExitCount = 0;
        StopHighlightDeployers();
        _carMoveController!.SetDeployDirection(direction);
    }

    /// <summary>Calls back by the game's time.</summary>
    public void DelayCall(float delay, Callback callback) => Game.DelayCall(delay, callback);

    protected override void OnFirstFrame() =>
        Events.AddListener<Car, CarRemovedType>(MainGameEventID.CarRemoved, OnCarRemoved);

    protected override void OnFrame()
    {
        if (Paused)
            return;
        if (_isPassWaiting)
            DoProcess();
        else if (!Processing && _isDirtyProcess)
            DoProcess();
        else if (!Processing)
            UpdateInput();
    }

    private Board Add(TaskList list, Action<Callback> task, int priority)
    {
        list.Add(task, priority);
        return this;
    }

    /// <summary>Begins a pass, or leaves that to the next frame while something is under way.</summary>
    private void DoProcess()
    {
        _isPassWaiting = !_matchingWaitList.IsDone() || !_carMoveController!.Finished;
        if (_isPassWaiting)
            return;
        _isDirtyProcess = false;
        Processing = true;
        _carMoveController!.TryMove(isMoved =>
        {
            if (isMoved)
                StartCount = 0;
            CheckMatchings();
        });
    }

    private void OnCheckMatchingFinished() => _onCheckMatchingFinishedTasks.Exec(() =>
    {
        if (_isDirtyProcess)
            DoProcess();
        else if (_checkTargetsHandler == null)
            OnFinished();
        else
            _checkTargetsHandler(OnTargetsChecked);
    });

    private void OnTargetsChecked(bool isChanged)
    {
        if (isChanged)
            DoProcess();
        else
            OnFinished();
    }

    private void OnFinished()
    {
        if (!_isCheckFinished)
        {
            Complete();
            return;
        }
        _isCheckFinished = false;
        _onFinishedTasks.Exec(() =>
        {
            if (!DirtyOnFinished)
            {
                Complete();
                return;
            }
            DirtyOnFinished = false;
            DoProcess();
        });
    }

    private void Complete()
    {
        UpdateColor();
        Processing = false;
        Events.Broadcast(MainGameEventID.BoardUpdateFinished);
    }
}
