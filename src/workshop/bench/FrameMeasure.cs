namespace TootleTown.Workshop.Measures;

/// <summary>What a frame of the busy scene costs in a window, and how much of that is our own work.</summary>
internal static class FrameMeasure
{
    private const int Width = 720, Height = 1280;
    private const float Delta = 1 / 60f;

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        using var window = new BareWindow(Width, Height);
        BusyScene.Build();
        (double median, double slow) = StopWatch.Measure(() => window.Frame(Delta));
        yield return new Figure("median", median, "ms");
        yield return new Figure("99th percentile", slow, "ms");

        var blur = new StageObject("blur").Add<Blur>();
        // Still on its way: behind a whole one hardly anything is painted.
        (blur.SortingOrder, blur.Factor) = (1000, 0.9f);
        yield return new Figure("blurred", StopWatch.Measure(() => window.Frame(Delta)).Median, "ms");
        blur.Object.DestroyNow();

        using var nothing = new EmptyDisplay(Width, Height);
        yield return new Figure("own share", StopWatch.Measure(() => Stage.Step(Delta, nothing)).Median, "ms");
        // Back from the other display, the letters move to the card again.
        window.Frame(Delta);
        yield return new Figure("allocated", StopWatch.Allocated(() => window.Frame(Delta)), "bytes");
        Stage.Close();
    }
}
