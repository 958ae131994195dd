using System.Diagnostics;
using Tesmer;

namespace TootleTown.Workshop.Measures;

/// <summary>The longest frame of a change of scenes in a window: what players feel as a hitch.</summary>
internal static class SceneMeasure
{
    private const float Delta = 1 / 60f;
    private const int Rounds = 6;

    /// <summary>Frames in which each way is over: two and a half seconds.</summary>
    private const int Frames = 150;

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        using var window = new BareWindow(720, 1280);
        Pages.ScenesPage.Build();
        var (ignored, fade, passing) = (new double[Frames], new double[Frames], new double[Frames]);
        Array.Fill(fade, double.MaxValue);
        Array.Fill(passing, double.MaxValue);
        Go(window, ignored);
        for (int round = 0; round < Rounds; round++)
        {
            TransitionManager.LoadUnblockCar();
            Go(window, fade);
            TransitionManager.LoadMainMenu();
            Go(window, ignored);
            TransitionManager.LoadMainGame();
            Go(window, passing);
            TransitionManager.LoadMainMenu();
            Go(window, ignored);
        }
        yield return new Figure("longest frame with a fade", fade.Max(), "ms");
        yield return new Figure("longest frame on the way to a level", passing.Max(), "ms");
        Stage.Close();
    }

    /// <summary>Takes the time of each frame. The best of all rounds counts: other programs only ever make it slower.</summary>
    private static void Go(BareWindow window, double[] best)
    {
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            window.Frame(Delta);
            best[i] = Math.Min(best[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
    }
}
