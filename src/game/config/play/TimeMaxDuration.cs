namespace Tesmer;

/// <summary>How long several things take one after another, up to a limit.</summary>
/// <param name="Time">Seconds for each.</param>
/// <param name="MaxDuration">Seconds for all of them at most.</param>
public sealed record TimeMaxDuration(float Time = 1, float MaxDuration = 1)
{
    public float GetDuration(int count) => Math.Min(Time * count, MaxDuration);
}
