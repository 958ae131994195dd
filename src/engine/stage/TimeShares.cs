using System.Diagnostics;

namespace TootleTown.Engine;

/// <summary>
/// Tells what the time of the main thread goes into, so that measurements can name the cause of a slow frame. At any moment
/// one share runs; it costs a look at the clock when another one takes over.
/// </summary>
internal static class TimeShares
{
    public static readonly TimeShare[] All = Enum.GetValues<TimeShare>();

    private static readonly long[] _ticks = new long[All.Length];
    private static TimeShare _running;
    private static long _since = Stopwatch.GetTimestamp();

    /// <summary>Lets another share run.</summary>
    /// <returns>The one that ran until now: who works in the middle of another's time gives it back.</returns>
    public static TimeShare Turn(TimeShare next)
    {
        long now = Stopwatch.GetTimestamp();
        _ticks[(int)_running] += now - _since;
        TimeShare before = _running;
        (_running, _since) = (next, now);
        return before;
    }

    /// <summary>The milliseconds that a share took since it was last asked for.</summary>
    public static double Take(TimeShare share)
    {
        double time = Stopwatch.GetElapsedTime(0, _ticks[(int)share]).TotalMilliseconds;
        _ticks[(int)share] = 0;
        return time;
    }
}
