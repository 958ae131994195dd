/*
 * Takes a level from its saved number to the player's first turn. StartLevel finds the number and
 * the data, then Begin connects the listeners, loads the board, fills the row of cars and builds
 * the panels. The popup with the goal, the screen and the begin items follow one another by
 * callbacks, and OnPlay ends the chain by asking for the first move. The order matters: the panels
 * read the cars, and the turns need controllers that exist only once OnPlay has made them.
 */
using Brenvik;

namespace Tesmer;

// From an empty meadow to the first move.
public sealed partial class MainGame
{
    /// <summary>
    /// Set first in StartLevel. Until then the methods that write the caption, number or icon do
    /// nothing.
    /// </summary>
    private LevelScreen? _screen;
    private MoveController? _moveController;
    private MainGameScoreController? _scoreController;
    private DeployController? _deployController;
    private IdleController? _idleController;
    private BeginnerHelp? _beginnerHelp;
    /// <summary>
    /// Not null only while the popup with the goal is open; a tap then speeds up that popup before
    /// anything else.
    /// </summary>
    private IPopup? _startPopup;
    private LevelData _levelData = null!;
    private int _variant;

    /// <summary>The number of the level.</summary>
    public int Level { get; private set; }

    public int Sublevel { get; private set; }

    public bool HardLevel => _levelData.HardLevel;

    public TargetType TargetType => _levelData.TargetType;

    /// <summary>Whether the player may send cars or look for help; not during lessons and celebrations.</summary>
    public bool Playing { get; private set; }

    /// <summary>Loads the level, shows it and lets the player begin.</summary>
    public void StartLevel(LevelScreen screen)
    {
        _screen = screen;
        Level = LevelType switch
        {
            LevelType.Rush or LevelType.Adventure => GamePrefs.GetChallengeCurrentLevel(LevelType.ToChallengeType()),
            LevelType.BrainOut => GamePrefs.BrainOutCurrentLevel,
            _ => GamePrefs.CurrentLevel,
        };
        // Read before loading, so that the message for a missing level can name it as
        // "level-sublevel". Begin replaces it with the number in the level data.
        if (LevelType.IsChallenge())
            Sublevel = GamePrefs.GetChallengeSublevel(LevelType.ToChallengeType(), Level);
        if (GameController.LoadLevelData() is not { } levelData)
        {
            ShowMissingLevel();
        }
        else if (!Stage.Try(() => Begin(levelData, screen)))
        {
            // Only a level that failed while being built is refunded. When the data is missing,
            // Begin has not run at all.
            GameController.Refund();
            ShowMissingLevel();
        }
    }

    /// <summary>Writes above the number of the level what it is.</summary>
    public void SetLevelLabel(TextID text) => _screen?.View.SetText("level caption", text);

    public void SetLevelText(string text) => _screen?.View.SetText("level number", text);

    /// <summary>Shows a picture in the place of the level's number.</summary>
    public void SetIconMiniGame(Sprite icon)
    {
        if (_screen is not { View: var view })
            return;
        foreach (string text in (ReadOnlySpan<string>)["level caption", "level number"])
            view[text].SetActive(false);
        StageObject number = view["level number"];
        // A sibling of the number, not its child, because the number has just been switched off.
        // It doesn't take the pointer and is moved to the number's position below.
        var picture = new StageObject("mini-game icon", number.Transform.Parent);
        Image image = picture.Add<Image>(it => (it.Sprite, it.TakesPointer) = (icon, false));
        image.SetNativeSize();
        picture.Transform.Position = number.Transform.Position;
    }

    /// <summary>The level is there: pays for it, builds it and shows it.</summary>
    private void Begin(LevelData levelData, LevelScreen screen)
    {
        (_levelData, Sublevel, StartMoves) = (levelData, levelData.Sublevel, levelData.MoveCount);
        Context.SetLevel(LevelType, Level, Sublevel);
        GameController.Init();
        InitBeginItems();
        if (!LevelType.IsMiniGame())
            AnalyticsManager.LogPlayLevel(LevelType, Level, Sublevel);
        Board.Events.AddListener<Car, CarRemovedType>(MainGameEventID.CarRemoved, OnCarRemoved);
        // The cars of a match are counted here together, while OnCarRemoved counts those that exit
        // or are destroyed by a special car. The sum chooses the combo banner.
        Board.Events.AddListener<List<Car>>(MainGameEventID.Matching, cars => _carsLastTurn += cars.Count);
        Board.Events.AddListener(MainGameEventID.BoardUpdateFinished, OnBoardUpdateFinished);

        EnableTaps();
        _variant = GetVariant(levelData);
        IEnumerable<CarType> lessonCars = InitTutorial();
        Board.Load(levelData, _variant, () => GameController.OnStartLevel(Introduce));
        if (LevelType == LevelType.Saga && Level == GamePrefs.MaxLevel && AnalyticsManager.HasServers && RemoteConfig.TrackLoseLevel(Level))
            _report.TrackMoves(Board);
        // Comes after Board.Load, because Swap asks the board which colour replaces the one the
        // lesson names. BuildPanels needs the filled row afterwards.
        Cars.Init(lessonCars.Select(car => new MoveCarData(Swap(car), MoveCarSourceType.Tutorial)));
        // A negative limit gives the help in all saga levels. With a limit of 5, levels 1 to 5
        // have it and level 6 doesn't; other kinds of levels never do.
        int beginnerLevel = MainGameConfig.Instance.CheckWrongActionMaxLevel;
        if (LevelType == LevelType.Saga && (beginnerLevel < 0 || Level <= beginnerLevel))
            _beginnerHelp = new BeginnerHelp(this);
        BuildPanels(screen.View);
        // The board stays closed through the opening; OnActive opens it when the first turn
        // begins.
        SetInteractable(false);

        CarType Swap(CarType car) => GameController.SwapColorEnabled && car.IsColorCar() ? Board.SwapColor(car.GetEntityColor()).ToCarType() : car;
    }

    /// <summary>Levels that a player has lost too often become kinder, step by step.</summary>
    private int GetVariant(LevelData levelData)
    {
        // Only the newest saga level changes; a level played again and the other kinds keep
        // variant 0.
        if (LevelType != LevelType.Saga || Level != GamePrefs.MaxLevel)
            return 0;
        // The level's own count comes first, if it is above zero, then the common one. With a
        // count of 3 and two variants, 0 to 2 losses give variant 0, 3 to 5 give 1, and 6 or more
        // give 2.
        int loses = levelData.VariantLoseCount > 0 ? levelData.VariantLoseCount : MainGameConfig.Instance.VariantLoseCount;
        return Math.Min(GamePrefs.MaxLevelLoseCount2 / loses, levelData.VariantDatas.Count);
    }

    private void BuildPanels(LayoutView view)
    {
        if (HardLevel)
            ShowHard(view);
        Board.TargetController.Icon = view.Image("goal picture");
        Board.TargetController.Number = view.Label("goal count");
        view.Label("goal times sign").Text = "×";
        Board.TargetController.Tick = view["goal tick"];
        Board.TargetController.Construct(Board.Events, _levelData.TargetType, _levelData.TargetCount);
        view.Button("goal info button", () => ShowInfo(Info.CreateInfo(TargetType)));
        _scoreController = view["score road"].Add<MainGameScoreController>();
        _scoreController.Construct(view, _levelData.Score1, _levelData.Score2, _levelData.Score3);
        _moveController = view["slot card"].Add<MoveController>();
        foreach (StageObject part in view.Elements("score "))
            part.SetActive(LevelType.HasStar());
        // In the first lesson nothing shall lead the eye away from what is said.
        bool isFirstLesson = LevelType == LevelType.Saga && Level == 1 && TargetType != TargetType.None && _levelData.Tutorial.Length > 0;
        // From here on RemainingMoves has a controller behind it; before, it reads as 0 and can't
        // be set. The first lesson gets an empty card instead of the next car.
        _moveController.Construct(view, Effects, isFirstLesson ? MoveCarData.None : Cars.Next[0], _levelData.MoveCount);
        _settingsButton = view.Button("settings button", OpenSettings);
        _settingsButton.Object.Add<ButtonSettingIngame>();
        if (Tutorial != null)
            _screen!.HideSettingsButton();
        BuildGarage(view);
        BuildBoosters(view);
    }

    private void ShowHard(LayoutView view)
    {
        SetLevelLabel(TextID.Maingame_Text_Hard);
        foreach (string text in (ReadOnlySpan<string>)["level caption", "level number"])
            (view.Label(text).Color, view.Label(text).Outline) = (UIFactory.GetTextColor(ColorType.HardLevel), Color.White);
    }

    /// <summary>The player hears what to do.</summary>
    private void ShowStartLevel() => _startPopup = PanelHelper.ShowStartLevel(_levelData.TargetType, () =>
    {
        // Cleared as soon as the popup calls back, so that later taps go on to the banner, the
        // entrance or the bonus instead of a closed popup.
        _startPopup = null;
        _screen!.Show(() =>
        {
            _report.Begin();
            ShowBeginItems(OnPlay);
        });
    });

    /// <summary>
    /// Runs once the begin items are done with. The aiming and idle controllers are made here, so a
    /// press on a cell before this finds no aiming to start.
    /// </summary>
    private void OnPlay()
    {
        Stage.Sound.Music.FadeTo(IsDecreaseBGMWhenPlayTutorial() ? LessonMusicVolume : 1);
        Stage.Pictures.PreloadForLater(PreloadCelebrations);
        Playing = true;
        // The car is handed over as a function, not a value, because the player may choose or drop
        // a booster between two presses.
        _deployController = Object.Add<DeployController>(aim => aim.Construct(Board, () => CurrentCarType, (row, column) => Deploy(row, column)));
        Object.Add<PadHover>();
        _idleController = Object.Add<IdleController>();
        _idleController.Construct(GamePrefs.MaxLevel);
        Board.OnPlay(isTutorial: Tutorial != null);
        // Last, because showing a car uses the idle controller made above.
        OnNewMove();
    }

    /// <summary>What celebrates good turns and a win shall be there when it comes.</summary>
    private void PreloadCelebrations()
    {
        Stage.Pictures.Preload(ComboTruck.Pictures);
        Layout.Find("banner-level-complete").Preload();
        Layout.Find("popup-win").Preload();
        Stage.Pictures.Preload($"characters/{UIFactory.GetCharacterType(TargetType).ToFigure()}");
    }

    /// <summary>Nothing is taken for it.</summary>
    private void ShowMissingLevel() => PanelHelper.ShowPopupConfirm(
        "Failed", $"Can't load level {(Sublevel > 0 ? $"{Level.ToText()}-{Sublevel.ToText()}" : Level.ToText())}!", "OK", MainMenu.Load, MainMenu.Load);
}
