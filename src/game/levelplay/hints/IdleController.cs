namespace Tesmer;

/// <summary>
/// Brings the board to life while the player thinks: soon a car hums, then the launch pads wave, and at last a move is shown.
/// Any touch ends all three.
/// </summary>
public sealed class IdleController : Component
{
    private const float CarIdleTime = 1;
    private const int SmartHintLevel = 10;
    private const int HintRepeatCount = 3;

    private readonly List<Car> _cars = [];
    private HintFinder _finder = null!;
    private HintConfig? _config;
    private Hint? _found;
    private float _carTime;
    private float _waveTime;
    private float _hintTime;
    private bool _isIdle;
    private bool _isFirstHint = true;

    private static MainGame Game => MainGame.Instance!;

    private static Board Board => Board.Instance!;

    /// <summary>Shows moves.</summary>
    public HintController Hints { get; private set; } = null!;

    /// <param name="maxLevel">The highest level that the player has reached: beginners get help sooner.</param>
    public void Construct(int maxLevel)
    {
        _config = MainGameConfig.Instance.GetHintConfig(maxLevel);
        _finder = new HintFinder(Board);
        Hints = new StageObject("Hints", Board.Transform).Add<HintController>();
    }

    /// <summary>The player may do something now, and does nothing yet.</summary>
    /// <param name="isNewMove">There is another car: another move may be the best.</param>
    public void Begin(bool isNewMove)
    {
        if (isNewMove)
            (_found, _isFirstHint) = (null, true);
        _isIdle = true;
        _carTime = _waveTime = _hintTime = 0;
    }

    public void End()
    {
        _isIdle = false;
        Hints.Stop();
        Board.StopIdle();
        foreach (Car car in _cars)
            car.OrNone()?.Play("Normal");
        _cars.Clear();
    }

    protected override void OnFrame()
    {
        if (!_isIdle || Hints.IsShowing)
            return;
        float seconds = Stage.Time.Delta;
        if ((_carTime += seconds) >= CarIdleTime)
        {
            _carTime = 0;
            PlayCar();
        }
        if (_config is not { } config)
            return;
        if (config.ArrowDelayTime >= 0 && (_waveTime += seconds) >= config.ArrowDelayTime)
        {
            _waveTime = 0;
            Board.PlayIdle();
        }
        float wait = MathF.Max(config.ArrowDelayTime, 0) + (_isFirstHint ? config.HintDelayTime : 0);
        if (config.HintDelayTime >= 0 && (_hintTime += seconds) >= wait)
        {
            _hintTime = 0;
            ShowHint();
        }
    }

    /// <summary>One car after another hums or looks around.</summary>
    private void PlayCar()
    {
        int first = Stage.Random.Range(0, Board.Cars.Count);
        for (int i = 0; i < Board.Cars.Count; i++)
        {
            Car car = Board.Cars[(first + i) % Board.Cars.Count];
            if (!car.MoveEnabled)
                continue;
            car.Play(RandomHelper.Random5050() ? "Idle1" : "Idle2");
            _cars.SafeAdd(car);
            return;
        }
    }

    /// <summary>Shows a move at once.</summary>
    /// <param name="pad">From where, if that matches something; else, or for none, the best move.</param>
    public void ShowHint(Cell? pad, bool isForceFlip, int repeat = HintRepeatCount)
    {
        CarType car = Game.CurrentCarType;
        if (pad != null && car.IsColorCar())
            _found = _finder.Try(pad, car.GetEntityColor()) ?? _found;
        ShowHint(repeat, isForceFlip);
    }

    private void ShowHint(int repeat = HintRepeatCount, bool isForceFlip = false)
    {
        CarType car = Game.CurrentCarType;
        _found ??= car switch
        {
            CarType.Clown or CarType.PoliceCar or CarType.None => null,
            CarType.Joker => FindForBus(),
            _ => _finder.Find(car.GetEntityColor(), Game.Level <= SmartHintLevel),
        };
        if (_found == null)
            return;
        _isFirstHint = false;
        bool withHand = Game.Level <= MainGameConfig.Instance.HintShowHandMaxLevel;
        Hints.Show(_found, car, repeat, withHand, () => Begin(isNewMove: false), isForceFlip);
    }

    /// <summary>A rainbow bus fits where any colour would.</summary>
    private Hint? FindForBus()
    {
        for (EntityColor color = EntityColor.Red; color <= EntityColor.Purple; color++)
            if (Board.HasColor(color) && _finder.Find(color, isSmart: true) is { } hint)
                return hint;
        return null;
    }
}
