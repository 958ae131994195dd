using Brenvik;

namespace Tesmer;

// From an empty meadow to the first move.
public sealed partial class MainGame
{
    private LevelScreen? _screen;
    private MoveController? _moveController;
    private MainGameScoreController? _scoreController;
    private TargetController _targetController = null!;
    private DeployController? _deployController;
    private IdleController? _idleController;
    private MoveCarQueue _queue = null!;
    private Board _board = null!;
    private LevelData _levelData = null!;

    /// <summary>The number of the level.</summary>
    public int Level { get; private set; }

    public bool HardLevel => _levelData.HardLevel;

    /// <summary>Loads the level that the rules name, shows it and lets the player begin.</summary>
    public void StartLevel(LevelScreen screen, Board board)
    {
        (_screen, _board) = (screen, board);
        Level = GameController.Level;
        if (GameController.LoadLevelData() is not { } levelData)
        {
            ShowMissingLevel();
            return;
        }
        _levelData = levelData;
        GameController.Init();
        BuildPanels(screen.View);
        MainGameEvent.AddListener<Car, CarRemovedType>(MainGameEventID.CarRemoved, OnCarRemoved);
        MainGameEvent.AddListener<List<Car>>(MainGameEventID.Matching, cars => _carsLastTurn += cars.Count);
        MainGameEvent.AddListener(MainGameEventID.BoardUpdateFinished, OnBoardUpdateFinished);
        Messenger.AddListener(EventID.SettingRestart, ConfirmRestart);
        Messenger.AddListener(EventID.SettingQuit, ConfirmQuit);
        PopupHelper.OnAnyPopupClose += OnAnyPopupClose;

        _board.Interactable = false;
        EnableTaps();
        _board.Load(levelData, GameController.GetVariant(levelData), ShowGoal);
        MoveCarData[] lessonCars = [.. LessonCars.Read(levelData.Tutorial).Select(car => new MoveCarData(Swap(car), MoveCarSourceType.Tutorial))];
        _queue = new MoveCarQueue(_board);
        _queue.Init(lessonCars, MoveCarData.None);

        CarType Swap(CarType car) => car.IsColorCar() ? _board.SwapColor(car.GetEntityColor()).ToCarType() : car;
    }

    private void BuildPanels(LayoutView view)
    {
        view.SetText("level caption", _levelData.HardLevel ? TextID.Maingame_Text_Hard : TextID.Text_Level_Ingame);
        view.Label("level number").Text = Level.ToString("00");
        _targetController = view["goal plate"].Add<TargetController>();
        _targetController.Icon = view.Image("goal picture");
        _targetController.Number = view.Label("goal count");
        view.Label("goal times sign").Text = "×";
        _targetController.Tick = view["goal tick"];
        _targetController.Construct(_levelData.TargetType, _levelData.TargetCount);
        _scoreController = view["score road"].Add<MainGameScoreController>();
        _scoreController.Construct(view, _levelData.Score1, _levelData.Score2, _levelData.Score3);
        _moveController = view["slot card"].Add<MoveController>();
        _moveController.Construct(view, _levelData.MoveCount);
        view.Button("settings button", OpenSettings).Object.Add<ButtonSettingIngame>();
        BuildGarage(view);
        BuildBoosters(view);
    }

    /// <summary>The board stands: now the player hears what to do.</summary>
    private void ShowGoal() => PanelHelper.ShowStartLevel(_levelData.TargetType, () => _screen!.Show(OnPlay));

    private void OnPlay()
    {
        _deployController = Object.Add<DeployController>();
        _idleController = Object.Add<IdleController>();
        _idleController.Construct(GamePrefs.MaxLevel);
        _board.OnPlay(isTutorial: false);
        OnNewMove();
    }

    private static void ShowMissingLevel() =>
        PanelHelper.ShowLevelMessage(TextID.Text_Level_Failed, TargetType.None, static () => TransitionManager.LoadMainGame());
}
