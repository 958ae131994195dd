using System.Diagnostics;

namespace TootleTown.Workshop.Measures;

/// <summary>Measures what is done in every frame. Other programs only ever make it slower, so the quietest of several rounds counts.</summary>
internal static class StopWatch
{
    private const int Frames = 200;

    /// <summary>How long one thing is measured, in seconds, unless two rounds take longer.</summary>
    private const double Patience = 5;

    /// <summary>The median and the slowest hundredth of the quietest round, in milliseconds.</summary>
    public static (double Median, double Slow) Measure(Action frame)
    {
        (double Median, double Slow) best = (double.MaxValue, 0);
        var times = new double[Frames];
        long begin = Stopwatch.GetTimestamp();
        for (int round = 0; round < 3 || Stopwatch.GetElapsedTime(begin).TotalSeconds < Patience; round++)
        {
            for (int i = 0; i < Frames; i++)
            {
                long start = Stopwatch.GetTimestamp();
                frame();
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
            Array.Sort(times);
            // The first round only warms up.
            if (round > 0 && times[Frames / 2] < best.Median)
                best = (times[Frames / 2], times[Frames * 99 / 100]);
        }
        return best;
    }

    /// <summary>The bytes that a frame leaves to the garbage collector, when nothing new happens in it.</summary>
    public static double Allocated(Action frame)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
            frame();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
    }
}
