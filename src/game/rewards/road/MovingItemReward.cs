/*
 * Carries one icon by way of a drop point to its counter, then calls back. Fly starts it
 * invisible, waits out the delay and lets it fall; FlyOn takes it across, shrinks it and switches
 * it off. After the delay, onLanded comes in 0.25 + 0.4 + 0.2 = 0.85 seconds.
 */
namespace Tesmer;

/// <summary>One of the icons in which a claimed item flies to its counter.</summary>
public sealed class MovingItemReward : Component
{
    private const float Size = 96;
    private const float StartScale = 0.7f;
    private const float FlyScale = 1.2f;
    private const float FadeTime = 0.1f;
    private const float ScaleTime = 0.2f;
    private const float DropTime = 0.25f;
    private const float FlyTime = 0.4f;

    private Image _image = null!;

    /// <param name="drop">Where it falls first. From there it flies on.</param>
    /// <param name="goal">May move meanwhile, or go.</param>
    public void Fly(Sprite? picture, Vector3 from, Vector3 drop, Transform goal, float delay, Action onLanded)
    {
        Object.SetActive(true);
        (_image.Sprite, _image.Color, Transform.Position) = (picture, Color.White.WithAlpha(0), from);
        Transform.SetScale(StartScale);
        // The goal's place is read once, when the fall ends, so later moves are not followed. If
        // the goal is gone by then, the icon stays at the drop point and onLanded still comes.
        Tween.Sequence(this).AppendDelay(delay)
            .Append(Tween.Move(Transform, PlaceOf(drop), DropTime).Ease(EaseType.SineIn))
            .Join(Tween.Alpha(_image, 1, FadeTime))
            .Join(Tween.Scale(Transform, FlyScale, ScaleTime))
            .AppendCall(() => FlyOn(goal.Object.Exists() ? goal.Position : drop, onLanded))
            .Unscaled();
    }

    protected override void OnCreate()
    {
        _image = Object.Add<Image>();
        (_image.TakesPointer, _image.KeepAspect, Rect.Size) = (false, true, new Vector2(Size, Size));
    }

    private void FlyOn(Vector3 goal, Action onLanded)
    {
        PlaySound();
        Vector2 place = PlaceOf(goal);
        // Faster across than up: a bow.
        Tween.MoveX(Transform, place.X, FlyTime).Ease(EaseType.SineOut).Unscaled();
        Tween.MoveY(Transform, place.Y, FlyTime).Ease(EaseType.SineInOut).Unscaled();
        Tween.Sequence(this).AppendDelay(FlyTime).AppendCall(PlaySound)
            .Append(Tween.Scale(Transform, StartScale, ScaleTime))
            .AppendCall(() =>
            {
                // Goes off before the callback, or a callback that calls Fly again would have its
                // icon switched off.
                Object.SetActive(false);
                onLanded();
            })
            .Unscaled();
    }

    /// <summary>
    /// The tweens move in the parent's space, so the icon needs a parent; depth is dropped.
    /// </summary>
    private Vector2 PlaceOf(Vector3 world) => Transform.Parent!.ToLocal(new Vector2(world.X, world.Y));

    private static void PlaySound() => Stage.Sound.Play("CollectItemReward");
}
