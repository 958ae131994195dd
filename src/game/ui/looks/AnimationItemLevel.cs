namespace Tesmer;

/// <summary>Lets something hop on its place: now and then it is squashed, and then stretched. It rests in its own size.</summary>
public sealed class AnimationItemLevel : Component
{
    private const float DurationScaleDownToNormal = 0.05f;

    private static readonly Vector3 _scaleDown = new(1.2f, 0.9f, 1);
    private static readonly Vector3 _scaleUp = new(0.9f, 1.2f, 1);

    private Tween _movement;

    /// <summary>Seconds until it begins, and between two times.</summary>
    public float DelayScaleDown { get; set; } = 1;

    public float DurationScaleDown { get; set; } = 0.1f;
    public float DurationScaleUp { get; set; } = 0.1f;
    public float DurationScaleNormal { get; set; } = 0.15f;

    /// <summary>Called each time it leaves the ground.</summary>
    public Callback? OnMoveUp { get; set; }

    protected override void OnEnable() => _movement = Tween.Sequence(this)
        .Append(Tween.Scale(Transform, _scaleDown, DurationScaleDown))
        .Append(Tween.Scale(Transform, Vector3.One, DurationScaleDownToNormal).OnComplete(() => OnMoveUp?.Invoke()))
        .Append(Tween.Scale(Transform, _scaleUp, DurationScaleUp))
        .Append(Tween.Scale(Transform, Vector3.One, DurationScaleNormal))
        .Delay(DelayScaleDown)
        .OnComplete(OnEnable);

    protected override void OnDisable()
    {
        _movement.Kill();
        Transform.LocalScale = Vector3.One;
        OnMoveUp = null;
    }
}
