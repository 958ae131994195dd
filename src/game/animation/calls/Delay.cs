namespace Tesmer.Actions;

/// <summary>Lets time pass.</summary>
public sealed class Delay : ActionX
{
    private FloatGetter _delayGetter = null!;
    private float _delay;
    private float _time;

    public override float Duration => _delay;

    public static Delay Create(FloatGetter delay)
    {
        var created = new Delay();
        created.Construct(delay);
        return created;
    }

    public static Delay Create(float delay) => Create(FloatGetter.Create(delay));

    /// <summary>A delay by chance; every reset draws a new one.</summary>
    public static Delay Create(float minDelay, float maxDelay) => Create(FloatGetter.Create(minDelay, maxDelay));

    /// <summary>A delay that is only known when it begins.</summary>
    public static Delay Create(Func<float> delay) => Create(FloatGetter.Create(delay));

    /// <summary>Waits until it is stopped.</summary>
    public static Delay CreateInfinity() => Create(-1);

    public void Construct(FloatGetter delay)
    {
        Construct();
        _delayGetter = delay;
        delay.OnConstruct(ref _delay);
        _time = 0;
    }

    /// <summary>Sets it up anew, for all plays to come.</summary>
    public void Construct(float delay) => Construct(_delayGetter?.Set(delay) == true ? _delayGetter : FloatGetter.Create(delay));

    /// <summary>Changes the delay of this one run.</summary>
    public void SetDelay(float delay) => _delay = delay;

    public override void Reset()
    {
        base.Reset();
        _delayGetter.OnReset(ref _delay);
        _time = 0;
    }

    protected override bool OnPlay()
    {
        _time = 0;
        _delayGetter.OnPlay(ref _delay);
        return _delay == 0;
    }

    protected override bool OnUpdate(float deltaTime)
    {
        _time += deltaTime;
        return _delay >= 0 && _delay <= _time;
    }
}
