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
