/*
 * Runs the turns of a level as a loop of callbacks. OnNewMove takes a car into the hand,
 * OnShowCarFinished checks the moves, and OnActive opens the board to the player. Deploy closes it
 * again, the car flies and arrives, and OnBoardUpdateFinished leads by way of the combo banner to
 * a win or the next turn. A booster takes a shorter way back: it spends no move and returns to
 * OnActive with a car in hand. Tutorial lessons can step in between through Teach, which is why
 * most steps pass on what comes next.
 */
namespace Tesmer;

// One move after another: a car comes into the player's hand, they send it, the board settles.
public sealed partial class MainGame
{
    private const float NoMovesDelay = 0.5f;
    private const float FlightTime = 1;

    /// <summary>
    /// True from sending a car until the board has settled. The field below is not cleared with it,
    /// and so tells whether anything has been sent yet.
    /// </summary>
    private bool _isDeployed;
    private bool _isDeployedCar;
    /// <summary>
    /// The booster whose car is under way, or null when the car came from the moves. OnPassFinished
    /// chooses the way on by it and then clears it.
    /// </summary>
    private BoosterButton? _deployedBooster;
    private int _carsLastTurn;

    /// <summary>The car that a press on a launch pad sends now.</summary>
    public CarType CurrentCarType => _boosters?.Selected?.SpecialCarType.ToCarType() ?? Cars.InHand.CarType;

    /// <summary>Not when the player sent a booster.</summary>
    public bool DeployedFromMoves => _deployedBooster == null;

    public int StartMoves { get; private set; }

    /// <summary>
    /// Extra moves count as part of the supply: with 20 at the start, 5 extra and 3 left, 22 are
    /// used.
    /// </summary>
    public int UsedMoves => StartMoves + _report.Data.ExtraMoves - RemainingMoves;

    /// <summary>The moves that are left. What is added counts as extra.</summary>
    public int RemainingMoves
    {
        get => _moveController?.Moves ?? 0;
        set
        {
            // Must come before SetMoves, as it compares with the old number. Going from 2 to 7
            // notes 5 extra moves; going from 2 to 1 notes none.
            _report.Data.ExtraMoves += Math.Max(value - RemainingMoves, 0);
            _moveController!.SetMoves(value);
        }
    }

    public EntityColor GetRandomColor() => Cars.GetRandomColor();

    public void OnSpecialCarMerged(SpecialCarType specialCarType)
    {
        Cars.Merge(specialCarType);
        _moveController?.OnSpecialCarMerged(specialCarType);
    }

    /// <summary>
    /// The lesson is asked first, then the beginner's checker, then the aiming; the first that
    /// takes the press keeps it from the others. A press too soon after an impatient tap reaches
    /// none of them.
    /// </summary>
    public bool OnCellPressed(int row, int column) =>
        _sinceOpening >= Impatience
        && (Tutorial?.OnCellPressed(row, column) == true || _beginnerHelp?.Checker.OnCellPressed(row, column) == true
            || _deployController?.OnTouchPressed(row, column) == true);

    public bool OnCellMoved(int row, int column) => _beginnerHelp?.Checker.OnCellMoved() == true || _deployController?.OnTouchMoved(row, column) == true;

    public void OnCellReleased(int row, int column)
    {
        bool isTaken = Tutorial?.OnCellReleased(row, column) == true || _beginnerHelp?.Checker.OnCellReleased(row, column) == true
            || _deployController?.OnTouchReleased(row, column) == true;
        // Outside lessons the checker also hears of a release that nobody took.
        if (!isTaken && Tutorial == null)
            _beginnerHelp?.Checker.OnTouchReleased(row, column);
    }

    /// <summary>Sends a car from a launch pad: the special car that the player has chosen, else the one in hand, which costs a move.</summary>
    /// <param name="isTutorialBooster">The special car is a present.</param>
    public void Deploy(int row, int column, bool isTutorialBooster = false)
    {
        // The row and column must name a cell of the board. A cell without a launch direction, or
        // an empty hand, ends the call before anything has changed.
        Cell cell = Board.GetCell(row, column)!;
        Direction direction = cell.GetDeployDirection();
        CarType car = CurrentCarType;
        if (direction == Direction.None || car == CarType.None)
            return;
        SoundManager.ReplaySound("Deploy");
        (_isDeployed, _isDeployedCar) = (true, true);
        SetInteractable(false);
        SetIdle(false);
        _idleController!.Forget();
        // Kept here for the flight and for OnPassFinished, before UseBooster tells the boosters
        // that theirs was sent. The car was read above for the same reason.
        _deployedBooster = _boosters!.Selected;
        if (_deployedBooster == null)
            _report.NoteDeploy(row, column);
        else
            UseBooster(_deployedBooster, isTutorialBooster);
        Teach(
            (lesson, next) => lesson.OnStartDeployCar(() =>
            {
                Highlights.UnhighlightAll();
                MoveController.ResetSortingOrder();
                next();
            }),
            () =>
            {
                Board.OnDeployCar(direction);
                _entrance.Show(car.ToSpecialCarType(), () => Fly(car, cell, direction));
            });
    }

    /// <summary>Puts another car into the player's hand.</summary>
    public void SetMoveCar(MoveCarData car)
    {
        // Ignored outside the player's turn. There is no callback, because the turn is already
        // running.
        if (Board.Interactable)
            ShowCar(car, null);
    }

    private void UseBooster(BoosterButton booster, bool isPresent)
    {
        // A present is neither reported nor taken from the player's stock, but the boosters are
        // told of the launch either way.
        if (!isPresent)
        {
            _report.NoteUsed(booster);
            booster.Use();
        }
        _boosters!.OnDeploy();
    }

    private void Fly(CarType car, Cell pad, Direction direction)
    {
        // A booster's car starts at its button, and the car in hand stays for the same move.
        if (_deployedBooster != null)
        {
            CarFlight.Start(Effects, car, _deployedBooster.Transform.Position, pad.Position, direction, () => Arrive(car, pad, direction));
            return;
        }
        MoveCarData sent = Cars.Send();
        _moveController!.Deploy(sent.CarType, pad.Position, direction, () =>
        {
            // The move is spent on landing, not at the start, and before Arrive, so that whatever
            // the new car sets off already sees the lower number.
            RemainingMoves--;
            _report.NoteSent(sent);
            Arrive(car, pad, direction);
        });
    }

    private void Arrive(CarType car, Cell pad, Direction direction)
    {
        if (car.IsColorCar())
            Stage.Sound.Play("CarDeploy");
        // What the board creates may not be a Car; then no animation plays and the beginner's help
        // is told null.
        var arrived = Board.CreateCar(pad.Row, pad.Column, car, direction) as Car;
        arrived?.Play("Deploy");
        _beginnerHelp?.OnCarSent(arrived);
    }

    private void OnNewMove()
    {
        _report.TellFirstMoves(Level, StartMoves - RemainingMoves, Board);
        Teach(static (lesson, next) => lesson.OnNewMove(next), TakeCar);
    }

    private void TakeCar()
    {
        switch (Cars.ChooseSource(Garage is { CanSpawn: true }))
        {
            case MoveCarSourceType.Garage:
                TakeFromGarage(OnShowCarFinished);
                break;
            case MoveCarSourceType.Merged:
                // The merged car is already in hand, so nothing is popped and only the card
                // changes.
                _moveController!.ShowSpecial(Cars.InHand.SpecialCarType);
                OnShowCarFinished();
                break;
            default:
                MoveCarData car = Cars.Pop();
                // The very first car comes without a wait.
                DelayCall(_isDeployedCar ? MainGameConfig.Instance.CarSpawnDelayTime : 0, () => ShowCar(car, OnShowCarFinished));
                break;
        }
    }

    private void TakeFromGarage(Callback callback) => Garage!.SpawnSpecialCar(_moveController!.CarStartPosition, type =>
        ShowCar(new MoveCarData(type.ToCarType(), MoveCarSourceType.Garage), callback));

    private void ShowCar(MoveCarData car, Callback? callback)
    {
        Cars.Take(car);
        _idleController!.Forget();
        // The first car needs no spawning on the card, so the flag is used up and the callback
        // runs at once. Later cars take the way through SpawnCar.
        if (!_isFirstCarShown)
        {
            _moveController!.SpawnCar(car, callback);
            return;
        }
        _isFirstCarShown = false;
        callback?.Invoke();
    }

    private void OnShowCarFinished()
    {
        _report.NoteMove(Board, RemainingMoves, Cars.InHand.CarType);
        // The moves are checked only now, with the next car already in hand. If the player gets
        // more moves, KeepPlaying can therefore go straight to OnStartMove.
        Teach(static (lesson, next) => lesson.OnShowCarFinished(next), () =>
        {
            if (RemainingMoves > 0)
                OnStartMove();
            else if (Board.IsOutOfSpace())
                LoseOutOfSpace();
            else
            {
                _moveController!.ShowNoMoves();
                ShowNoMoreMoves(NoMovesDelay);
            }
        });
    }

    private void OnStartMove() => Board.OnStartMove(() => Teach(static (lesson, next) => lesson.OnStartMove(next), () =>
    {
        // Checked here too, because this step is also reached with moves left and after moves were
        // added.
        if (Board.IsOutOfSpace())
        {
            LoseOutOfSpace();
            return;
        }
        OnActive();
        Board.Events.Broadcast(MainGameEventID.MoveStarted);
        _beginnerHelp?.GiveOwedHint();
    }));

    /// <summary>More moves wouldn't help: there is no pad left to send a car from.</summary>
    private void LoseOutOfSpace() => PanelHelper.ShowLevelMessage(TextID.Out_Of_Space, _levelData.TargetType, () => OnLose(0));

    /// <summary>The player's turn.</summary>
    private void OnActive()
    {
        // Counting starts anew with each turn of the player, also after a booster, so the banner
        // rates a single launch.
        _carsLastTurn = 0;
        Cutscenes.Preload(Cars.InHand.SpecialCarType);
        SetInteractable(true);
        SetIdle(true);
        SetupHintBooster();
    }

    /// <summary>The move goes on with the car in hand: none was spent.</summary>
    private void OnBoosterFinished()
    {
        UpdateCars();
        // A special car from the garage may take the place of an ordinary car in hand, but not of
        // another special one.
        if (Garage is { CanSpawn: true } && !Cars.InHand.IsSpecialCar)
            TakeFromGarage(OnActive);
        else
            OnActive();
    }

    /// <summary>Cars whose colour has left the board are exchanged.</summary>
    private void UpdateCars()
    {
        Cars.Update();
        if (Cars.IsOutdated)
            ShowCar(Cars.Pop(), null);
    }

    private void OnCarRemoved(Car car, CarRemovedType removedType)
    {
        if (removedType is CarRemovedType.Exited or CarRemovedType.DestroyedBySpecialCar)
            _carsLastTurn++;
    }

    private void OnBoardUpdateFinished()
    {
        // The board can also settle without a launch; such updates don't end a turn. Clearing the
        // flag keeps a later update from ending the same launch twice.
        if (!_isDeployed)
            return;
        _isDeployed = false;
        _comboBanner?.Skip();
        _comboBanner = ComboBanner.Show(Configs.GetComboCar(_carsLastTurn), Board.Transform.Position, OnPassFinished);
    }

    private void OnPassFinished()
    {
        if (_deployedBooster == null)
        {
            OnTurnFinished();
            return;
        }
        // Cleared before going on, so that DeployedFromMoves holds again for the next car.
        _deployedBooster = null;
        if (Board.TargetController.Finished)
            OnWin();
        else
            OnBoosterFinished();
    }

    private void OnTurnFinished()
    {
        UpdateCars();
        Board.Events.Broadcast(MainGameEventID.TurnFinished);
        // While collected targets are still on their way, the check waits for their flight.
        DelayCall(Board.TargetController.CollectTargetCount > 0 ? FlightTime : 0, () =>
        {
            // The goal comes before the count of moves, which is looked at only after the next car
            // is shown. So the last move can still win.
            if (Board.TargetController.Finished)
                OnWin();
            else if (_beginnerHelp != null)
                _beginnerHelp.Check(OnNewMove);
            else
                OnNewMove();
        });
    }
}
