/*
 * Lets a bot play level 12 on fresh stages until at least 1000 turns are reached, and divides them
 * by the whole time, opening and loading included.
 */
using System.Diagnostics;
using Tesmer;
using TootleTown.Workshop.Levels;

namespace TootleTown.Workshop.Measures;

/// <summary>How fast boards settle without a window.</summary>
internal static class TurnMeasure
{
    private const int Level = 12;
    private const int Turns = 1000;

    public static IEnumerable<Figure> Run()
    {
        long start = Stopwatch.GetTimestamp();
        int turns = 0;
        while (turns < Turns)
        {
            // The seed follows the turns so far: after 20 it is 21.
            Stage.Open(turns + 1);
            var level = new ScriptedLevel(LevelData.LoadSaga(Level)!);
            Bot.All[1].Play(level);
            turns += level.Turn;
            Stage.Close();
        }
        yield return new Figure("settled", turns / Stopwatch.GetElapsedTime(start).TotalSeconds, "a second");
    }
}
