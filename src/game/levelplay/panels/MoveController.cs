using Tesmer.Actions;

namespace Tesmer;

/// <summary>The card in the middle below the board: the car that comes next, and how many moves are left.</summary>
public sealed class MoveController : Component
{
    private const float SlideStart = -150;
    private const float SlideBeyond = 25;
    private const float SlideTime = 0.2f;
    private const float SettleTime = 0.1f;
    private const float CountSpeed = 7.5f;
    private const float EmptyTime = 0.2f;
    private const float PulseScale = 1.1f;
    private const float PulseSpeed = 0.4f;
    private const float BonusStartScale = 0.8f;
    private const float BonusEndScale = 1.2f;
    private const float BonusTime = 0.1f;

    /// <summary>The card's field by the colour of the car on it.</summary>
    private static readonly string[] Fields = ["screen/slot-gray", "screen/slot-red", "screen/slot-green", "screen/slot-blue", "screen/slot-yellow", "screen/slot-purple"];

    private Image _car = null!;
    private Image _field = null!;
    private Label _number = null!;
    private float _rest;
    private float _counting = -1;
    private int _shownMoves;

    /// <summary>The car on the card; none while it is on its way to the board.</summary>
    public MoveCarData MoveCar { get; private set; } = MoveCarData.None;

    public int Moves { get; private set; }

    /// <summary>Where the car waits, in the world.</summary>
    public Vector3 CarPosition => _field.Transform.Position;

    /// <summary>Whether a special car that a group left behind waits for the next move.</summary>
    public bool HasMergedSpecialCar { get; private set; }

    public void Construct(LayoutView view, int moves)
    {
        (_car, _field, _number) = (view.Image("next car"), view.Image("slot field"), view.Label("moves number"));
        _rest = _car.Rect.AnchoredPosition.X;
        _car.Object.SetActive(false);
        ShowField(EntityColor.None);
        Moves = moves;
        ShowMoves(moves);
    }

    /// <summary>A car rolls onto the card.</summary>
    public void SpawnCar(MoveCarData car, Callback? callback)
    {
        Show(car);
        UIRect place = _car.Rect;
        place.SetAnchoredPositionX(_rest + SlideStart);
        _car.Object.PlayAction(Sequence.Create(
            Slide(_rest + SlideStart, _rest + SlideBeyond, SlideTime, Easers.SineOut),
            Slide(_rest + SlideBeyond, _rest, SettleTime, Easers.SineInOut),
            callback));
        if (car.IsSpecialCar)
            ShowSpecial();

        ActionX Slide(float from, float to, float time, Easer easer) =>
            AnchoredMove1D.CreateMoveX(_car.Object, LerpFloatController.Create(from, to, time, easer));
    }

    /// <summary>A special car has flown here from the board. The next move sends it.</summary>
    public void OnSpecialCarMerged(MoveCarData car)
    {
        Show(car);
        HasMergedSpecialCar = true;
        Entity.PlayHighlight(_car.Object);
    }

    /// <summary>The move of the special car that waited has begun.</summary>
    public void ActiveMergedSpecialCar()
    {
        HasMergedSpecialCar = false;
        ShowSpecial();
    }

    /// <summary>Fewer moves are shown at once, more are counted up.</summary>
    public void SetMoves(int moves)
    {
        _counting = moves > Moves ? MathF.Max(_shownMoves, float.Epsilon) : -1;
        Moves = moves;
        if (_counting < 0)
            ShowMoves(moves);
    }

    /// <summary>A move is paid for: a car pops up for a moment.</summary>
    public void ShowBonusCar(CarType car)
    {
        Show(new MoveCarData(car));
        _car.Object.PlayAction(Scale.Create(_car.Object, BonusStartScale, BonusEndScale, BonusTime, Easers.BackOut));
    }

    /// <summary>The card is empty again.</summary>
    public void HideBonusCar()
    {
        MoveCar = MoveCarData.None;
        _car.Object.SetActive(false);
        ShowField(EntityColor.None);
    }

    /// <summary>The car flies from the card to a place on the board.</summary>
    public void Deploy(Vector3 end, Callback callback)
    {
        CarType car = MoveCar.CarType;
        MoveCar = MoveCarData.None;
        _car.Object.SetActive(false);
        ShowField(EntityColor.None);
        _field.Object.PlayAction(Fade.Create(_field.Object, LerpFloatController.Create(0, 1, EmptyTime), RendererType.Image));
        Fly(car, CarPosition, end, callback);
    }

    /// <summary>A car flies in a bow from one place to another.</summary>
    public static void Fly(CarType car, Vector3 start, Vector3 end, Callback callback)
    {
        MainGameConfig config = MainGameConfig.Instance;
        Vector3 control = Helper.GetQuadBezierControlPos(start, end, config.CarDeployControlOffset, isFromStart: false);
        float time = config.GetCarDeployTime(Vector3.Distance(start, control) + Vector3.Distance(control, end));
        Direction way = end.Y < start.Y ? Direction.Down : Direction.Up;
        if (car.IsColorCar())
        {
            ParticleSystemPoolItem? flying = EffectHelper.CreateDeployCar(start, car.GetEntityColor(), way);
            StageObject subject = flying.StageObject;
            Move(subject, () =>
            {
                EffectHelper.ReturnDeployCar(ref flying);
                callback();
            });
            return;
        }
        StageObject special = EffectHelper.Create(EffectFactory.Instance.GetDeploy(car.ToSpecialCarType()), start)!;
        Move(special, () =>
        {
            special.SetSpriteAlpha(0);
            special.GetInChildren<ParticleSystem>()?.Stop();
            callback();
        });

        void Move(StageObject subject, Callback arrived) => subject.PlayAction(Sequence.Create(
            QuadBezierMove.Create(subject, end, control, time, config.CarDeployEaseType), arrived));
    }

    protected override void OnFrame()
    {
        if (_counting < 0)
            return;
        _counting += (Moves + 0.5f - _counting) * MathF.Min(Stage.Time.Delta * CountSpeed, 1);
        if ((int)_counting != _shownMoves)
            ShowMoves((int)_counting);
        if (_shownMoves >= Moves)
            _counting = -1;
    }

    private void Show(MoveCarData car)
    {
        MoveCar = car;
        HasMergedSpecialCar = false;
        _car.Object.StopAllActions();
        _car.Transform.ResetScale();
        _field.Object.StopAllActions();
        _field.Color = Color.White;
        _car.Sprite = EntityFactory.Instance.GetCars(car.CarType).Second;
        _car.Object.SetActive(true);
        ShowField(car.CarType switch
        {
            CarType.Joker => EntityColor.Purple,
            CarType.Clown => EntityColor.Blue,
            CarType.PoliceCar => EntityColor.Yellow,
            _ => car.CarColor,
        });
    }

    /// <summary>A special car can't stand still, and sparkles.</summary>
    private void ShowSpecial()
    {
        _car.Object.PlayAction(Scale.Create(_car.Object, PingPongFloatController.CreateLoop(1, PulseScale, PulseSpeed)));
        EffectHelper.Create(EffectFactory.Instance.HighlightSpecialCar, CarPosition);
    }

    private void ShowField(EntityColor color) => _field.Sprite = Stage.Pictures.Get(Fields[(int)color + 1]);

    private void ShowMoves(int moves)
    {
        _shownMoves = moves;
        _number.Text = moves.ToText();
    }
}
