namespace Tesmer;

/// <summary>How long a way takes: at this speed, but never shorter or longer than the limits.</summary>
/// <param name="Speed">In units a second.</param>
/// <param name="MinTime">In seconds.</param>
/// <param name="MaxTime">In seconds.</param>
public sealed record SpeedData(float Speed, float MinTime, float MaxTime)
{
    public float GetTime(float length) => Math.Clamp(length / Speed, MinTime, MaxTime);
}
