namespace Brenvik;

/// <summary>A wobble: how far out, how long, and how often to and fro.</summary>
public sealed record PunchData(float PunchScaleRate = 0.1f, float DurationPunch = 0.8f, int Vibrato = 5);
