/*
 * Runs the named measures in the order of a table and prints their figures as they come. Run picks
 * one measure or all of them; Measure runs each and turns the failures it expects into a line of
 * text, so that the rest still have their turn. The exit code is 1 if any of them failed.
 */
using System.Globalization;

namespace TootleTown.Workshop.Measures;

/// <summary>Measures how fast we are, each figure in a line: "name: value unit". Build it with "-c Release".</summary>
internal static class Bench
{
    /// <summary>What can be measured.</summary>
    private static readonly (string Name, Func<IEnumerable<Figure>> Run)[] _measures =
    [
        ("start", StartMeasure.Run),
        ("gallery", GalleryMeasure.Run),
        ("frame", FrameMeasure.Run),
        ("interface", InterfaceMeasure.Run),
        ("level", static () => RunMeasure.Run("level")),
        ("cars", static () => RunMeasure.Run("cars")),
        ("win", static () => RunMeasure.Run("win")),
        ("popups", static () => RunMeasure.Run("popups")),
        ("list", static () => RunMeasure.Run("list")),
        ("map", static () => RunMeasure.Run("map")),
        ("turns", TurnMeasure.Run),
        ("actions", ActionMeasure.Run),
        ("events", EventMeasure.Run),
        ("memory", MemoryMeasure.Run),
        ("scenes", static () => RunMeasure.Run("scenes")),
        ("config", ConfigMeasure.Run),
    ];

    public static int Run(Arguments arguments)
    {
        string? only = arguments.Next();
        // A wrong name is refused before anything is measured; the list in the message comes from
        // the table, so it includes new rows by itself.
        if (only != null && !_measures.Any(measure => measure.Name == only))
            throw new UsageException($"'{only}' is nothing to measure: {string.Join(", ", _measures.Select(measure => measure.Name))}");
        int failures = 0;
        // Measure stands last in the condition, so measures that were not asked for neither run
        // nor count as failures.
        foreach ((string name, Func<IEnumerable<Figure>> run) in _measures)
            if ((only == null || only == name) && !Measure(name, run))
                failures++;
        return failures == 0 ? 0 : 1;
    }

    /// <summary>Some need a window, or the built program: without it they say so, and the next one has its turn.</summary>
    private static bool Measure(string name, Func<IEnumerable<Figure>> run)
    {
        try
        {
            // Measures such as ActionMeasure.Run are iterators: their work happens inside this
            // loop, not at the call, so the loop must stay within the try. Figures printed before
            // a failure remain.
            foreach (Figure figure in run())
                Console.WriteLine($"{name} {figure.Name}: {figure.Value.ToString("0.##", CultureInfo.InvariantCulture)} {figure.Unit}");
            return true;
        }
        catch (Exception error) when (error is UsageException or InvalidOperationException)
        {
            Console.WriteLine($"{name}: can't be measured here: {error.Message}");
            return false;
        }
    }
}
