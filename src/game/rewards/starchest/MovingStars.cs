/*
 * Fly builds a temporary stage object with its own canvas, a dark shade over the window, and one
 * image for each star. Move gives each star a single sequence, from its appearance above its place
 * to its arrival at the goal. The sequences share only the counter of stars still on their way,
 * and the landing that brings it to 0 fades the shade and ends the show. Everything runs on
 * unscaled time, so a slowed or halted game clock doesn't hold it up.
 */
namespace Tesmer;

/// <summary>Stars that were won appear before the map, wobble with joy, and fly into the chest, one after another.</summary>
public sealed class MovingStars : Component
{
    private const float Size = 190;
    private const float Gap = 210;
    private const float NextStar = 0.15f;

    private const float ShadeAlpha = 0.55f;
    private const float ShadeTime = 0.2f;
    private const float FadeTime = 0.1f;
    private const float GrowTime = 0.25f;
    private const float ComeTime = 0.3f;
    private const float WobbleTime = 0.35f;
    private const float WaitTime = 0.3f;
    private const float FlyTime = 0.5f;
    private const float ShrinkTime = 0.8f;

    private const float StartScale = 0.7f;
    /// <summary>
    /// The swing to each side: the sine runs through one full turn, so a star leans to -20, then to
    /// 20, and stands straight again before it waits.
    /// </summary>
    private const float Wobble = 20;

    /// <summary>From where they come, above their places.</summary>
    private const float Above = 250;

    /// <param name="onLanded">Called for each that arrives, with the number of those that are still on their way.</param>
    /// <param name="onComplete">Called when all is over.</param>
    public static void Fly(int count, Transform goal, Callback<int> onLanded, Callback onComplete)
    {
        // Needs a count of at least 1, because only a landing star leads to the fade and to
        // onComplete.
        MovingStars stars = new StageObject("new stars").Add<MovingStars>();
        Spectacle.Begin(stars);
        Image shade = stars.AddImage(null);
        (shade.FillsWindow, shade.Color) = (true, UIFactory.Ink.WithAlpha(0));
        shade.Rect.Stretch();
        Tween.Alpha(shade, ShadeAlpha, ShadeTime).Unscaled();
        int left = count;
        // The row is centred on the middle: three stars stand at -210, 0 and 210, two at -105 and
        // 105. They set out 0.15 seconds apart.
        for (int i = 0; i < count; i++)
            stars.Move(new Vector2((i - (count - 1) / 2f) * Gap, 0), i * NextStar, goal, () =>
            {
                // Counted down before the call, so with three stars onLanded hears 2, 1 and 0.
                onLanded(--left);
                if (left == 0)
                    Tween.Alpha(shade, 0, ShadeTime).Unscaled().OnComplete(() =>
                    {
                        // The shade and the stars hang below this object and go with it, before
                        // the caller carries on.
                        stars.Object.Destroy();
                        onComplete();
                    });
            });
    }

    protected override void OnCreate() => Object.Add<Canvas>(static canvas =>
        (canvas.SortingLayer, canvas.SortingOrder, canvas.TakesPointer) = (SortingLayer.UI, SortingOrders.SortingOrderCollectStars, false));

    private void Move(Vector2 place, float delay, Transform goal, Callback onLanded)
    {
        Image star = AddImage(UIFactory.GetStarSprite(isLock: false));
        star.Rect.Size = new Vector2(Size, Size);
        star.Rect.AnchoredPosition = place + new Vector2(0, Above);
        star.Color = Color.White.WithAlpha(0);
        star.Transform.SetScale(StartScale);
        // Read once, when the star is made: a goal that moves later is not followed.
        Vector3 end = goal.Position;
        // The first star, too, waits ShadeTime, until the window is dark. Shrinking takes longer
        // than flying, 0.8 against 0.5 seconds, so a star still has some size when it reaches the
        // goal.
        Tween.Sequence(star).AppendDelay(delay + ShadeTime)
            .Append(Tween.Anchored(star.Rect, place, ComeTime).Ease(EaseType.SineIn))
            .Join(Tween.Alpha(star, 1, FadeTime))
            .Join(Tween.Scale(star.Transform, 1, GrowTime).Ease(EaseType.BackOut))
            .Append(Tween.Value(star, 0, 1, WobbleTime, part => star.Transform.LocalRotation = -Wobble * MathF.Sin(part * MathF.Tau)))
            .AppendDelay(WaitTime)
            .AppendCall(PlaySound)
            .Append(Tween.Move(star.Transform, Transform.ToLocal(new Vector2(end.X, end.Y)), FlyTime).Ease(EaseType.SineOut))
            .Join(Tween.Scale(star.Transform, 0, ShrinkTime))
            .AppendCall(() =>
            {
                PlaySound();
                Tween.PunchScale(goal, new Vector3(0.15f, 0.15f, 0), 0.4f, 3);
                onLanded();
            })
            .Unscaled();
    }

    private Image AddImage(Sprite? picture)
    {
        Image image = new StageObject("picture", Transform).Add<Image>();
        (image.Sprite, image.TakesPointer) = (picture, false);
        return image;
    }

    private static void PlaySound() => Stage.Sound.Play("CollectItemReward");
}
