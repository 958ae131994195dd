namespace Tesmer;

/// <summary>
/// A light that hits switch on. When all of its kind are lit they leave together. While it stands, it plays a little of its own
/// now and then.
/// </summary>
public abstract class SwitchedLight : Entity
{
    protected const float DisappearDuration = 0.5f;

    private const float ScoreTime = 0.9f * DisappearDuration;
    private const float MinIdleTime = 2;
    private const float MaxIdleTime = 5;

    private Animator? _animator;
    private float _idleTime;
    private bool _isTutorial;

    public bool On { get; private set; }

    public override int Hits => On ? 1 : 0;

    /// <summary>How long the little play takes.</summary>
    protected abstract float IdleDuration { get; }

    public override void OnPlay(bool isTutorial)
    {
        _isTutorial = isTutorial;
        RestartIdle(0);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_idleTime <= 0 || (_idleTime -= Stage.Time.Delta) > 0)
            return;
        Play(On ? "OnIdle" : "OffIdle");
        RestartIdle(IdleDuration);
    }

    protected void Switch(bool isOn)
    {
        On = isOn;
        Stage.Sound.Play($"{Type}{(isOn ? "On" : "Off")}");
        Play(isOn ? "On" : "Off");
        RestartIdle(0);
    }

    /// <summary>Sends a whole kind off, and calls back when it is gone.</summary>
    protected void RemoveAll<T>(Callback? callback) where T : SwitchedLight
    {
        List<T> lights = Board.All<T>();
        foreach (T light in lights)
            light.OnRemoved();
        lights.Clear();
        DelayCall(DisappearDuration, () => callback?.Invoke());
    }

    private void OnRemoved()
    {
        _idleTime = 0;
        Play("Removed");
        Stage.Sound.Play("ObstacleDestroyed");
        SpawnScore(ScoreTime);
        RemoveFromCell();
        DelayCall(DisappearDuration, Object.Destroy);
    }

    /// <summary>In a lesson nothing leads the eye away.</summary>
    private void RestartIdle(float delay) => _idleTime = _isTutorial ? 0 : delay + Stage.Random.Range(MinIdleTime, MaxIdleTime);

    private void Play(string clip) => (_animator ??= Object.Get<Animator>())?.Play(clip);
}
