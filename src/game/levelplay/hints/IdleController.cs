namespace Tesmer;

/// <summary>
/// Brings the board to life while the player thinks: soon a car hums, then the launch pads wave, and at last a move is shown.
/// Any touch ends all three.
/// </summary>
public sealed class IdleController : Component
{
    public const int HintRepeatCount = 3;

    private const float CarIdleTime = 1;
    private const int SmartHintLevel = 10;

    private readonly List<Car> _cars = [];
    private HintFinder _finder = null!;
    private HintConfig? _config;
    private Hint? _found;

    // Seconds until a car hums, the pads wave and a move is shown; 0 when that isn't to come.
    private float _carTime;
    private float _waveTime;
    private float _hintTime;
    private bool _isIdle;

    private static MainGame Game => MainGame.Instance!;

    private static Board Board => Board.Instance!;

    private float WaveDelay => _config?.ArrowDelayTime ?? -1;

    private float HintDelay => _config?.HintDelayTime ?? -1;

    /// <summary>Shows moves.</summary>
    public HintController Hints { get; private set; } = null!;

    /// <param name="maxLevel">The highest level that the player has reached: beginners get help sooner.</param>
    public void Construct(int maxLevel)
    {
        _config = MainGameConfig.Instance.GetHintConfig(maxLevel);
        _finder = new HintFinder(Board);
        Hints = new StageObject("Hints", Board.Transform).Add<HintController>();
    }

    /// <summary>The player has another car, or the board has changed: another move may be the best.</summary>
    public void Forget() => _found = null;

    /// <summary>The player may do something now, and does nothing yet.</summary>
    public void Begin()
    {
        _isIdle = true;
        Await(ref _carTime, CarIdleTime);
        Await(ref _waveTime, WaveDelay);
        Await(ref _hintTime, HintDelay < 0 ? 0 : Math.Max(WaveDelay, 0) + HintDelay);
    }

    public void End()
    {
        _isIdle = false;
        _carTime = _waveTime = _hintTime = 0;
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
        // A move isn't shown while the pads wave, and the next wave comes so long after the last one has ended.
        if (!Board.IsIdlePlaying && IsOver(ref _hintTime))
            ShowHint();
        if (Hints.IsShowing)
            return;
        if (IsOver(ref _carTime))
        {
            _carTime = CarIdleTime;
            PlayCar();
        }
        if (!Board.IsIdlePlaying && IsOver(ref _waveTime))
        {
            _waveTime = WaveDelay;
            Board.PlayIdle();
        }
    }

    /// <summary>The levels of challenges have numbers of their own, and nobody begins there.</summary>
    private static bool IsSagaUpTo(int level) => MainGame.LevelType == LevelType.Saga && Game.Level <= level;

    /// <summary>Begins a countdown that doesn't run.</summary>
    private static void Await(ref float time, float delay)
    {
        if (time <= 0)
            time = delay;
    }

    private static bool IsOver(ref float time) => time > 0 && (time -= Stage.Time.Delta) <= 0;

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
        if (pad != null)
            _found = _finder.Try(pad, Game.CurrentCarType) ?? _found;
        ShowHint(repeat, isForceFlip);
    }

    private void ShowHint(int repeat = HintRepeatCount, bool isForceFlip = false)
    {
        // Hints are for the car in hand, which is still the same when a chosen card is put back.
        if (Game.HasChosenBooster)
            return;
        CarType car = Game.CurrentCarType;
        _found ??= car switch
        {
            CarType.Clown or CarType.PoliceCar or CarType.None => null,
            _ => _finder.Find(car, isSmart: car == CarType.Joker || IsSagaUpTo(SmartHintLevel)),
        };
        if (_found == null)
            return;
        Hints.Show(_found, car, repeat, IsSagaUpTo(MainGameConfig.Instance.HintShowHandMaxLevel), () => _hintTime = WaveDelay < 0 ? HintDelay : WaveDelay, isForceFlip);
    }
}
