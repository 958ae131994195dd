using System.Diagnostics;
using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Measures;

/// <summary>
/// The longest frame in which a popup opens for the first time, in a window. Publish the workshop as the game is published,
/// "-p:PublishReadyToRun=true": else most of it is the time in which the runtime compiles.
/// </summary>
internal static class PopupMeasure
{
    private const float Delta = 1 / 60f;

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        using var window = new BareWindow(720, 1280);
        Pages.PopupsPage.Build();
        Stage.Sound.Play("ClickButton");
        Longest(window, frames: 120);
        (double longest, string popup) = (0, "");
        foreach (Type type in PoolFactory.Types)
        {
            // The click that opens it belongs to a frame.
            Stage.Post(() => PoolManager.Instance.GetInstance(type)!.OpenPopup());
            double time = Longest(window, frames: 60);
            if (time > longest)
                (longest, popup) = (time, type.Name);
            PoolManager.Instance.GetInstance(type)!.ClosePopup(playAnimation: true);
            Longest(window, frames: 30);
        }
        yield return new Figure($"longest frame at a first opening, {popup}", longest, "ms");
        Stage.Close();
    }

    private static double Longest(BareWindow window, int frames)
    {
        double longest = 0;
        for (int i = 0; i < frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            window.Frame(Delta);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return longest;
    }
}
