using Tesmer.Actions;

namespace Tesmer;

/// <summary>The card in the middle below the board: the car that comes next, and how many moves are left.</summary>
public sealed class MoveController : Component, IShowMoves
{
    /// <summary>How far left of its place a car begins, in canvas units, and how far it rolls beyond.</summary>
    private const float SlideStart = -150, SlideBeyond = 25;

    private const float SlideTime = 0.2f;
    private const float SettleTime = 0.1f;
    private const float CountSpeed = 7.5f;
    private const float EmptyTime = 0.2f;
    private const float PulseScale = 1.1f;
    private const float PulseSpeed = 0.4f;
    private const float BonusStartScale = 0.8f;
    private const float BonusEndScale = 1.2f;
    private const float BonusTime = 0.1f;
    private const float UnitsPerWorld = 100;

    /// <summary>A car that brakes on the card is squashed for a moment.</summary>
    private const float BrakeWidth = 1.08f, BrakeHeight = 0.93f, BrakeTime = 0.08f;

    private const int LastMoves = 5;

    /// <summary>Each new number jumps a little.</summary>
    private const float JumpScale = 1.2f, JumpTime = 0.08f;

    /// <summary>The number swells while moves are paid for.</summary>
    private const float CountingScale = 1.5f, CountingTime = 0.2f;

    /// <summary>The card's field by the colour of the car on it.</summary>
    private static readonly string[] _fields =
        [.. Enums.EntityColors.Select(static color => color.ToPicture()).Prepend("gray").Select(static color => $"screen/slot-{color}")];

    private static readonly Color _warningColor = Color.Parse("#d7303e");

    private EffectHelper _effects = null!;
    private Color _numberColor;
    private Image _car = null!;
    private Image _field = null!;
    private StageObject _rays = null!;
    private PoliceCarBackground _policeLights = null!;
    private StageObject? _sparkle;
    private Label _number = null!;
    private Canvas _canvas = null!;
    private bool _isPaying;
    private float _rest;
    private float _counting = -1;
    private int _shownMoves;
    private Callback? _onArrived;

    public int Moves { get; private set; }

    /// <summary>Whether the last moves are counted in red.</summary>
    public bool Warns { private get; set; } = true;

    /// <summary>The car on the card.</summary>
    public StageObject Car => _car.Object;

    /// <summary>Where the car waits, in the world.</summary>
    public Vector3 CarPosition => _field.Transform.Position;

    /// <summary>Where cars that come from elsewhere arrive, to roll onto the card from there.</summary>
    public Vector3 CarStartPosition => CarPosition + new Vector3(SlideStart / UnitsPerWorld, 0, 0);

    /// <summary>Where the number of moves stands, in the world.</summary>
    public Vector3 MoveTextPosition => _number.Transform.Position;

    /// <param name="first">The car that will come first gives the empty card its colour.</param>
    public void Construct(LayoutView view, EffectHelper effects, MoveCarData first, int moves)
    {
        _effects = effects;
        _car = view.Image("next car");
        _field = view.Image("slot field");
        _number = view.Label("moves number");
        _rays = view["special rays"];
        _policeLights = _field.Object.Add<PoliceCarBackground>(lights => lights.Construct(view["police light left"], view["police light right"]));
        _canvas = Object.Add<Canvas>(canvas => canvas.SortingLayer = SortingLayer.UI);
        _numberColor = _number.Color;
        _rest = _car.Rect.AnchoredPosition.X;
        _car.Object.SetActive(false);
        _rays.SetActive(false);
        ShowField(first.CarType);
        Moves = moves;
        ShowMoves(moves);
    }

    /// <summary>A car rolls onto the card, perhaps in place of one that was still rolling: then whoever waited for that waits for this one.</summary>
    public void SpawnCar(MoveCarData car, Callback? callback)
    {
        _onArrived = callback ?? _onArrived;
        Show(car.CarType);
        EffectFactory.Instance.EffectSpawnCars.Create(_field.Transform).Transform.MoveToFirst();
        UIRect place = _car.Rect;
        place.SetAnchoredPositionX(_rest + SlideStart);
        _car.Object.PlayAction(Sequence.Create(
            Slide(_rest + SlideStart, _rest + SlideBeyond, SlideTime, Easers.SineOut),
            Slide(_rest + SlideBeyond, _rest, SettleTime, Easers.SineInOut),
            Arrive));
        if (car.IsSpecialCar)
            ShowSpecial(car.SpecialCarType);
        else
            _car.Object.PlayAction(Sequence.Create(Delay.Create(SlideTime), Squash(1, 1, BrakeWidth, BrakeHeight), Squash(BrakeWidth, BrakeHeight, 1, 1)));

        ActionX Squash(float fromWidth, float fromHeight, float width, float height) => Scale.Create(
            _car.Object,
            LerpFloatController.Create(fromWidth, width, BrakeTime, Easers.SineOut),
            LerpFloatController.Create(fromHeight, height, BrakeTime, Easers.SineOut));

        ActionX Slide(float from, float to, float time, Easer easer) =>
            AnchoredMove1D.CreateMoveX(_car.Object, LerpFloatController.Create(from, to, time, easer));
    }

    /// <summary>A special car has flown here from the board. The next move sends it.</summary>
    public void OnSpecialCarMerged(SpecialCarType car)
    {
        Show(car.ToCarType());
        Entity.PlayHighlight(_car.Object);
    }

    /// <summary>The special car on the card is the next to be sent: it can't stand still, and shines.</summary>
    public void ShowSpecial(SpecialCarType car)
    {
        _rays.SetActive(true);
        _sparkle = EffectFactory.Instance.GetSpawn(car)?.Create(_car.Transform);
        _car.Object.PlayAction(Scale.Create(_car.Object, PingPongFloatController.CreateLoop(1, PulseScale, PulseSpeed)));
        _effects.Create(EffectFactory.Instance.HighlightSpecialCar, CarPosition);
    }

    /// <summary>Fewer moves are shown at once, more are counted up.</summary>
    public void SetMoves(int moves)
    {
        _counting = moves > Moves ? MathF.Max(_shownMoves, float.Epsilon) : -1;
        Moves = moves;
        if (_counting < 0)
            ShowMoves(moves);
    }

    /// <summary>A move is paid for: a car pops up and stays until the next one.</summary>
    public void ShowBonusCar(CarType car)
    {
        Show(car);
        _car.Object.PlayAction(Scale.Create(_car.Object, BonusStartScale, BonusEndScale, BonusTime, Easers.BackOut));
    }

    /// <summary>The police cars of a win come from here.</summary>
    public void ShowPoliceCar()
    {
        Show(CarType.PoliceCar);
        ShowSpecial(SpecialCarType.PoliceCar);
    }

    /// <summary>The card is empty again.</summary>
    public void Empty()
    {
        _car.Object.SetActive(false);
        _rays.SetActive(false);
        ShowField(CarType.None);
    }

    /// <summary>Lets the number swell again and again, as long as moves are paid for.</summary>
    public void SetCounting(bool isCounting)
    {
        _number.Object.StopAllActions();
        _number.Transform.ResetScale();
        _isPaying = isCounting;
        if (isCounting)
            _number.Object.PlayAction(Repeat.Create(Sequence.Create(
                Scale.Create(_number.Object, 1, CountingScale, CountingTime), Scale.Create(_number.Object, CountingScale, 1, CountingTime))));
    }

    /// <summary>There is a car, but no move to send it: the number swells twice.</summary>
    public void ShowNoMoves()
    {
        Stage.Sound.Play("SwapWarning");
        _number.Object.PlayAction(Sequence.Create(Swell(1, CountingScale), Swell(CountingScale, 1), Swell(1, CountingScale), Swell(CountingScale, 1)));

        ActionX Swell(float from, float to) => Scale.Create(_number.Object, from, to, CountingTime);
    }

    /// <summary>The car flies from the card to a place on the board.</summary>
    /// <param name="direction">Where it will drive there.</param>
    public void Deploy(CarType car, Vector3 end, Direction direction, Callback callback)
    {
        Empty();
        _field.Object.PlayAction(Fade.Create(_field.Object, LerpFloatController.Create(0, 1, EmptyTime), RendererType.Image));
        CarFlight.Start(_effects, car, CarPosition, end, direction, callback);
    }

    public void OnUp() => SetSortingOrderAboveOverlay(isAboveCanvas: true);

    public void OnDown() => ResetSortingOrder();

    /// <summary>Lifts the card over the shade of a lesson, or over popups.</summary>
    public void SetSortingOrderAboveOverlay(bool isAboveCanvas) =>
        (_canvas.OverrideSorting, _canvas.SortingOrder) = (true, isAboveCanvas ? SortingOrders.SortingOrderCanvas3 + 1 : SortingOrders.UIAboveTutorialOverlay);

    public void ResetSortingOrder() => _canvas.OverrideSorting = false;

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

    private void Arrive()
    {
        Callback? onArrived = _onArrived;
        _onArrived = null;
        onArrived?.Invoke();
    }

    private void Show(CarType car)
    {
        _sparkle.OrNone()?.Destroy();
        _car.Object.StopAllActions();
        _car.Transform.ResetScale();
        _car.Rect.SetAnchoredPositionX(_rest);
        _field.Object.StopAllActions();
        _field.Color = Color.White;
        _car.Sprite = EntityFactory.Instance.GetCars(car).Right;
        _car.Object.SetActive(true);
        _rays.SetActive(false);
        ShowField(car);
    }

    private void ShowField(CarType car)
    {
        _field.Sprite = Stage.Pictures.Get(_fields[1 + (int)(car switch
        {
            CarType.Joker => EntityColor.Purple,
            CarType.Clown => EntityColor.Blue,
            CarType.PoliceCar => EntityColor.Yellow,
            _ => car.GetEntityColor(),
        })]);
        _policeLights.Enabled = car == CarType.PoliceCar;
    }

    private void ShowMoves(int moves)
    {
        bool isNew = moves != _shownMoves;
        _shownMoves = moves;
        _number.Text = moves.ToText();
        _number.Color = moves <= LastMoves && Warns && !_isPaying ? _warningColor : _numberColor;
        if (isNew && !_isPaying)
            _number.Object.PlayAction(Sequence.Create(
                Scale.Create(_number.Object, 1, JumpScale, JumpTime, Easers.SineOut), Scale.Create(_number.Object, JumpScale, 1, JumpTime, Easers.SineInOut)));
    }
}
