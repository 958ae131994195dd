using Tesmer;

namespace Brenvik;

/// <inheritdoc cref="ITranslateMotion"/>
public sealed class TranslateMotionObject : Component, ITranslateMotion
{
    private Tween _movement;

    /// <summary>Where it comes from. Setting it puts it there.</summary>
    public Vector2 Start
    {
        get;
        set
        {
            field = value;
            ResetPosition();
        }
    }

    public Vector2 End { get; set; }

    public float Duration { get; set; } = 0.25f;

    /// <summary>Lets something that has its place on a screen wait beside it.</summary>
    /// <param name="way">From its place to where it waits.</param>
    public static TranslateMotionObject Create(StageObject subject, Vector2 way)
    {
        Vector2 place = subject.Rect.AnchoredPosition;
        return subject.Add<TranslateMotionObject>(motion => (motion.End, motion.Start) = (place, place + way));
    }

    public void MoveIn(Callback? onComplete = null) => Move(End, EaseType.BackOut, onComplete);

    public void MoveOut(Callback? onComplete = null) => Move(Start, EaseType.QuadIn, onComplete);

    public void ResetPosition()
    {
        _movement.Kill();
        Rect.AnchoredPosition = Start;
    }

    private void Move(Vector2 goal, EaseType ease, Callback? onComplete)
    {
        _movement.Kill();
        _movement = Tween.Anchored(Rect, goal, Duration).Ease(ease).Unscaled().OnComplete(() => onComplete?.Invoke());
    }
}
