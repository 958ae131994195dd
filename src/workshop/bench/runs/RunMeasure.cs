using System.Diagnostics;
using System.Globalization;

namespace TootleTown.Workshop.Measures;

/// <summary>
/// The frames of a run of <see cref="FrameRuns"/>. It runs several times, each time in a program of its own, because things are
/// slow when they happen for the first time. Other programs only ever make a frame slower, so the quickest of each counts.
/// </summary>
internal static class RunMeasure
{
    private const int Tries = 3;

    /// <summary>Parts of a frame that aren't worth a word, in milliseconds.</summary>
    private const double Small = 0.5;

    public static IEnumerable<Figure> Run(string name)
    {
        List<FrameTimes> best = Play(name);
        for (int i = 1; i < Tries; i++)
            best = Best(best, Play(name));
        yield return new Figure("median", Rank(best, static frame => frame.Time, 0.5), "ms");
        yield return new Figure("99th percentile", Rank(best, static frame => frame.Time, 0.99), "ms");
        yield return new Figure("own share", Rank(best, static frame => frame.Own, 0.5), "ms");
        yield return new Figure("allocated", Rank(best, static frame => frame.Allocated, 0.5), "bytes");
        foreach (IGrouping<string, FrameTimes> moment in best.GroupBy(frame => frame.Moment))
            yield return Longest([.. moment]);
    }

    /// <summary>
    /// The slowest frame, what the main thread worked in it, and what its time went into. Much more time than work: other
    /// programs had the processor.
    /// </summary>
    private static Figure Longest(List<FrameTimes> frames)
    {
        FrameTimes longest = frames.MaxBy(frame => frame.Time)!;
        string parts = string.Join(", ", longest.Parts.Where(part => part.Time >= Small).Select(part => $"{part.Name} {Show(part.Time)}"));
        return new Figure($"longest in '{longest.Moment}', frame {frames.IndexOf(longest)} (own {Show(longest.Own)} of: {parts})", longest.Time, "ms");
    }

    private static string Show(double time) => time.ToString("0.0", CultureInfo.InvariantCulture);

    private static double Rank(List<FrameTimes> frames, Func<FrameTimes, double> value, double place) =>
        frames.Select(value).Order().ElementAt((int)(frames.Count * place));

    /// <summary>The quicker one of each frame. Moments may last a frame more or less: pictures come when they come.</summary>
    private static List<FrameTimes> Best(List<FrameTimes> one, List<FrameTimes> other) =>
        [.. one.GroupBy(frame => frame.Moment).SelectMany(moment =>
            moment.Zip(other.Where(frame => frame.Moment == moment.Key), static (a, b) => a.Time < b.Time ? a : b))];

    private static List<FrameTimes> Play(string name)
    {
        var call = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(call.FileName) == "dotnet")
            call.ArgumentList.Add(typeof(RunMeasure).Assembly.Location);
        call.ArgumentList.Add("frames");
        call.ArgumentList.Add(name);
        using Process run = Process.Start(call)!;
        string[] lines = run.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        run.WaitForExit();
        int head = Array.IndexOf(lines, FrameTimes.Head);
        return run.ExitCode == 0 && head >= 0
            ? [.. lines[(head + 1)..].Select(FrameTimes.Parse)]
            : throw new UsageException($"'{name}' doesn't run");
    }
}
