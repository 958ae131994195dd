namespace Brenvik;

/// <summary>A part of a screen that slides in and out.</summary>
/// <param name="StartPosition">Where it is hidden.</param>
/// <param name="EndPosition">Where it stands.</param>
public sealed record TranslateData(UIRect Target, Vector2 StartPosition, Vector2 EndPosition)
{
    public float ToStartDuration { get; init; } = 0.2f;

    public float ToEndDuration { get; init; } = 0.25f;

    public EaseType ToStartEase { get; init; } = EaseType.QuadIn;

    public EaseType ToEndEase { get; init; } = EaseType.BackOut;
}
