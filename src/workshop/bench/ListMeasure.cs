/*
 * Times each frame while the list of the kit page glides to its end in four seconds, then sorts
 * the times for the median and the longest.
 */
using System.Diagnostics;

namespace TootleTown.Workshop.Measures;

/// <summary>The longest frame while a list of a thousand rows runs from its top to its end, in a window.</summary>
internal static class ListMeasure
{
    private const float Delta = 1 / 60f;
    private const float Seconds = 4;

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        using var window = new BareWindow(720, 1280);
        Pages.KitPage.Build();
        // These frames stay off the clock, so that building the page does not count as scrolling.
        for (int i = 0; i < 200; i++)
            window.Frame(Delta);
        ScrollView list = Stage.Scenes.Find<ScrollView>()!;
        // Linear, so that each of the about 240 frames passes the same stretch, some four rows.
        list.GlideTo(System.Numerics.Vector2.Zero, Seconds).Ease(EaseType.Linear);
        var times = new List<double>();
        for (float time = 0; time < Seconds; time += Delta)
        {
            long start = Stopwatch.GetTimestamp();
            window.Frame(Delta);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        yield return new Figure("median through 1000 rows", times[times.Count / 2], "ms");
        yield return new Figure("longest", times[^1], "ms");
        Stage.Close();
    }
}
