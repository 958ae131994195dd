using Tesmer.Actions;

namespace Tesmer;

/// <summary>Shows a move: a hand taps the launch pad, and a see-through car drives to where it would stop.</summary>
public sealed class HintController : Component
{
    private const float CarAlpha = 0.63f;

    /// <summary>When the hand is down on the pad, and when the ring has closed on it.</summary>
    private const float TouchDelay = 0.5f, TouchDelay2 = 1 / 3f;

    private const float ReleaseTime = 0.075f;
    private const float RepeatDelay = 0.5f;
    private const float FadeTime = 0.2f;
    private const float TimePerUnit = 0.125f;

    private const float FlightTime = 0.4f;
    private const float DropTime = 0.1f;
    private const float StandTime = 0.2f;

    /// <summary>How long a rainbow bus is seen where it comes to rest, and then the car that it turns into.</summary>
    private const float ChangeTime = 0.05f;

    /// <summary>How much a launch pad swells while a lesson shows what to send from it, and how much of that in a second.</summary>
    private const float BeckonScale = 1.2f, BeckonSpeed = 0.5f;

    /// <summary>How much larger a car is in the player's hand than on the board.</summary>
    private const float HandScale = 1.7f;

    private CarType _type = CarType.None;

    /// <summary>As what it is seen now: paint on its way changes it.</summary>
    private TripleSprite _sprites = null!;

    /// <summary>What a rainbow bus turns into where it comes to rest; none for any other car.</summary>
    private TripleSprite? _changedSprites;

    private SortingGroup _group = null!;
    private StageObject _hand = null!;
    private Animator _animator = null!;
    private SpriteRenderer _car = null!;
    private Hint? _hint;
    private ActionBehaviour? _running;
    private ActionBehaviour? _beckoning;

    public bool IsShowing => _hint != null;

    /// <summary>Lessons show a real car.</summary>
    private float Alpha => _group.Enabled ? 1 : CarAlpha;

    /// <param name="car">The car in the player's hand.</param>
    /// <param name="repeat">How often it shows the move.</param>
    /// <param name="withHand">Else only a ring closes on the pad.</param>
    /// <param name="isForceFlip">The hand comes from the left, wherever the pad is.</param>
    public void Show(Hint hint, CarType car, int repeat, bool withHand, Callback finished, bool isForceFlip = false)
    {
        Begin(hint, car, isForceFlip);
        (string clip, float touchDelay) = withHand ? ("TouchHint", TouchDelay) : ("TouchHint2", TouchDelay2);
        _running = Object.PlayAction(Sequence.Create(
            Repeat.Create(Sequence.Create(
                CallFunc.Create(() => _animator.Play(clip)),
                Press(hint.StartCell.GetDeployer()!, touchDelay),
                Delay.Create(MainGameConfig.Instance.TutorialHintTouchReleaseDelayTime),
                Drop(hint.StartCell),
                Drive(hint, Direction.None),
                Delay.Create(RepeatDelay)), repeat),
            () =>
            {
                Stop();
                finished();
            }));
    }

    /// <summary>Shows a move over the shade of a lesson, until it is made: the car comes from the player's hand.</summary>
    /// <param name="start">Where the car waits.</param>
    /// <param name="endDirection">Where it faces at the end; none for as it drives.</param>
    /// <param name="skipDeployCar">Only the hand taps.</param>
    public void ShowLesson(Hint hint, CarType car, Vector3 start, Direction endDirection, bool isForceFlip, bool skipDeployCar)
    {
        Begin(hint, car, isForceFlip);
        _group.Enabled = true;
        Deployer deployer = hint.StartCell.GetDeployer()!;
        if (!skipDeployCar)
            _beckoning = deployer.PlayAction(Scale.Create(deployer.Object, PingPongFloatController.CreateLoop(1, BeckonScale, BeckonSpeed)));
        _running = Object.PlayAction(Repeat.Create(skipDeployCar
            ? Sequence.Create(
                CallFunc.Create(() => _animator.Play("TouchHint")),
                Press(deployer, TouchDelay),
                Delay.Create(_animator.LengthOf("TouchHintLoop") - TouchDelay - ReleaseTime))
            : Sequence.Create(
                CallFunc.Create(() => _animator.Play("TouchHint")),
                Press(deployer, TouchDelay),
                Fly(start, hint.StartCell.Position),
                Drive(hint, endDirection),
                Delay.Create(RepeatDelay))));
    }

    public void Stop()
    {
        if (_hint == null)
            return;
        _running.OrNone()?.Stop();
        _running = null;
        if (_beckoning.OrNone() is { } beckoning)
        {
            beckoning.Stop();
            beckoning.Transform.ResetScale();
        }
        _beckoning = null;
        _hint.StartCell.GetDeployer()?.OnReleased();
        foreach (Car car in _hint.Cars)
            car.OrNone()?.Play("Normal");
        _hint = null;
        _car.Color = Color.Clear;
        _group.Enabled = false;
        Object.SetActive(false);
    }

    protected override void OnCreate()
    {
        _hand = TutorialFactory.Instance.DeployTouchBlueprint.Create(Transform);
        _animator = _hand.Get<Animator>()!;
        _car = TutorialFactory.Instance.HintCarBlueprint.Create(Transform).Get<SpriteRenderer>()!;
        _group = Object.Add<SortingGroup>(group =>
            (group.Enabled, group.SortingLayer, group.SortingOrder) = (false, SortingLayer.UI, SortingOrders.UIAboveTutorialOverlay + 1));
        Object.SetActive(false);
    }

    private void Begin(Hint hint, CarType car, bool isForceFlip)
    {
        Stop();
        (_hint, _type) = (hint, car);
        foreach (Car match in hint.Cars)
            match.Play("Hint");
        Cell pad = hint.StartCell;
        _changedSprites = car == CarType.Joker && new Forecast(pad, car) is { Color: not EntityColor.None } forecast
            ? EntityFactory.Instance.GetCars(forecast.Color)
            : null;
        Object.SetActive(true);
        _hand.Transform.Position = pad.Position;
        bool isAtEdge = pad.Column == Board.Instance!.ColumnCount - 1 && Board.Instance.Right > Context.MainCamera!.Bounds.Right - 1;
        _hand.Transform.SetFlipX(isForceFlip || isAtEdge);
    }

    private static ActionX Press(Deployer deployer, float delay) => Sequence.Create(
        Delay.Create(delay),
        CallFunc.Create(() =>
        {
            SoundManager.ReplaySound("Deploy");
            deployer.OnPressed();
        }),
        Delay.Create(ReleaseTime),
        CallFunc.Create(deployer.OnReleased));

    /// <summary>The car comes from the player's hand to the launch pad.</summary>
    private ActionX Fly(Vector3 start, Vector3 end)
    {
        StageObject car = _car.Object;
        return Sequence.Create(
            CallFunc.Create(() => ShowCar(start)),
            Parallel.Create(Move.Create(car, start, end, FlightTime, Easers.SineInOut), Scale.Create(car, HandScale, 1, FlightTime)));
    }

    private void ShowCar(Vector3 place)
    {
        _car.Transform.Position = place;
        _car.Color = Color.White.WithAlpha(Alpha);
        ShowAs(EntityFactory.Instance.GetCars(_type));
    }

    private void ShowAs(TripleSprite sprites) => _car.SetSprite(_sprites = sprites, _hint!.StartCell.GetDeployDirection());

    private void DriveTo(Vector3 place)
    {
        _car.Transform.Position = place;
        Cell? cell = Board.Instance!.GetCell(Board.Instance.GetPoint(new Vector2(place.X, place.Y)));
        if (_type is not (CarType.Clown or CarType.PoliceCar) && cell?.GetEntity(EntityType.ColorChanger) is { } paint)
            ShowAs(EntityFactory.Instance.GetCars(paint.Color));
    }

    /// <summary>The car comes down to the launch pad from above; where it will drive up, it just stands there for a moment.</summary>
    private ActionX Drop(Cell pad)
    {
        if (pad.GetDeployDirection() == Direction.Up)
            return Sequence.Create(CallFunc.Create(() => ShowCar(pad.Position)), Delay.Create(StandTime));
        Vector3 above = pad.Position + Direction.Up.GetDeltaPosition(Board.Instance!.CellSize);
        return Sequence.Create(CallFunc.Create(() => ShowCar(above)), Move.Create(_car.Object, above, pad.Position, DropTime));
    }

    private ActionX Drive(Hint hint, Direction endDirection)
    {
        StageObject car = _car.Object;
        (Vector3 start, Vector3 end) = (hint.StartCell.Position, hint.EndCell.Position);
        float time = Math.Clamp(Vector3.Distance(start, end) * TimePerUnit, 0.2f, 1);
        float changeTime = _changedSprites == null ? 0 : ChangeTime;
        return Sequence.Create(
            CallFunc.Create(() => ShowCar(start)),
            CallFuncVector3.Create(LerpVector3Controller.Create(start, end, time, Easers.SineIn), DriveTo),
            CallFunc.Create(() =>
            {
                if (endDirection != Direction.None)
                    _car.SetSprite(_sprites, endDirection);
            }),
            Delay.Create(changeTime),
            CallFunc.Create(() =>
            {
                if (_changedSprites != null)
                    _car.SetSprite(_changedSprites, endDirection == Direction.None ? hint.StartCell.GetDeployDirection() : endDirection);
            }),
            Delay.Create(changeTime),
            ActionX.Create(car, AnimationConfig.Instance.CarHint),
            Fade.Create(_car, Alpha, 0, FadeTime));
    }
}
