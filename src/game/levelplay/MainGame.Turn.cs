namespace Tesmer;

// One move after another: a car comes into the player's hand, they send it, the board settles.
public sealed partial class MainGame
{
    private const float NoMovesDelay = 0.5f;
    private const float FlightTime = 1;

    private MoveCarData _moveCar = MoveCarData.None;
    private bool _isDeployed;
    private bool _isDeployedCar;
    private bool _isBoosterTurn;
    private int _carsLastTurn;

    /// <summary>The car that a press on a launch pad sends now.</summary>
    public CarType CurrentCarType => _selectedBooster?.SpecialCarType.ToCarType() ?? _moveCar.CarType;

    /// <summary>Whether the turn under way cost a move: the player sent the car in hand, no booster.</summary>
    public bool DeployedFromMoves => !_isBoosterTurn;

    /// <summary>The colour of a car to come; on a board without colours the one that was there last.</summary>
    public EntityColor GetRandomColor() => Board.Instance!.GetRandomColor() is not EntityColor.None and var color ? color : Board.Instance!.LastRemovedColor;

    /// <summary>A special car that a group left behind has arrived in the player's hand. What was there goes back into the queue.</summary>
    public void OnSpecialCarMerged(SpecialCarType specialCarType)
    {
        MergedCar = specialCarType;
        if (_moveController == null)
            return;
        if (!_moveController.MoveCar.IsNone)
            _queue.Push(_moveController.MoveCar);
        _moveCar = new MoveCarData(specialCarType.ToCarType(), MoveCarSourceType.Merged);
        _moveController.OnSpecialCarMerged(_moveCar);
    }

    /// <summary>The special car that a group left behind last.</summary>
    public SpecialCarType MergedCar { get; set; } = SpecialCarType.None;

    /// <summary>The player presses a cell. Answers whether the level follows that finger.</summary>
    public bool OnCellPressed(int row, int column)
    {
        _idleController?.End();
        return _deployController?.OnTouchPressed(row, column) == true;
    }

    public bool OnCellMoved(int row, int column) => _deployController?.OnTouchMoved(row, column) == true;

    public void OnCellReleased(int row, int column)
    {
        if (_deployController?.OnTouchReleased(row, column) == false)
            _idleController!.Begin(isNewMove: false);
    }

    /// <summary>Sends a car from a launch pad: the special car that the player has chosen, else the one in hand, which costs a move.</summary>
    public void Deploy(int row, int column)
    {
        Cell cell = _board.GetCell(row, column)!;
        Direction direction = cell.GetDeployDirection();
        CarType car = CurrentCarType;
        if (direction == Direction.None || car == CarType.None)
            return;
        Stage.Sound.Play("Deploy");
        _idleController!.End();
        (_isDeployed, _isDeployedCar) = (true, true);
        _board.Interactable = false;
        _board.OnDeployCar(direction);
        BoosterButton? booster = _selectedBooster;
        booster?.Use();
        SelectBooster(null, isDeploy: true);
        _isBoosterTurn = booster != null;
        ShowCutscene(car.ToSpecialCarType(), () =>
        {
            if (booster != null)
            {
                MoveController.Fly(car, booster.Transform.Position, cell.Position, Arrive);
                return;
            }
            _moveCar = MoveCarData.None;
            _moveController!.Deploy(cell.Position, () =>
            {
                _moveController.SetMoves(_moveController.Moves - 1);
                Arrive();
            });
        });

        void Arrive()
        {
            Car.OnDeployCar(car);
            Stage.Sound.Play("CarDeploy");
            _board.CreateCar(row, column, car, direction);
        }
    }

    /// <summary>Puts another car into the player's hand.</summary>
    public void SetMoveCar(MoveCarData car)
    {
        if (_board.Interactable)
            ShowCar(car, null);
    }

    private void OnNewMove()
    {
        if (_moveController!.HasMergedSpecialCar)
        {
            _moveController.ActiveMergedSpecialCar();
            OnShowCarFinished();
            return;
        }
        if (Garage is { CanSpawn: true })
        {
            TakeFromGarage(OnShowCarFinished);
            return;
        }
        MoveCarData car = _queue.Pop(_moveCar);
        DelayCall(_isDeployedCar ? MainGameConfig.Instance.CarSpawnDelayTime : 0, () => ShowCar(car, OnShowCarFinished));
    }

    private void TakeFromGarage(Callback callback) => Garage!.SpawnSpecialCar(_moveController!.CarPosition, type =>
        ShowCar(new MoveCarData(type.ToCarType(), MoveCarSourceType.Garage), callback));

    private void ShowCar(MoveCarData car, Callback? callback)
    {
        _moveCar = car;
        _moveController!.SpawnCar(car, callback);
    }

    private void OnShowCarFinished()
    {
        if (_moveController!.Moves < 1)
            DelayCall(NoMovesDelay, ShowNoMoreMoves);
        else
            _board.OnStartMove(OnStartMoveCallback);
    }

    private void OnStartMoveCallback()
    {
        if (_board.IsOutOfSpace())
        {
            PanelHelper.ShowLevelMessage(TextID.Out_Of_Space, _levelData.TargetType, () => OnLose(0));
            return;
        }
        _board.Interactable = true;
        _carsLastTurn = 0;
        MainGameEvent.Broadcast(MainGameEventID.MoveStarted);
        _idleController!.Begin(isNewMove: true);
    }

    /// <summary>The move goes on with the car in hand: none was spent.</summary>
    private void OnBoosterFinished()
    {
        _isBoosterTurn = false;
        UpdateCars();
        if (Garage is { CanSpawn: true } && !_moveCar.IsSpecialCar)
            TakeFromGarage(Begin);
        else
            Begin();

        void Begin()
        {
            _board.Interactable = true;
            _carsLastTurn = 0;
            _idleController!.Begin(isNewMove: true);
        }
    }

    /// <summary>Cars whose colour has left the board are exchanged.</summary>
    private void UpdateCars()
    {
        _queue.Update(_moveCar);
        if (_moveCar.CarColor != EntityColor.None && !_board.HasColor(_moveCar.CarColor) && _board.HasColor())
            ShowCar(_queue.Pop(_moveCar), null);
    }

    private void OnCarRemoved(Car car, CarRemovedType removedType)
    {
        if (removedType is CarRemovedType.Exited or CarRemovedType.DestroyedBySpecialCar)
            _carsLastTurn++;
    }

    private void OnBoardUpdateFinished()
    {
        if (!_isDeployed)
            return;
        _isDeployed = false;
        _comboBanner = ComboBanner.Show(Configs.GetComboCar(_carsLastTurn), _board.Transform.Position, OnTurnFinished);
    }

    private void OnTurnFinished()
    {
        if (_isBoosterTurn && !_targetController.Finished)
        {
            OnBoosterFinished();
            return;
        }
        UpdateCars();
        MainGameEvent.Broadcast(MainGameEventID.TurnFinished);
        DelayCall(_targetController.CollectTargetCount > 0 ? FlightTime : 0, () =>
        {
            if (_targetController.Finished)
                OnWin();
            else
                OnNewMove();
        });
    }
}
