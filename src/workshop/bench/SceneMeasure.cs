using System.Diagnostics;
using Tesmer;

namespace TootleTown.Workshop.Measures;

/// <summary>The longest frame of a change of scenes in a window: what players feel as a hitch.</summary>
internal static class SceneMeasure
{
    private const float Delta = 1 / 60f;
    private const int Rounds = 4;

    /// <summary>Frames in which each way is over: two and a half seconds.</summary>
    private const int Frames = 150;

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        using var window = new BareWindow(720, 1280);
        Pages.ScenesPage.Build();
        Longest(window);
        (double fade, double passing) = (double.MaxValue, double.MaxValue);
        // Other programs only ever make it slower; pictures are loaded in the first round.
        for (int round = 0; round < Rounds; round++)
        {
            TransitionManager.LoadUnblockCar();
            fade = Math.Min(fade, Longest(window));
            TransitionManager.LoadMainMenu();
            Longest(window);
            TransitionManager.LoadMainGame();
            passing = Math.Min(passing, Longest(window));
            TransitionManager.LoadMainMenu();
            Longest(window);
        }
        yield return new Figure("longest frame with a fade", fade, "ms");
        yield return new Figure("longest frame on the way to a level", passing, "ms");
        Stage.Close();
    }

    private static double Longest(BareWindow window)
    {
        double longest = 0;
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            window.Frame(Delta);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return longest;
    }
}
