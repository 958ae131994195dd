using System.Diagnostics;
using System.Runtime.InteropServices;

namespace TootleTown.Workshop.Measures;

/// <summary>The time that this thread has worked: it stands while other programs have the processor.</summary>
internal static class ThreadTime
{
    private const int ThreadClock = 3;

    /// <summary>Milliseconds. Where the system can't tell, the time of the world.</summary>
    public static double Now
    {
        get
        {
            if (!OperatingSystem.IsLinux())
                return Stopwatch.GetElapsedTime(0).TotalMilliseconds;
            _ = ReadClock(ThreadClock, out Moment now);
            return now.Seconds * 1e3 + now.Nanoseconds / 1e6;
        }
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int ReadClock(int clock, out Moment now);

    private readonly struct Moment
    {
        public readonly nint Seconds, Nanoseconds;
    }
}
