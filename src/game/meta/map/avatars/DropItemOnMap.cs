/*
 * Lifts its target, shrinks it to nothing and switches the object on, then lets growth and fall
 * run side by side, with the squash chained to the landing.
 */
namespace Tesmer;

/// <summary>Lets something fall onto its place on a map, where it gives way for a moment.</summary>
public sealed class DropItemOnMap : Component, IDropItem
{
    private const float DeltaDropY = 3;
    private const float DurationDrop = 0.15f;
    private const float DurationScale = 0.05f;

    private static readonly Vector3 _scaleOnDropped = new(1.2f, 0.8f, 1);

    /// <summary>What falls.</summary>
    public Transform DropTarget { get; set; } = null!;

    public bool CanPlaySound { get; set; } = true;

    public void DropItem()
    {
        // Read before the lift, because the fall ends at this height.
        float place = DropTarget.LocalPosition.Y;
        Tween.Kill(DropTarget);
        DropTarget.LocalPosition += new Vector3(0, DeltaDropY, 0);
        DropTarget.SetScale(0);
        Object.SetActive(true);
        Tween.Scale(DropTarget, 1, DurationScale);
        if (CanPlaySound)
            Stage.Sound.Play("DropItemMap");
        // Growth is over after 0.05 s and the fall after 0.15 s, so the squash has the scale to
        // itself; all rests at 0.25 s.
        Tween.MoveY(DropTarget, place, DurationDrop).Ease(EaseType.QuadIn).OnComplete(() =>
            Tween.Scale(DropTarget, _scaleOnDropped, DurationScale).OnComplete(() => Tween.Scale(DropTarget, 1, DurationScale)));
    }
}
