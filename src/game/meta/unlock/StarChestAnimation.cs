namespace Tesmer;

/// <summary>Lets the picture of the star chest beat like a heart between two jumps, in a glow: it is full.</summary>
public sealed class StarChestAnimation : IconPackAnimation
{
    private const float ScaleUp = 1.05f, ScaleDown = 0.95f;

    /// <summary>Shines behind it meanwhile.</summary>
    public StageObject EffectChest { get; set; } = null!;

    protected override void OnEnable()
    {
        base.OnEnable();
        EffectChest.SetActive(true);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        EffectChest.SetActive(false);
    }

    protected override void PlayIdleAnimation() => Tween.Sequence(this)
        .Append(Tween.Scale(Transform, ScaleUp, DurationMoveY / 3))
        .Append(Tween.Scale(Transform, ScaleDown, DurationMoveY / 3))
        .Append(Tween.Scale(Transform, 1, DurationMoveY / 3))
        .OnComplete(PlayIdleAnimation);
}
