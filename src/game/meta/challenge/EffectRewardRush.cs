namespace Tesmer;

/// <summary>Lets the chest that the player is driving for hop every few seconds, and twinkle.</summary>
public sealed class EffectRewardRush : Component
{
    private const float MaxTime = 5;
    private const float Duration = 0.1f;
    private const float ScaleUp = 1.2f, ScaleDown = 0.9f;

    private float _currentTime;
    private Tween _pulse;

    /// <summary>Twinkles from one pulse to the next.</summary>
    public StageObject EffectObject { get; set; } = null!;

    protected override void OnDisable()
    {
        _pulse.Kill();
        EffectObject.SetActive(false);
        _currentTime = 0;
    }

    protected override void OnFrame()
    {
        _currentTime -= Stage.Time.Delta;
        if (_currentTime > 0)
            return;
        _currentTime = MaxTime;
        EffectObject.SetActive(false);
        _pulse = Tween.Sequence(this)
            .Append(Tween.Scale(Transform, ScaleUp, Duration))
            .AppendCall(() => EffectObject.SetActive(true))
            .Append(Tween.Scale(Transform, ScaleDown, Duration))
            .Append(Tween.Scale(Transform, 1, Duration));
    }
}
