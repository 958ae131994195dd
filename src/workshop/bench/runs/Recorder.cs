using System.Diagnostics;
using System.Runtime;

namespace TootleTown.Workshop.Measures;

/// <summary>Shows frames in a window and notes what each one took.</summary>
internal sealed class Recorder : IDisposable
{
    private const float Delta = 1 / 60f;

    private readonly BareWindow _window = new(720, 1280);

    public List<FrameTimes> Frames { get; } = new(10_000);

    /// <summary>What is going on, for the notes.</summary>
    public string Moment { get; set; } = "";

    /// <summary>Shows frames for some time of the stage.</summary>
    /// <param name="before">Is called before each one, and counts as part of it.</param>
    public void Run(float seconds, Action? before = null)
    {
        for (int left = (int)MathF.Round(seconds / Delta); left > 0; left--)
            Frame(before);
    }

    public void Frame(Action? before = null)
    {
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        (double own, TimeSpan compiling, TimeSpan collecting) = (ThreadTime.Now, JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration());
        long start = Stopwatch.GetTimestamp();
        before?.Invoke();
        _window.Frame(Delta);
        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        own = ThreadTime.Now - own;
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Frames.Add(new FrameTimes(
            Moment, Stopwatch.GetElapsedTime(0, start).TotalSeconds, time, own, (JitInfo.GetCompilationTime(currentThread: true) - compiling).TotalMilliseconds,
            (GC.GetTotalPauseDuration() - collecting).TotalMilliseconds, allocated));
    }

    public void Dispose() => _window.Dispose();
}
