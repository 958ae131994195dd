namespace Tesmer;

// What a lesson does with the level: it has the first word at fixed points of a turn, and shows moves.
public sealed partial class MainGame
{
    private const float LessonMusicVolume = 0.2f;

    private const float SpeechTime = 2;

    /// <summary>The lesson of this level; none without one, and once it is over.</summary>
    public Tutorial? Tutorial { get; private set; }

    /// <summary>A lesson holds the player to something.</summary>
    public bool PlayingTutorial => Tutorial is { Playing: true };

    /// <summary>What lessons have lifted over their shade.</summary>
    public TutorialHighlights Highlights { get; private set; } = null!;

    /// <summary>The card with the next car and the moves.</summary>
    public MoveController MoveController => _moveController!;

    /// <summary>The next deploy sends the special car of a card.</summary>
    public void SetTutorialBooster(BoosterButton booster) => _boosters!.SelectForLesson(booster);

    /// <summary>Shows a move from the player's hand again and again.</summary>
    /// <param name="skipDeployCar">Shows only the hand, no car that drives.</param>
    public void TutorialHint(Cell startCell, Cell endCell, Direction endDirection, bool isForceFlip, bool skipDeployCar) =>
        _idleController!.Hints.ShowLesson(FindMatch(startCell, endCell), CurrentCarType, CarPosition, endDirection, isForceFlip, skipDeployCar);

    /// <summary>The same for a special car on its card.</summary>
    public void TutorialBoosterHint(BoosterButton booster, Cell startCell, Cell endCell) =>
        _idleController!.Hints.ShowLesson(
            FindMatch(startCell, endCell), booster.SpecialCarType.ToCarType(), booster.Transform.Position, Direction.None, isForceFlip: false, skipDeployCar: false);

    /// <summary>Shows a move from a launch pad, or the best one when that would match nothing.</summary>
    public void ForceHint(Cell? cell, bool isForceFlip, int repeat = IdleController.HintRepeatCount) =>
        _idleController!.ShowHint(cell, isForceFlip, repeat);

    public void StopHint() => _idleController!.Hints.Stop();

    /// <summary>Makes room for something below the board.</summary>
    public void HideBottom(Callback callback) => _screen!.HideBottom(MainGameConfig.Instance.ShowHideUIDuration, callback);

    public void ShowBottom(Callback? callback) => _screen!.ShowBottom(callback);

    /// <summary>On hard levels of beginners somebody says a word: at the start, after a win, after a loss.</summary>
    public void ShowUITuturialHardLevel(bool isStart, bool isWin, Callback callback)
    {
        if (!HardLevel || Level > Configs.MaxLevelShowHardNotice)
        {
            callback();
            return;
        }
        (TextID text, CharacterAnimation mood) = isStart ? (TextID.Text_Tut_Hard_Level_Start, CharacterAnimation.Happy)
            : isWin ? (TextID.Text_Tut_Hard_Level_Win, CharacterAnimation.Win)
            : (TextID.Text_Tut_Hard_Level_Lose, CharacterAnimation.Sad);
        Say(text, mood, SpeechTime, callback);
    }

    /// <summary>Somebody says a word that the player only listens to.</summary>
    private void Say(TextID text, CharacterAnimation mood, float seconds, Callback callback)
    {
        PanelHelper.ShowTutorial(TutorialStepID.Non, text, null, isLeft: false, (int)mood);
        Spectacle.Begin(this);
        DelayCall(seconds, () => PanelHelper.ClosePopup<IDialogue>(() =>
        {
            Spectacle.End(this);
            callback();
        }));
    }

    private Hint FindMatch(Cell startCell, Cell endCell)
    {
        var cars = new List<Car>();
        new Forecast(startCell, CurrentCarType).GetMatchingCars(cars);
        return new Hint(startCell, endCell, cars);
    }

    /// <summary>Reads the lesson and answers its cars. One that only chooses cars is over with that.</summary>
    private IEnumerable<CarType> InitTutorial()
    {
        Highlights = new TutorialHighlights(Board);
        Tutorial = Stage.Try(() => Tutorial.Create(_levelData), null);
        IReadOnlyList<CarType> cars = Tutorial?.CarTypes ?? [];
        if (Tutorial is { OnlyPush: true })
            Tutorial = null;
        return cars;
    }

    /// <summary>Lets the lesson show something, then goes on. One that fails at it is over.</summary>
    private void Teach(Action<Tutorial, Callback> show, Callback next)
    {
        if (Tutorial is not { } lesson)
        {
            next();
            return;
        }
        bool goesOn = false;
        if (Stage.Try(() => show(lesson, GoOn)) || goesOn)
            return;
        TutorialHelper.HidePopup();
        TutorialHelper.HideOverlay();
        Highlights.UnhighlightAll();
        lesson.GiveUp();
        GoOn();

        void GoOn()
        {
            goesOn = true;
            CheckTutorialFinished();
            next();
        }
    }

    /// <summary>The first levels teach: their music steps back meanwhile.</summary>
    private bool IsDecreaseBGMWhenPlayTutorial() =>
        Tutorial != null && LevelType == LevelType.Saga && Level is 1 or 2 or 4 && RemoteConfig.DecreaseBGMWhenPlayTutorial;

    /// <summary>After a lesson everything is open to the player again.</summary>
    private void CheckTutorialFinished()
    {
        if (Tutorial is not { Finished: true })
            return;
        Tutorial = null;
        Stage.Sound.Music.FadeTo(1);
        MoveController.ResetSortingOrder();
        Board.OnTutorialFinished();
        _screen!.ShowSettingsButton();
    }

    /// <summary>The level has ended in the middle of its lesson.</summary>
    private void DropTutorial()
    {
        if (Tutorial == null)
            return;
        Tutorial = null;
        TutorialHelper.HidePopup();
        TutorialHelper.HideOverlay();
        Highlights.UnhighlightAll();
        MoveController.ResetSortingOrder();
        Garage?.ResetSortingOrder();
    }
}
