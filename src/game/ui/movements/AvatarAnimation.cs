/*
 * Runs one endless routine from creation on, in which each tween completes before the next begins:
 * 0.35 + 0.1 + 0.1 + 0.35, about 0.9 seconds a hop.
 */
namespace Tesmer;

/// <summary>Lets a picture on a screen hop for ever.</summary>
public sealed class AvatarAnimation : Component
{
    /// <summary>
    /// The height it goes to, not a distance: from 100 it rises by only 25.
    /// </summary>
    private const float EndValueMoveY = 125;
    private const float DurationMove = 0.35f;
    private const float EndValueScaleY = 0.9f;
    private const float DurationScale = 0.1f;

    /// <summary>
    /// Reads the height before any tween changes it, so each hop ends where the first began.
    /// </summary>
    protected override void OnCreate() => StartRoutine(Hop(Rect.AnchoredPosition.Y));

    private IEnumerator<Wait?> Hop(float start)
    {
        while (true)
        {
            yield return For(done => Tween.AnchoredY(Rect, EndValueMoveY, DurationMove).Ease(EaseType.QuadOut).OnComplete(done.Invoke));
            yield return For(done => Tween.Scale(Transform, new Vector3(1, EndValueScaleY, 1), DurationScale).OnComplete(done.Invoke));
            yield return For(done => Tween.Scale(Transform, 1, DurationScale).OnComplete(done.Invoke));
            yield return For(done => Tween.AnchoredY(Rect, start, DurationMove).Ease(EaseType.QuadIn).OnComplete(done.Invoke));
        }
    }
}
