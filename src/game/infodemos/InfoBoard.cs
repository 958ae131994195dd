using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// Plays a demonstration on a small board of its own: a hand sends the cars, and what follows is what would follow in a level.
/// Nothing is counted or won; what is collected bursts where it stands.
/// </summary>
public sealed class InfoBoard : Component, IGame
{
    /// <summary>As high as the room for the board of a level: so both have cells of the same size.</summary>
    private const float Room = 11.2f;

    /// <summary>The lower edge of the cells, in the world.</summary>
    private const float Bottom = 0.1f;

    private const float Rest = 0.5f;
    private const float PressDelay = 0.5f;
    private const float HoldTime = 0.4f;
    private const float HandWidth = 1.6f;
    private const float CollectTime = 0.5f;
    private const float CollectScale = 2;

    private readonly DelayCallManager _delayCalls = new();
    private InfoController _script = null!;
    private IReadOnlyList<EntityColor> _colors = [];
    private MoveController _card = null!;
    private Animator _hand = null!;
    private DeployController _aim = null!;
    private CarType _car = CarType.None;
    private bool _isSettled;

    public GameController GameController { get; } = new Rules();

    public float BoardBottom { get; private set; }

    public float BoardTop => BoardBottom + Room;

    public Vector3 CarPosition => _card.CarPosition;

    public EffectHelper Effects { get; private set; } = null!;

    public Board Board { get; private set; } = null!;

    /// <param name="colors">Those of the level, the best known first.</param>
    /// <param name="card">Shows the next car.</param>
    public void Construct(InfoController script, IReadOnlyList<EntityColor> colors, LayoutView card)
    {
        (_script, _colors) = (script, colors);
        _card = card["slot card"].Add<MoveController>(it => it.Warns = false);
        Build();
        _card.Construct(card, Effects, new MoveCarData(script.Steps[0].Car), script.Steps.Count);
    }

    /// <summary>Plays all moves once. Each next round begins with a new board.</summary>
    public IEnumerator<Wait?> Play()
    {
        if (_isSettled)
            Build();
        _card.SetMoves(_script.Steps.Count);
        // The first car comes while the board is still being laid: nobody shall wait long for the first move.
        Routine? taking = StartRoutine(Take(_script.Steps[0]));
        yield return Wait.Until(() => Board.IsSettled && !Board.IsLayout);
        foreach (InfoStep step in _script.Steps)
        {
            yield return Wait.Seconds(step.Delay);
            yield return For(Board.OnStartMove);
            Board.Events.Broadcast(MainGameEventID.MoveStarted);
            yield return Wait.Until(() => Board.IsSettled);
            yield return Wait.For(taking ?? StartRoutine(Take(step)));
            taking = null;
            yield return Wait.For(StartRoutine(Send(step)));
        }
        yield return Wait.Seconds(Rest);
    }

    public DelayCallController? DelayCall(float delay, Callback? callback, int repeat = 1) => _delayCalls.DelayCall(delay, callback, repeat);

    public ActionBehaviour PlayAction(ActionX action) => Object.PlayAction(action);

    public void AddScore(int score, Vector3 position, DoubleColor colors, bool isSmall, int lift) =>
        ScoreNumber.Show(Effects.Parent, score, colors, position, isSmall, lift);

    public void AddMatchingScore(int count, Vector3 position, EntityColor color) => DelayCall(
        MainGameConfig.Instance.MatchingScoreDelayTime,
        () => ScoreNumber.Show(Effects.Parent, Configs.GetMatchingScore(count), EffectFactory.Instance.GetScoreColor(color), position, isSmall: false));

    public EntityColor GetRandomColor() => Board.GetRandomColor();

    public void OnSpecialCarMerged(SpecialCarType specialCarType) => _card.OnSpecialCarMerged(specialCarType);

    public float GetCollectTime(StageObject subject) => CollectTime;

    public ActionX CreateCollect(StageObject subject, float time) => Parallel.Create(
        Scale.Create(subject, 1, CollectScale, time, Easers.CubeOut),
        Sequence.Create(time / 2, Fade.Create(subject, 1, 0, time / 2)));

    protected override void OnCreate()
    {
        Effects = new EffectHelper(new StageObject("Effects", Transform).Transform);
        _hand = TutorialFactory.Instance.HandBlueprint.Create(Transform).Get<Animator>()!;
        _hand.Object.SetActive(false);
    }

    protected override void OnFrame()
    {
        _delayCalls.OnUpdate();
        Effects.Update();
        SoundTracker.Update();
    }

    private void Build()
    {
        if (Board != null)
            Board.Object.Destroy();
        LevelData level = _script.Load(_colors);
        BoardBottom = Bottom + (level.Cells.GetRowCount() * Configs.BoardCellSize - Room) / 2;
        _isSettled = false;
        Board = new StageObject("Board", Transform).Add<Board>();
        TargetController counter = Board.Object.Add<TargetController>();
        Board.Construct(this, counter);
        counter.Construct(Board.Events, level.TargetType, level.TargetCount);
        Board.Events.AddListener(MainGameEventID.BoardUpdateFinished, () => _isSettled = true);
        Board.SetColors(_script.Colors);
        Board.Load(level, 0, () => Board.OnPlay(isTutorial: false));
        _aim = Board.Object.Add<DeployController>(aim => aim.Construct(Board, () => _car, static (_, _) => { }));
    }

    /// <summary>A car comes onto the card.</summary>
    private IEnumerator<Wait?> Take(InfoStep step)
    {
        yield return For(done => _card.SpawnCar(new MoveCarData(step.Car, MoveCarSourceType.Info), done));
    }

    /// <summary>The hand presses a launch pad, and the car drives in from there.</summary>
    private IEnumerator<Wait?> Send(InfoStep step)
    {
        Cell cell = Board.GetCell(step.Row, step.Column)!;
        Direction direction = cell.GetDeployDirection();
        _car = step.Car;
        _hand.Object.SetActive(true);
        _hand.Transform.Position = cell.Position;
        // At the edge of the view it comes from the other side.
        _hand.Transform.SetFlipX(cell.Position.X > Context.MainCamera!.Bounds.Right - HandWidth);
        _hand.Play("TouchHint");
        yield return Wait.Seconds(PressDelay);
        _hand.Speed = 0;
        _aim.OnTouchPressed(step.Row, step.Column);
        yield return Wait.Seconds(HoldTime);
        _hand.Speed = 1;
        _aim.OnTouchReleased(step.Row, step.Column);

        SoundManager.ReplaySound("Deploy");
        Board.OnDeployCar(direction);
        yield return For(done => _card.Deploy(step.Car, cell.Position, direction, done));
        _card.SetMoves(_card.Moves - 1);
        if (step.Car.IsColorCar())
            Stage.Sound.Play("CarDeploy");
        _isSettled = false;
        Board.CreateCar(step.Row, step.Column, step.Car, direction);
        yield return Wait.Until(() => _isSettled && Board.IsSettled && _delayCalls.IsEmpty);
        _hand.Object.SetActive(false);
        Board.Events.Broadcast(MainGameEventID.TurnFinished);
    }

    private sealed class Rules : GameController
    {
        public override bool SwapColorEnabled => false;

        public override bool SlidesIn => false;
    }
}
