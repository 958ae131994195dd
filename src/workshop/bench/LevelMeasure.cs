/*
 * Measures level 12 in two ways. Run first plays it in a window for 60 seconds of game time, with
 * the clock around the frame alone, and closes window and stage before MeasureTurns opens stages
 * of its own. There a bot plays the level over and over until 1000 turns are reached, and the
 * speed comes from the turns really played.
 */
using System.Diagnostics;

using Tesmer;
using TootleTown.Workshop.Levels;

namespace TootleTown.Workshop.Measures;

/// <summary>What the frames of a whole level cost, from its first to the last of the win, and how fast boards settle without a window.</summary>
internal static class LevelMeasure
{
    private const int Level = 12;
    private const int Width = 720, Height = 1280;
    private const float Delta = 1 / 60f;
    private const float Seconds = 60;
    private const int Turns = 1000;

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        using (var window = new BareWindow(Width, Height))
        {
            GameStart.Load();
            GamePrefs.SetMaxLevel(Level);
            LevelScene.Build();
            var times = new List<double>();
            int slowest = 0;
            // 60 / (1 / 60) makes 3600 frames, whether or not the level is won earlier.
            for (int frame = 0; frame < Seconds / Delta; frame++)
            {
                Player.Play();
                long start = Stopwatch.GetTimestamp();
                window.Frame(Delta);
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                // The first frame builds the scene, under the picture of the one before it.
                if (frame > 0 && (slowest == 0 || times[frame] > times[slowest]))
                    slowest = frame;
            }
            // Has to be read before the sort, after which the index no longer belongs to a frame.
            double longest = times[slowest];
            times.Sort();
            yield return new Figure("median", times[times.Count / 2], "ms");
            yield return new Figure("99th percentile", times[times.Count * 99 / 100], "ms");
            yield return new Figure("longest", longest, "ms");
            yield return new Figure("longest at", slowest * Delta, "s");
        }
        Stage.Close();
        yield return new Figure("settled turns", MeasureTurns(), "a second");
    }

    private static double MeasureTurns()
    {
        long start = Stopwatch.GetTimestamp();
        int turns = 0;
        // The turns so far also give the seed: if the first level takes 20, the next opens with
        // 21. The last level is played to its end, so the sum may pass 1000.
        while (turns < Turns)
        {
            Stage.Open(turns + 1);
            var level = new ScriptedLevel(LevelData.LoadSaga(Level)!);
            Bot.All[1].Play(level);
            turns += level.Turn;
            Stage.Close();
        }
        return turns / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
