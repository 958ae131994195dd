using Tesmer.Actions;

namespace Tesmer;

/// <summary>Shows a move: a hand taps the launch pad, and a see-through car drives to where it would stop.</summary>
public sealed class HintController : Component
{
    private const int Order = SortingOrders.MaxObjectAbove + 2;
    private const float CarAlpha = 0.63f;
    private const float PressTime = 0.5f;
    private const float ReleaseTime = 0.075f;
    private const float ReleaseDelay = 0.5f;
    private const float RepeatDelay = 0.5f;
    private const float FadeTime = 0.2f;
    private const float TimePerUnit = 0.125f;

    private StageObject _hand = null!;
    private Animator _animator = null!;
    private SpriteRenderer _car = null!;
    private Hint? _hint;
    private ActionBehaviour? _running;

    public bool IsShowing => _hint != null;

    /// <param name="car">The car in the player's hand.</param>
    /// <param name="repeat">How often it shows the move.</param>
    /// <param name="withHand">Else only a ring closes on the pad.</param>
    public void Show(Hint hint, CarType car, int repeat, bool withHand, Callback finished)
    {
        Stop();
        _hint = hint;
        foreach (Car match in hint.Cars)
            match.Play("Hint");
        Cell pad = hint.StartCell;
        Object.SetActive(true);
        _hand.Transform.Position = pad.Position;
        _hand.Transform.SetFlipX(pad.Column == Board.Instance!.ColumnCount - 1 && Board.Instance.Right > Context.MainCamera!.Bounds.Right - 1);
        _car.SetSprite(EntityFactory.Instance.GetCars(car), pad.GetDeployDirection());
        string clip = withHand ? "TouchHint" : "TouchHint2";
        Deployer deployer = pad.GetDeployer()!;
        _running = Object.PlayAction(Sequence.Create(
            Repeat.Create(Sequence.Create(
                CallFunc.Create(() => _animator.Play(clip)),
                Delay.Create(PressTime),
                CallFunc.Create(() =>
                {
                    SoundManager.ReplaySound("Deploy");
                    deployer.OnPressed();
                }),
                Delay.Create(ReleaseTime),
                CallFunc.Create(deployer.OnReleased),
                Delay.Create(ReleaseDelay),
                Drive(pad.Position, hint.EndCell.Position),
                Delay.Create(RepeatDelay)), repeat),
            () =>
            {
                Stop();
                finished();
            }));
    }

    public void Stop()
    {
        if (_hint == null)
            return;
        _running.OrNone()?.Stop();
        _running = null;
        _hint.StartCell.GetDeployer()?.OnReleased();
        foreach (Car car in _hint.Cars)
            car.OrNone()?.Play("Normal");
        _hint = null;
        _car.Color = Color.Clear;
        Object.SetActive(false);
    }

    protected override void OnCreate()
    {
        _hand = new StageObject("Pointer", Transform);
        var ring = new StageObject("Ring", _hand.Transform);
        ring.Add<SpriteRenderer>(renderer => (renderer.Sprite, renderer.SortingOrder) = (Stage.Pictures.Get("effects/ring"), Order));
        ring.SetActive(false);
        var hand = new StageObject("Hand", _hand.Transform);
        hand.Add<SpriteRenderer>(renderer => (renderer.Sprite, renderer.SortingOrder) = (Stage.Pictures.Get("effects/hand-point"), Order + 1));
        _animator = _hand.Add<Animator>(animator => animator.Clips = MotionFile.Load("motion/clips/hand.curves").Clips);
        _car = new StageObject("Car", Transform).Add<SpriteRenderer>(renderer => (renderer.SortingOrder, renderer.Color) = (Order - 1, Color.Clear));
        Object.SetActive(false);
    }

    private ActionX Drive(Vector3 start, Vector3 end)
    {
        StageObject car = _car.Object;
        float time = Math.Clamp(Vector3.Distance(start, end) * TimePerUnit, 0.2f, 1);
        return Sequence.Create(
            CallFunc.Create(() =>
            {
                car.Transform.Position = start;
                _car.Color = Color.White.WithAlpha(CarAlpha);
            }),
            Move.Create(car, start, end, time, Easers.SineIn),
            ActionX.Create(car, AnimationConfig.Instance.CarHint),
            Fade.Create(_car, CarAlpha, 0, FadeTime));
    }
}
