namespace Tesmer;

/// <summary>A curve, and how long it takes in seconds.</summary>
public sealed record AnimationCurveTime(Curve Curve, float Time = 1);
