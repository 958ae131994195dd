/*
 * Moves a picture by tweens that start one another on completion: it bobs around its resting
 * height, and OnFrame breaks that off after every five seconds for a series of jumps, after which
 * Land returns to the bobbing. Heights are all taken from _startY, read once on creation, so
 * ResetAnimation can put the picture back exactly.
 */
namespace Tesmer;

/// <summary>Lets the picture of an icon bob, and jump now and then: something waits there.</summary>
public class IconPackAnimation : Component
{
    private const float DelayJump = 5;
    private const float JumpDeltaY = 15;
    private const float DeltaY = 4;
    private const float DurationJump = 0.2f;
    private const int NumberJump = 4;

    protected const float DurationMoveY = 0.5f;

    private static readonly Vector3 _scaleUp = new(0.96f, 1.05f, 1);
    private static readonly Vector3 _scaleDown = new(1.03f, 0.96f, 1);

    private float _startY;
    private float _time;
    private int _countJump;

    protected override void OnCreate() => _startY = Rect.AnchoredPosition.Y;

    protected override void OnEnable()
    {
        _time = 0;
        PlayIdleAnimation();
    }

    protected override void OnDisable() => ResetAnimation();

    protected override void OnFrame()
    {
        // The clock runs on during the jumps: four of 0.4 seconds and 0.1 for landing make 1.7,
        // well under the 5 to the next series.
        _time += Stage.Time.Delta;
        if (_time < DelayJump)
            return;
        (_time, _countJump) = (0, 0);
        // The bobbing has to be killed first, or its tween and the jump would both move the same
        // height.
        ResetAnimation();
        Jump();
    }

    /// <summary>What it does between two jumps.</summary>
    protected virtual void PlayIdleAnimation() => Tween.AnchoredY(Rect, _startY + DeltaY, DurationMoveY).Ease(EaseType.SineInOut).OnComplete(() =>
        Tween.AnchoredY(Rect, _startY - DeltaY, DurationMoveY).Ease(EaseType.SineInOut).OnComplete(PlayIdleAnimation));

    private void Jump()
    {
        Tween.Scale(Transform, _scaleUp, DurationJump);
        Tween.AnchoredY(Rect, _startY + JumpDeltaY, DurationJump).OnComplete(() =>
        {
            Tween.Scale(Transform, _scaleDown, DurationJump);
            Tween.AnchoredY(Rect, _startY - JumpDeltaY, DurationJump).Ease(EaseType.QuadIn).OnComplete(Land);
        });
    }

    private void Land()
    {
        // Landings 1 to 3 jump again, the fourth comes to rest.
        if (++_countJump < NumberJump)
        {
            Jump();
            return;
        }
        Tween.Scale(Transform, 1, DurationJump / 2);
        Tween.AnchoredY(Rect, _startY, DurationJump / 2).OnComplete(PlayIdleAnimation);
    }

    private void ResetAnimation()
    {
        Tween.Kill(Object);
        Transform.ResetScale();
        Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = _startY };
    }
}
