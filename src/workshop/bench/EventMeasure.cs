using Tesmer;

namespace TootleTown.Workshop.Measures;

/// <summary>What it costs to raise an event to 100 listeners.</summary>
internal static class EventMeasure
{
    private const int Listeners = 100;

    /// <summary>Events in each sample: a single one is too quick for the clock.</summary>
    private const int Events = 1000;

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        int heard = 0;
        for (int i = 0; i < Listeners; i++)
            Messenger.AddListener<int>(EventID.CoinsChanged, coins => heard += coins);
        static void Raise()
        {
            for (int i = 0; i < Events; i++)
                EventID.CoinsChanged.Broadcast(1);
        }

        yield return new Figure("median", StopWatch.Measure(Raise).Median * 1000 / Events, "µs");
        yield return new Figure("allocated", StopWatch.Allocated(Raise) / Events, "bytes");
        Stage.Close();
    }
}
