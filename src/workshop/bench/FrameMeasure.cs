using System.Diagnostics;

namespace TootleTown.Workshop.Measures;

/// <summary>
/// What a frame of the busy scene costs in a window, and how much of that is our own work. Other programs only ever make it
/// slower, so the quietest of several rounds counts.
/// </summary>
internal static class FrameMeasure
{
    private const int Width = 720, Height = 1280;
    private const float Delta = 1 / 60f;
    private const int Rounds = 8;
    private const int Frames = 200;

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        using var window = new BareWindow(Width, Height);
        BusyScene.Build();
        (double median, double slow) = Measure(() => window.Frame(Delta));
        yield return new Figure("median", median, "ms");
        yield return new Figure("99th percentile", slow, "ms");

        using var nothing = new EmptyDisplay(Width, Height);
        yield return new Figure("own share", Measure(() => Stage.Step(Delta, nothing)).Median, "ms");
        yield return new Figure("allocated", Allocated(() => window.Frame(Delta)), "bytes");
        Stage.Close();
    }

    /// <summary>The median and the slowest hundredth of the quietest round, in milliseconds.</summary>
    private static (double Median, double Slow) Measure(Action frame)
    {
        (double Median, double Slow) best = (double.MaxValue, 0);
        var times = new double[Frames];
        for (int round = 0; round <= Rounds; round++)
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
    private static double Allocated(Action frame)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
            frame();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
    }
}
