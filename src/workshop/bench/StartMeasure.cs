/*
 * Starts the built program as a process of its own and stops the clock when it writes a certain
 * line to its error output. Run begins with one start after the files were forgotten, if the
 * system allows it, then times five tries to the first picture and five to the map with a saved
 * player. StartOften repeats Start and keeps the best values; Start kills the program after each
 * try. An environment variable tells the program the player's folder.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Tesmer;
using TootleTown.Workshop.Journeys;
using Path = System.IO.Path;

namespace TootleTown.Workshop.Measures;

/// <summary>
/// How long the built program takes from its call to its first picture, and to the map that can be dragged; what it has worked and
/// holds by then. The best of some tries counts.
/// </summary>
internal static class StartMeasure
{
    private const int Tries = 5;
    private const int LongestWait = 20_000;

    /// <summary>Of somebody who knows the map.</summary>
    private const string Level = "30";

    private const string MapOpens = Scenes.MainMenu + TransitionManager.Opened;

    private static readonly string _program = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../desktop/release/TootleTown"));

    public static IEnumerable<Figure> Run()
    {
        if (!File.Exists(_program))
            throw new UsageException("there is no program to start yet: dotnet build -c Release src/desktop");
        string player = Directory.CreateTempSubdirectory("bench").FullName;
        string[] folders = [Path.GetDirectoryName(_program)!, RuntimeEnvironment.GetRuntimeDirectory(), Assets.Root, Assets.Baked];
        // Ends at the first folder that answers false, and the figure is left out. A single start
        // has to do, as it brings the files back into memory.
        if (Array.TrueForAll(folders, FileMemory.Forget))
            yield return new Figure("to the first picture, read from the disk", Start(player, GameWindow.FirstPicture).Time, "ms");
        (double time, double work, double memory) = StartOften(player, GameWindow.FirstPicture);
        yield return new Figure("to the first picture", time, "ms");
        yield return new Figure("processor time until then", work, "ms");
        yield return new Figure("memory", memory, "MB");
        Directory.Delete(player, recursive: true);

        Stage.Open(0, player);
        PlayerRecord record = PlayerRecord.Open();
        record.Tell(nameof(GamePrefs.SetMaxLevel), [Level]);
        record.Save();
        Stage.Close();
        yield return new Figure("to the map", StartOften(player, MapOpens).Time, "ms");
        Directory.Delete(player, recursive: true);
    }

    private static (double Time, double Work, double Memory) StartOften(string player, string sign)
    {
        (double, double, double)[] tries = [.. Enumerable.Range(0, Tries).Select(_ => Start(player, sign))];
        // Each minimum is taken by itself: (900, 700, 200) and (950, 650, 210) give (900, 650,
        // 200).
        return (tries.Min(static found => found.Item1), tries.Min(static found => found.Item2), tries.Min(static found => found.Item3));
    }

    /// <param name="sign">What the program says when it is there.</param>
    private static (double Time, double Work, double Memory) Start(string player, string sign)
    {
        var call = new ProcessStartInfo(_program) { RedirectStandardError = true };
        call.Environment["TOOTLETOWN_PLAYER"] = player;
        using var seen = new ManualResetEventSlim();
        long begin = Stopwatch.GetTimestamp();
        using Process game = Process.Start(call)!;
        // Runs on another thread, and is attached before the reading begins, or early lines could
        // be missed. Data is null at the end of the output and matches no sign.
        game.ErrorDataReceived += (_, line) =>
        {
            if (line.Data == sign)
                seen.Set();
        };
        game.BeginErrorReadLine();
        bool inTime = seen.Wait(LongestWait);
        double time = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        game.Refresh();
        (double work, double memory) = inTime ? (game.TotalProcessorTime.TotalMilliseconds, game.WorkingSet64 / 1e6) : default;
        game.Kill();
        // Waits for the end of the output, too, so that the handler is through before seen is
        // disposed.
        game.WaitForExit();
        return inTime ? (time, work, memory) : throw new UsageException("the program shows nothing: is there a screen?");
    }
}
