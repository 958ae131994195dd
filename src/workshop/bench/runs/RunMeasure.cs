using System.Diagnostics;
using System.Globalization;

namespace TootleTown.Workshop.Measures;

/// <summary>
/// The frames of a run of <see cref="FrameRuns"/>. It runs several times, each time in a program of its own, because things are
/// slow when they happen for the first time. Other programs only ever make one slower, so the best run counts for each figure.
/// </summary>
internal static class RunMeasure
{
    private const int Tries = 3;

    public static IEnumerable<Figure> Run(string name)
    {
        List<FrameTimes>[] runs = [.. Enumerable.Range(0, Tries).Select(_ => Play(name))];
        yield return new Figure("median", Lowest(static frame => frame.Time, 0.5), "ms");
        yield return new Figure("99th percentile", Lowest(static frame => frame.Time, 0.99), "ms");
        yield return new Figure("own share", Lowest(static frame => frame.Own, 0.5), "ms");
        yield return new Figure("allocated", Lowest(static frame => frame.Allocated, 0.5), "bytes");
        foreach (string moment in runs[0].Select(frame => frame.Moment).Distinct())
            yield return runs.Select(run => Longest(run.FindAll(frame => frame.Moment == moment))).MinBy(longest => longest.Value)!;

        double Lowest(Func<FrameTimes, double> value, double place) => runs.Min(run => Rank(run, value, place));
    }

    /// <summary>The slowest frame, and what the main thread worked in it. Much more time than work: other programs had the processor.</summary>
    private static Figure Longest(List<FrameTimes> frames)
    {
        FrameTimes longest = frames.MaxBy(frame => frame.Time)!;
        return new Figure(
            $"longest in '{longest.Moment}', frame {frames.IndexOf(longest)} (own {Show(longest.Own)}, compiling {Show(longest.Compiling)}, collecting {Show(longest.Collecting)})",
            longest.Time, "ms");
    }

    private static string Show(double time) => time.ToString("0.0", CultureInfo.InvariantCulture);

    private static double Rank(List<FrameTimes> frames, Func<FrameTimes, double> value, double place) =>
        frames.Select(value).Order().ElementAt((int)(frames.Count * place));

    private static List<FrameTimes> Play(string name)
    {
        using Process run = Itself.Start(["frames", name], talks: true);
        string[] lines = run.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        run.WaitForExit();
        int head = Array.IndexOf(lines, FrameTimes.Head);
        return run.ExitCode == 0 && head >= 0
            ? [.. lines[(head + 1)..].Select(FrameTimes.Parse)]
            : throw new UsageException($"'{name}' doesn't run");
    }
}
