using Tesmer.Tutorials;

namespace Tesmer;

/// <summary>
/// The lesson of a level: its first cars, and a step for each of its first moves. The level calls it at fixed points of a turn and
/// goes on when it is called back. A step that can't be followed leaves the player free.
/// </summary>
public partial class Tutorial
{
    private readonly Queue<Step> _steps = [];
    private readonly List<CarType> _carTypes = [];

    protected static MainGame Game => MainGame.Instance!;

    protected static Board Board => Game.Board;

    /// <summary>The step of this move, if it has one.</summary>
    protected Step? CurrentStep { get; private set; }

    /// <summary>It only chooses the first cars.</summary>
    public bool OnlyPush { get; private set; } = true;

    /// <summary>It holds the player to something.</summary>
    public bool Playing => CurrentStep is { SkipTutorial: false };

    /// <summary>Nothing is left to teach.</summary>
    public bool Finished => CurrentStep == null;

    /// <summary>The cars with which the level begins.</summary>
    public IReadOnlyList<CarType> CarTypes => _carTypes;

    /// <summary>Where the player is to press now, in the world; none while they may press anywhere.</summary>
    public virtual Vector3? Asked => Pad?.Position;

    /// <summary>The launch pad that must be used now; none when that is open, or no car can leave from it.</summary>
    protected Cell? Pad =>
        Playing && CurrentStep!.Pad is { } pad && Board.GetCell(pad) is { } cell && cell.GetDeployDirection() != Direction.None ? cell : null;

    /// <summary>The lesson of a level; none without one.</summary>
    public static Tutorial? Create(LevelData levelData)
    {
        if (levelData.Tutorial.Length == 0)
            return null;
        TutorialParams lesson = TutorialParams.Deserialize(levelData.Tutorial);
        return lesson.TutorialType switch
        {
            TutorialType.CollectBox => CreateTutorialCollectBox(lesson),
            TutorialType.MergeRainbowBus => CreateTutorialMergeRainbowBus(lesson),
            TutorialType.MatchCarVertical => CreateTutorialMatchCarVertical(lesson),
            TutorialType.HelpAmbulance => CreateTutorialHelpAmbulance(lesson),
            TutorialType.IntroFlowerBed => CreateTutorialIntroFlowerBed(lesson),
            TutorialType.IntroGarage => CreateTutorialIntroGarage(lesson),
            TutorialType.UseRainbowBus => CreateTutorialSpecialCar(lesson, SpecialCarType.Joker),
            TutorialType.UseTowTruck => CreateTutorialSpecialCar(lesson, SpecialCarType.Clown),
            TutorialType.UsePoliceCar => CreateTutorialSpecialCar(lesson, SpecialCarType.PoliceCar),
            _ => CreateTutorial(lesson),
        };
    }

    /// <summary>A move begins.</summary>
    public void OnNewMove(Callback callback)
    {
        CurrentStep = _steps.Count > 0 ? _steps.Dequeue() : null;
        Run(CurrentStep?.NewMoveHandler, callback);
    }

    /// <summary>The car of the move is in the player's hand.</summary>
    public void OnShowCarFinished(Callback callback) => Run(CurrentStep?.ShowCarFinishedHandler, callback);

    /// <summary>The player presses a cell. Answers whether the lesson takes that.</summary>
    public virtual bool OnCellPressed(int row, int column)
    {
        if (Pad is not { } pad)
            return false;
        if (pad.IsAt(row, column))
            pad.GetDeployer()!.OnPressed();
        return true;
    }

    public virtual bool OnCellReleased(int row, int column)
    {
        if (Pad is not { } pad)
            return false;
        pad.GetDeployer()!.OnReleased();
        if (pad.IsAt(row, column))
            Game.Deploy(row, column);
        return true;
    }

    /// <summary>A finger comes down anywhere.</summary>
    /// <param name="position">In the world.</param>
    public virtual void OnTouchPressed(Vector2 position) { }

    /// <summary>The player sends a car: all that was shown for that goes first.</summary>
    public void OnStartDeployCar(Callback callback)
    {
        if (CurrentStep is { SkipTutorial: true })
        {
            callback();
            return;
        }
        Game.StopHint();
        TutorialHelper.HidePopup(() => TutorialHelper.HideOverlay(() =>
        {
            if (_steps.Count == 0)
                Finish();
            callback();
        }));
    }

    /// <summary>Nothing more is taught: the player is free.</summary>
    public void GiveUp()
    {
        _steps.Clear();
        Finish();
    }

    protected void PushCar(CarType carType) => _carTypes.Add(carType);

    protected Step AddStep(Step step)
    {
        OnlyPush = false;
        _steps.Enqueue(step);
        return step;
    }

    /// <param name="skipDeployCar">Shows only the hand.</param>
    protected Step DeployCar(DeployCar action, bool skipDeployCar = false)
    {
        // A special car comes out of a group on the board.
        if (!action.CarType.IsSpecialCar())
            PushCar(action.CarType);
        return AddStep(new Step
        {
            CarType = action.CarType,
            Pad = new Point(action.Row, action.Column),
            HighlightCells = action.HighlightCells,
            EndDirection = action.EndDirection,
            FlipHand = action.FlipHand,
            SkipDeployCar = skipDeployCar,
        });
    }

    /// <summary>A move that is only shown. The player may make another one.</summary>
    protected Step HintCar(HintCar action)
    {
        PushCar(action.CarType);
        Step step = AddStep(new Step());
        step.ShowCarFinishedHandler = callback => Run(step.StartTutorialHandler, () =>
        {
            if (_steps.Count > 0)
                step.SkipTutorial = true;
            else
                Finish();
            if (Board.GetCell(action.Row, action.Column) is { } pad)
                Game.ForceHint(pad, action.FlipHand);
            callback();
        });
        return step;
    }

    /// <summary>The lesson ends with something to see when the next car is there.</summary>
    protected void LastStep(Action<Callback> showCarFinished) => _steps.Enqueue(new Step
    {
        ShowCarFinishedHandler = callback =>
        {
            Finish();
            showCarFinished(callback);
        },
    });

    /// <summary>The lesson ends with something to see before the next car comes.</summary>
    protected void LastStep2(Action<Callback> newMove) => _steps.Enqueue(new Step
    {
        NewMoveHandler = callback =>
        {
            Finish();
            newMove(callback);
        },
    });

    protected static void Run(Action<Callback>? handler, Callback callback)
    {
        if (handler != null)
            handler(callback);
        else
            callback();
    }

    private void Finish() => CurrentStep = null;

    /// <summary>Fills a lesson with the actions of its text, in their order.</summary>
    /// <param name="deploy">Takes the first moves that must be made, for as long as it answers true.</param>
    /// <param name="hint">Takes the first move that is only shown.</param>
    private static Tutorial CreateTutorial(TutorialParams lesson, Func<Tutorial, DeployCar, bool>? deploy = null, Action<Tutorial, HintCar>? hint = null) =>
        new Tutorial().Fill(lesson, deploy, hint);

    /// <inheritdoc cref="CreateTutorial"/>
    private Tutorial Fill(TutorialParams lesson, Func<Tutorial, DeployCar, bool>? deploy, Action<Tutorial, HintCar>? hint = null)
    {
        foreach (TutorialAction action in TutorialAction.CreateActions(lesson.ActionJsons))
        {
            switch (action)
            {
                case PushCar _:
                    PushCar(action.CarType);
                    break;
                case DeployCar forced when deploy != null:
                    deploy = deploy(this, forced) ? deploy : null;
                    break;
                case DeployCar forced:
                    DeployCar(forced);
                    break;
                case HintCar shown when hint != null:
                    hint(this, shown);
                    hint = null;
                    break;
                case HintCar shown:
                    HintCar(shown);
                    break;
            }
        }
        return this;
    }
}
