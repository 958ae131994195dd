using Tesmer;
using Tesmer.Actions;

namespace TootleTown.Workshop.Measures;

/// <summary>What a frame costs in which ten thousand actions run, each on an object of its own.</summary>
internal static class ActionMeasure
{
    private const int Count = 10_000;

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        for (int i = 0; i < Count; i++)
        {
            var subject = new StageObject("subject");
            // Long enough to run through all rounds.
            BaseController<float> controller = LerpFloatController.Create(0, i, 1000, Easers.BackOut);
            subject.PlayAction(i % 2 == 0 ? Move1D.CreateMoveX(subject, controller) : Rotate.Create(subject, controller));
        }
        static void Frame() => Stage.Step(1 / 60f);
        yield return new Figure("ten thousand", StopWatch.Measure(Frame).Median, "ms");
        yield return new Figure("allocated", StopWatch.Allocated(Frame), "bytes");
        Stage.Close();
    }
}
