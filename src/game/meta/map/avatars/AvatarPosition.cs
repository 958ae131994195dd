namespace Tesmer;

/// <summary>Lets the player's picture hop on its level, and jump to the next one.</summary>
public sealed class AvatarPosition : Component
{
    private const float MoveAvatarY = 0.6f;
    private const float MoveAvatarY2 = 0.8f;
    private const float DurationJumpAvatar = 0.35f;
    private const float JumpFrontPowerAvatar = 1.5f;

    private static readonly Vector3 _scaleAvatarDown = new(1.2f, 0.82f, 1);
    private static readonly Vector3 _scaleAvatarUp = new(0.98f, 1.05f, 1);
    private static readonly Vector3 _scaleLevelDown = new(1.2f, 0.9f, 1);
    private static readonly Vector3 _scaleLevelUp = new(0.9f, 1.2f, 1);

    private ISagaAvatar _avatar = null!;
    private ILevel? _itemLevel;
    private Callback? _onLanded;

    /// <summary>How long a unit of the world is where it stands.</summary>
    public float Unit { get; set; } = 1;

    private Transform Target => _avatar.Target;

    /// <summary>It stands on a button, and hops there.</summary>
    public void SetTarget(ILevel button)
    {
        Reset();
        _itemLevel = button;
        if (Running)
            Fall();
    }

    /// <summary>Jumps to a button, and goes on hopping there.</summary>
    /// <param name="callback">Called when it has landed, also when something has cut its way short.</param>
    public void JumpToNextLevel(ILevel button, Callback? callback)
    {
        Enabled = true;
        Reset();
        _onLanded = callback;
        Vector3 place = button.Transform.LocalPosition;
        Tween.Jump(Transform, new Vector2(place.X, place.Y), Unit * JumpFrontPowerAvatar, 1, DurationJumpAvatar).Ease(EaseType.SineInOut).OnComplete(() =>
        {
            _itemLevel = button;
            Land();
            TellLanded();
        });
    }

    protected override void OnCreate() => _avatar = Object.Get<ISagaAvatar>()!;

    protected override void OnEnable()
    {
        if (_itemLevel != null)
            Fall();
    }

    protected override void OnDisable()
    {
        Reset();
        TellLanded();
    }

    /// <summary>The higher it hops, the smaller its shadow.</summary>
    protected override void OnFrame() => _avatar.Shadow.SetScale(1 - 0.3f * Math.Clamp(Target.LocalPosition.Y / (Unit * MoveAvatarY2), 0, 1));

    private void Fall() => Tween.MoveY(Target, Unit * MoveAvatarY, 0.2f).Ease(EaseType.QuadIn).OnComplete(Land);

    /// <summary>Both the picture and the button give way; the button then throws it up again.</summary>
    private void Land()
    {
        Transform level = _itemLevel!.ItemTransform;
        Tween.Scale(Target, _scaleAvatarDown, 0.25f);
        Tween.MoveY(Target, 0, 0.4f).Ease(EaseType.CubeOut);
        Tween.Sequence(this)
            .Append(Tween.Scale(level, _scaleLevelDown, 0.2f))
            .Append(Tween.Scale(level, 1, 0.1f))
            .Append(Tween.Scale(level, _scaleLevelUp, 0.1f))
            .OnComplete(() =>
            {
                Tween.Scale(level, 1, 0.1f);
                Rise();
            });
    }

    private void Rise()
    {
        Tween.Scale(Target, _scaleAvatarUp, 0.2f);
        Tween.MoveY(Target, Unit * MoveAvatarY2, 0.3f).Ease(EaseType.QuadOut).OnComplete(Fall);
    }

    private void TellLanded()
    {
        Callback? landed = _onLanded;
        _onLanded = null;
        landed?.Invoke();
    }

    private void Reset()
    {
        Tween.Kill(Object);
        Tween.Kill(Target);
        (Target.LocalPosition, Target.LocalScale) = (Vector3.Zero, Vector3.One);
        if (_itemLevel == null)
            return;
        Tween.Kill(_itemLevel.ItemTransform);
        _itemLevel.ItemTransform.ResetScale();
    }
}
