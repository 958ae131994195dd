using Tesmer;

namespace Brenvik;

/// <summary>A part of a screen that grows out of nothing.</summary>
public sealed record ScaleData(Transform Target)
{
    /// <summary>How large it becomes.</summary>
    public Vector2 Scale { get; init; } = Vector2.One;

    public float DurationScale { get; init; } = 0.2f;

    /// <summary>In which directions it begins as nothing.</summary>
    public ScaleType ScaleType { get; init; } = ScaleType.Both;

    /// <summary>How it wobbles when it is there, if it does.</summary>
    public PunchData? Punch { get; init; }

    internal void Reset()
    {
        Tween.Kill(Target);
        Vector3 scale = Target.LocalScale;
        Target.LocalScale = new Vector3(ScaleType == ScaleType.Vertical ? scale.X : 0, ScaleType == ScaleType.Horizontal ? scale.Y : 0, 1);
    }

    /// <param name="onComplete">Doesn't wait for the wobble. A hidden part is complete at once.</param>
    internal void Grow(Callback? onComplete)
    {
        if (!Target.Object.ActiveSelf)
        {
            onComplete?.Invoke();
            return;
        }
        Tween.Kill(Target);
        Tween.Scale(Target, new Vector3(Scale, 1), DurationScale).Unscaled().OnComplete(() =>
        {
            onComplete?.Invoke();
            if (Punch != null)
                Tween.PunchScale(Target, Target.LocalScale * Punch.PunchScaleRate, Punch.DurationPunch, Punch.Vibrato).Unscaled();
        });
    }
}
