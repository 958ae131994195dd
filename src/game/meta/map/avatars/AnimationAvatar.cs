namespace Tesmer;

/// <summary>Lets the picture of a player fall onto its place and give way there. It hops when it is told to.</summary>
public sealed class AnimationAvatar : Component
{
    private const float MoveYScale = 0.6f;
    private const float MoveY = 0.8f;

    private static readonly Vector3 _scaleDown = new(1.2f, 0.82f, 1);
    private static readonly Vector3 _scaleUp = new(0.98f, 1.05f, 1);

    public Transform Target { get; set; } = null!;

    public float DurationMoveUp { get; set; } = 0.3f;

    /// <summary>Until it gives way, and until it stands; both from the moment at which it begins to fall.</summary>
    public float DurationMoveDown { get; set; } = 0.2f;
    public float DurationMoveDown2 { get; set; } = 0.4f;

    public float DurationScaleDown { get; set; } = 0.25f;
    public float DurationScaleUp { get; set; } = 0.2f;

    public void MoveUp()
    {
        if (!Running)
            return;
        Tween.Kill(Target);
        Tween.Scale(Target, _scaleUp, DurationScaleUp);
        Tween.MoveY(Target, MoveY, DurationMoveUp).Ease(EaseType.QuadOut).OnComplete(MoveDown);
    }

    protected override void OnEnable() => MoveDown();

    protected override void OnDisable()
    {
        Tween.Kill(Target);
        (Target.LocalPosition, Target.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    private void MoveDown() => Tween.MoveY(Target, MoveYScale, DurationMoveDown).Ease(EaseType.QuadIn).OnComplete(() =>
    {
        Tween.Scale(Target, _scaleDown, DurationScaleDown);
        Tween.MoveY(Target, 0, DurationMoveDown2 - DurationMoveDown).Ease(EaseType.CubeOut);
    });
}
